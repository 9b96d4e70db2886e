import { ChangeDetectionStrategy, Component } from '@angular/core';
import { UIView } from '@uirouter/angular';

/** The frame around the training content: lists with their menu, or one item beside the list it is from. */
@Component({
  selector: 'qz-trainora-library',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [UIView],
  template: `
    <ui-view name="trainora-library-top-menu" />
    <ui-view name="trainora-library-center" />
    <ui-view name="trainora-content-viewer-side-menu" />
    <ui-view name="trainora-content-viewer-center" />
  `,
})
export class TrainoraLibrary {}
