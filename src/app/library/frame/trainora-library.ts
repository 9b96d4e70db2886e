/*
 * Chooses between two layouts by the name of the current router state. The name runs from the
 * injected signal through a computed to the template, which renders either the viewer or the pair
 * of named views for menu and list. The two branches replace each other, so the views of the
 * branch that is left are destroyed.
 */
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { UIView } from '@uirouter/angular';
import { injectCurrentState } from '../../core/navigation/current-state';
import { TrainoraContentViewer } from './trainora-content-viewer';

/**
 * Compared as whole names: 'mediaLibrary.mediaItems', or a state nested below one of these, gets
 * the list layout.
 */
const TrainoraLibraryContentViewerStates = [
  'practicePlanLibrary.practicePlans.details',
  'mediaLibrary.mediaItems.details',
];

/** The frame around one sport's content: a list below its menu, or one item in the viewer. */
@Component({
  selector: 'qz-trainora-library',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [TrainoraContentViewer, UIView],
  template: `
    @if (showViewer()) {
      <qz-trainora-content-viewer />
    } @else {
      <ui-view class="menu" name="trainora-library-top-menu" />
      <ui-view class="center" name="trainora-library-center" />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex: 1 0 auto;
      flex-direction: column;
    }

    /* The bar's buttons stand above the list's edges. */
    .menu {
      --qz-bar-inset: max(8px, 50% - 415px);
    }

    .center {
      position: relative;
      flex: 1;
    }
  `,
})
export class TrainoraLibrary {
  private readonly state = injectCurrentState();
  protected readonly showViewer = computed(() => TrainoraLibraryContentViewerStates.includes(this.state()));
}
