import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { UIView } from '@uirouter/angular';
import { Footer } from './footer';

/** A page with the footer below it. The view for the page is named after the area's state, such as `league-center`. */
@Component({
  selector: 'qz-area',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Footer, UIView],
  template: `
    <ui-view [name]="center" />
    <qz-footer />
  `,
  styles: `
    /* The page takes what height the footer leaves. */
    :host,
    ui-view {
      display: flex;
      flex: 1 0 auto;
      flex-direction: column;
      min-width: 0;
    }
  `,
})
export class Area {
  protected readonly center = `${inject(UIView).state.name}-center`;
}
