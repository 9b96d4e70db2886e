/*
 * Finds out which item to show and reads it for the viewer. A record in the router's params is
 * used directly, without a request; otherwise the params themselves serve as the place to look up
 * in the repository. The fields build on each other, so attached, place and item must stay in this
 * order.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { UIRouterGlobals } from '@uirouter/angular';
import { Observable, of } from 'rxjs';
import { read } from '../../core/loading/read';
import { CallToAction } from '../actions/call-to-action';
import { ItemActions } from '../actions/item-actions';
import { ViewerPage } from '../frame/viewer-page';
import { MediaPlace, TrainoraMediaItem } from '../library-item';
import { TrainoraLibraryRepository } from '../trainora-library-repository';
import { MediaContent } from './media-content';

/** Shows the media item in the address, or the one that an event's playlist has passed on. */
@Component({
  selector: 'qz-trainora-media-item',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CallToAction, ItemActions, MediaContent, ViewerPage],
  template: `
    <qz-viewer-page [item]="item" what="This item">
      @if (item.value(); as item) {
        <qz-media-content [item]="item" [activity]="place.activity">
          <qz-item-actions kind="mediaItem" [item]="item" [place]="place" />
        </qz-media-content>
        <qz-call-to-action />
      }
    </qz-viewer-page>
  `,
  styles: `
    qz-call-to-action {
      margin: 0 16px 16px;
    }
  `,
})
export class MediaItemPage {
  private readonly library = inject(TrainoraLibraryRepository);
  private readonly params = inject(UIRouterGlobals).params;
  /**
   * Serves as both the place and the content: it is handed to the actions as one and to the read
   * as the other.
   */
  private readonly attached: MediaPlace | undefined = this.params['mediaItem'];

  /**
   * A copy, because the router refills its one params object on later navigations.
   */
  protected readonly place = this.attached ?? ({ ...this.params } as MediaPlace);
  protected readonly item = read({
    stream: (): Observable<TrainoraMediaItem> =>
      this.attached ? of(this.attached) : this.library.getMediaItem(this.place),
  });
}
