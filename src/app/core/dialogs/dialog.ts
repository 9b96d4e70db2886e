import { Injector, Type, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialog, MatDialogConfig, MatDialogRef } from '@angular/material/dialog';
import { Observable, filter, fromEvent, takeUntil, tap } from 'rxjs';

/** What a dialog's component extends: it says what the dialog is given, and what it answers. */
export abstract class Dialog<Data = void, Answer = void> {
  readonly data = inject<Data>(MAT_DIALOG_DATA);
  private readonly frame = inject<MatDialogRef<unknown, Answer>>(MatDialogRef);

  close(answer?: Answer): void {
    this.frame.close(answer);
  }
}

type Way = 'escape' | 'outside' | 'back';

export interface Opening extends Pick<MatDialogConfig, 'ariaLabel' | 'autoFocus' | 'width' | 'maxWidth'> {
  /** What closes it besides its own buttons. With 'back', going back closes only the dialog, and the page stays. */
  closedBy: Way[];
  size?: 'full-screen' | 'full-screen-when-narrow';
}

export type OpenDialog = <Data, Answer>(
  component: Type<Dialog<Data, Answer>>,
  opening: Opening & (void extends Data ? unknown : { data: NoInfer<Data> }),
) => MatDialogRef<unknown, Answer>;

/** The one way to open a dialog. It can inject whatever its opener can, such as the team. */
export function injectOpenDialog(): OpenDialog {
  const dialogs = inject(MatDialog);
  const injector = inject(Injector);
  return (component, { closedBy, size, ...config }) => {
    const dialog = dialogs.open(component, { ...config, injector, panelClass: size, disableClose: true });
    const ways: Record<Way, () => Observable<Event>> = {
      escape: () => dialog.keydownEvents().pipe(filter(({ key }) => key === 'Escape')),
      outside: () => dialog.backdropClick(),
      back: () => stepsBack().pipe(takeUntil(dialog.beforeClosed())),
    };
    for (const way of closedBy) ways[way]().subscribe(() => dialog.close());
    return dialog;
  };
}

/** Takes each step back in the browser's history before the router hears of it, and puts the page's address back. */
function stepsBack() {
  const [state, address] = [history.state as unknown, location.href];
  return fromEvent(window, 'popstate', { capture: true }).pipe(
    tap((step) => {
      step.stopImmediatePropagation();
      history.pushState(state, '', address);
    }),
  );
}
