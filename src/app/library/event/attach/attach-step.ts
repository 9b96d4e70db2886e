/*
 * Draws the title bar of a panel screen, then scrolls the dialog around it to the top and takes
 * the focus. Its content lands among the bar's buttons.
 */
import { ChangeDetectionStrategy, Component, ElementRef, afterNextRender, inject, input } from '@angular/core';
import { StateService } from '@uirouter/angular';
import { TitleBar } from '../../frame/title-bar';

/** The bar above each of the panel's screens. It takes the focus, which was on the screen before. */
@Component({
  selector: 'qz-attach-step',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [TitleBar],
  host: { tabindex: '-1' },
  template: `
    <qz-title-bar [heading]="heading()" [level]="3" [canGoBack]="canGoBack()" (back)="states.go('^')">
      <ng-content />
    </qz-title-bar>
  `,
  styles: `
    :host {
      position: sticky;
      top: 56px;
      z-index: 2;
      display: block;
      outline: 0;
    }
  `,
})
export class AttachStep {
  readonly heading = input.required<string | null | undefined>();
  readonly canGoBack = input(true);

  /**
   * The template's '^' means the parent state: from the details of a media item, Back leads to the
   * media list.
   */
  protected readonly states = inject(StateService);

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // Waits until the element is rendered, as neither finding the dialog nor focusing works before
    // that. The host's tabindex of -1 is what lets it take the focus.
    afterNextRender(() => {
      element.closest('dialog')?.scrollTo(0, 0);
      element.focus();
    });
  }
}
