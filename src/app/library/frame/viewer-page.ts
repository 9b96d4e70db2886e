/*
 * Puts a title bar and a loading notice around content that the caller projects. The item arrives
 * as a read whose value may still be undefined, so the heading is optional, and the caller itself
 * must hold back content that needs the item.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { StateService } from '@uirouter/angular';
import { injectIsWide } from '../../core/layout/wide';
import { Loading } from '../../core/loading/loading';
import { Read } from '../../core/loading/read';
import { LibraryItem } from '../library-item';
import { TitleBar } from './title-bar';

/** An item with its title. On narrow screens, which have no side menu, it also has the way back. */
@Component({
  selector: 'qz-viewer-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Loading, TitleBar],
  template: `
    <qz-title-bar [heading]="item().value()?.title" [level]="1" [canGoBack]="!isWide()" (back)="goBack()" />
    <article>
      <qz-loading class="in-the-middle" [of]="item()" [what]="what()" />
      <ng-content />
    </article>
  `,
  styleUrls: ['./pane.scss', './middle.scss'],
  styles: `
    @media (min-width: 960px) {
      :host {
        --qz-bar-inset: max(8px, 50% - 407px);
      }
    }

    article {
      max-width: 830px;
      margin: 0 auto;
    }
  `,
})
export class ViewerPage {
  /**
   * Just these four members are asked for, so a caller can pass its read as it is.
   */
  readonly item = input.required<Pick<Read<LibraryItem | undefined>, 'value' | 'isLoading' | 'failure' | 'reload'>>();
  readonly what = input.required<string>();

  private readonly states = inject(StateService);
  protected readonly isWide = injectIsWide();

  protected goBack(): void {
    // includes() also matches states nested below 'trainoraPlaylist'; from there the way back is
    // the event. Elsewhere '^' goes to the parent of the current state.
    this.states.go(this.states.includes('trainoraPlaylist') ? 'team.events.show' : '^');
  }
}
