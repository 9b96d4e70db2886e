import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { UIView } from '@uirouter/angular';
import { Footer } from './footer';

/** An area's page above the footer. Pages fill the view that is named after the area's state, such as `league-center`. */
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
