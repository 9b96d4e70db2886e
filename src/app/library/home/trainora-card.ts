/*
 * Shows a banner that links to the library and below it a link for each sport with practice plans.
 * The sports come from the repository as a read and are filtered and sorted in a computed, while
 * the banner waits for none of this. With no such sport the strip below holds no links.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { StateService, UIRouterModule } from '@uirouter/angular';
import { readList } from '../../core/loading/read';
import { injectThemePicture } from '../../core/settings/theme-picture';
import { inOrder } from '../../core/sports/trainora-activity';
import { TrainoraActivityRepository } from '../../core/sports/trainora-activity-repository';

/** The links to the library on a person's home. If the sports can't be loaded, the picture still leads there. */
@Component({
  selector: 'qz-trainora-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MatButton, UIRouterModule],
  host: { class: 'card flush', '[style.max-width.px]': 'maxWidth' },
  template: `
    <a class="banner" uiSref="trainora.home"><img loading="lazy" [src]="picture" alt="Vantreo Training" /></a>
    <div>
      @for (sport of withPlans(); track sport) {
        <a matButton uiSref="practicePlanLibrary.practicePlans" [uiParams]="{ activity: sport.short_name }">
          {{ sport.name }}
        </a>
      }
    </div>
  `,
  styles: `
    :host {
      display: grid;
      grid-template: minmax(0, 1fr) auto / minmax(0, 1fr);
      height: 175px;
    }

    .banner {
      outline-offset: -2px;
    }

    img {
      display: block;
      width: 100%;
      height: 100%;
      object-fit: cover;
    }

    div:not(:empty) {
      display: flex;
      padding: 4px 8px;
      overflow: auto hidden;
    }
  `,
})
export class TrainoraCard {
  private readonly repository = inject(TrainoraActivityRepository);
  private readonly sports = readList(() => this.repository.getActivities());
  /**
   * filter() is called on the value directly, so the read must give a list even before the answer
   * has arrived.
   */
  protected readonly withPlans = computed(() => inOrder(this.sports.value().filter((one) => one.has_practice_plans)));
  protected readonly picture = injectThemePicture('vx-header-v3.jpg');
  /**
   * is() matches the exact state, not its children, and is asked once, when the card is created.
   * On 'user.home' the card is at most 750px wide; elsewhere null leaves the style unset.
   */
  protected readonly maxWidth = inject(StateService).is('user.home') ? 750 : null;
}
