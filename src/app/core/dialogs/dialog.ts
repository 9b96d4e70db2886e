import { DestroyRef, Injector, Type, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialog, MatDialogConfig, MatDialogRef } from '@angular/material/dialog';
import { BackSteps } from '../navigation/back-steps';

/** What a dialog's component extends: it says what the dialog is given, and what it answers. */
export abstract class Dialog<Data = void, Answer = void> {
  readonly data = inject<Data>(MAT_DIALOG_DATA);
  private readonly frame = inject<MatDialogRef<unknown, Answer>>(MatDialogRef);

  close(answer?: Answer): void {
    this.frame.close(answer);
  }
}

type Way = 'escape' | 'outside' | 'leaving';

export interface Opening extends Pick<MatDialogConfig, 'ariaLabel' | 'autoFocus' | 'width' | 'maxWidth'> {
  /** What closes it besides its own buttons and Back. With 'leaving', it goes with the part of the page that opened it. */
  closedBy: Way[];
  /** The page behind it is of no use without it, so Back leaves the page too. */
  replacesPage?: boolean;
  size?: 'full-screen' | 'full-screen-when-narrow';
}

export type OpenDialog = <Data, Answer>(
  component: Type<Dialog<Data, Answer>>,
  opening: Opening & (void extends Data ? unknown : { data: NoInfer<Data> }),
) => MatDialogRef<unknown, Answer>;

/**
 * The one way to open a dialog. It can inject whatever its opener can, such as the team. It has the focus itself, unless
 * `autoFocus` names a better place: on its first button, an early Enter would close it unread.
 */
export function injectOpenDialog(): OpenDialog {
  const dialogs = inject(MatDialog);
  const backSteps = inject(BackSteps);
  const opener = inject(DestroyRef);
  const injector = inject(Injector);
  return (component, { closedBy, replacesPage, size, ...config }) => {
    const dialog = dialogs.open(component, {
      autoFocus: 'dialog',
      ...config,
      injector,
      panelClass: size,
      disableClose: true,
    });
    const close = (): void => dialog.close();
    takeFocus(dialog);
    if (!replacesPage) dialog.beforeClosed().subscribe(backSteps.claim(close));
    if (closedBy.includes('leaving')) dialog.beforeClosed().subscribe(opener.onDestroy(close));
    if (closedBy.includes('escape')) dialog.keydownEvents().subscribe(({ key }) => key === 'Escape' && close());
    if (closedBy.includes('outside')) dialog.backdropClick().subscribe(close);
    return dialog;
  };
}

/** Material leaves the focus on the page while a dialog fades in, where a second Enter would open it once more. */
function takeFocus({ componentRef }: MatDialogRef<unknown>): void {
  const content: Element | undefined = componentRef?.location.nativeElement;
  content?.closest<HTMLElement>('mat-dialog-container')?.focus({ preventScroll: true });
}
