import { ChangeDetectionStrategy, Component, ElementRef, effect, input, model, viewChild } from '@angular/core';

/** A panel over one side of the page. Escape or a press beside it closes it, and the menus' one a press on a link. */
@Component({
  selector: 'qz-side-panel',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '(click)': 'follow($event)' },
  template: `
    <dialog #panel [class]="side()" [attr.aria-label]="label()" (close)="isOpen.set(false)">
      <div><ng-content /></div>
    </dialog>
  `,
  styleUrl: './side-panel.scss',
})
export class SidePanel {
  readonly isOpen = model.required<boolean>();
  readonly side = input.required<'left' | 'right'>();
  readonly label = input.required<string>();

  private readonly panel = viewChild.required<ElementRef<HTMLDialogElement>>('panel');

  constructor() {
    effect(() => {
      const panel = this.panel().nativeElement;
      if (!this.isOpen()) panel.close();
      else if (!panel.open) panel.showModal();
    });
  }

  protected follow({ target }: Event): void {
    const isBeside = target === this.panel().nativeElement;
    const leadsOn = this.side() === 'left' && (target as Element).closest('a');
    if (isBeside || leadsOn) this.isOpen.set(false);
  }
}
