import { ChangeDetectionStrategy, Component, ElementRef, effect, inject, input, model, viewChild } from '@angular/core';
import { BackSteps } from '../../core/navigation/back-steps';

/**
 * A panel over one side of the page. Escape or a press beside it closes it; the left one also closes by Back or when a
 * link is pressed. It isn't modal for the browser, since dialogs and notices above it must stay usable.
 */
@Component({
  selector: 'qz-side-panel',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    '(mousedown)': 'isBeside($event) && $event.preventDefault()',
    '(click)': 'follow($event)',
    '(document:keydown.escape)': 'escape($event)',
  },
  template: `
    <dialog #panel [class]="side()" [attr.aria-label]="label()" (close)="isOpen.set(false)"><ng-content /></dialog>
  `,
  styleUrl: './side-panel.scss',
})
export class SidePanel {
  readonly isOpen = model.required<boolean>();
  readonly side = input.required<'left' | 'right'>();
  readonly label = input.required<string>();

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly panel = viewChild.required<ElementRef<HTMLDialogElement>>('panel');

  constructor() {
    const backSteps = inject(BackSteps);
    effect((onCleanup) => {
      const panel = this.panel().nativeElement;
      if (!this.isOpen()) return panel.close();
      if (!panel.open) panel.show();
      if (this.side() === 'left') onCleanup(backSteps.claim(() => this.isOpen.set(false)));
    });
  }

  protected follow(press: Event): void {
    const leadsOn = this.side() === 'left' && (press.target as Element).closest('a');
    if (this.isBeside(press) || leadsOn) this.isOpen.set(false);
  }

  /** Whether the press was beside the panel. The focus stays in the panel then, which gives it back as it closes. */
  protected isBeside({ target }: Event): boolean {
    return target === this.host;
  }

  /** If the key was pressed in a dialog or menu above the panel, it was meant for that. */
  protected escape({ target, defaultPrevented }: Event): void {
    if (!defaultPrevented && !(target as Element).closest('.cdk-overlay-container')) this.isOpen.set(false);
  }
}
