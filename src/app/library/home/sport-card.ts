/*
 * Turns one sport's record into a card with a banner and a button for each kind of content. The
 * record's flags become a list of parts, from which both the buttons and the "Coming Soon" hint
 * are derived, so the two can't disagree. A press takes a visitor to registration and others to
 * the library state of that part.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { RawParams, StateService } from '@uirouter/angular';
import { injectThemePicture } from '../../core/settings/theme-picture';
import { TrainoraActivity } from '../../core/sports/trainora-activity';
import { CurrentUser } from '../../identity/current-user';
import { planWords } from '../plans/plan-words';

/**
 * Short names of the sports that have a banner. For another sport the map below returns undefined
 * and the card shows no picture.
 */
const PICTURED = ['hockey', 'soccer', 'lacrosse'];

@Component({
  selector: 'qz-sport-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MatButton],
  host: { class: 'card stack' },
  template: `
    <h2>
      {{ sport().name }} Training
      @if (isComing()) {
        <small class="hint">(Coming Soon)</small>
      }
    </h2>
    @if (banners.get(sport().short_name); as banner) {
      <img [src]="banner" alt="" width="800" height="400" />
    }
    <div>
      @for (part of parts(); track part.name) {
        <button matButton="tonal" type="button" [disabled]="!part.isThere" (click)="open(part.state, part.params)">
          {{ part.name }}
        </button>
      }
    </div>
  `,
  styles: `
    :host {
      padding: 16px;
    }

    small {
      font: var(--mat-sys-body-medium);
    }

    img {
      width: 100%;
      height: auto;
      border-radius: 8px;
    }

    div {
      --mat-button-tonal-horizontal-padding: 12px;
      display: flex;
      flex-wrap: wrap;
      gap: 8px;

      > * {
        flex: auto;
      }
    }
  `,
})
export class SportCard {
  readonly sport = input.required<TrainoraActivity>();

  private readonly states = inject(StateService);
  private readonly user = inject(CurrentUser);
  /**
   * All banners are looked up while the card is constructed, because inject functions need that
   * context and the required input can't be read yet.
   */
  protected readonly banners = new Map(PICTURED.map((name) => [name, injectThemePicture(`vx-${name}-header.jpg`)]));
  /**
   * A part that isn't there keeps its place as a disabled button. With only has_skill_videos set,
   * the first and third buttons are disabled and the second opens 'mediaLibrary.mediaItems' with
   * the category 'skill-videos'.
   */
  protected readonly parts = computed(() => {
    const { short_name, has_practice_plans, has_skill_videos, has_animated_drills } = this.sport();
    const [plans, media] = ['practicePlanLibrary.practicePlans', 'mediaLibrary.mediaItems'];
    return [
      { name: planWords(short_name).plans, isThere: has_practice_plans, state: plans },
      { name: 'Skill Videos', isThere: has_skill_videos, state: media, params: { category: 'skill-videos' } },
      { name: 'Drills', isThere: has_animated_drills, state: media, params: { category: 'animated-drills' } },
    ];
  });
  protected readonly isComing = computed(() => !this.parts().some(({ isThere }) => isThere));

  protected open(state: string, params?: RawParams): void {
    // The plans part has no params, and spreading undefined adds nothing. The activity comes last
    // so that it would win over a param of the same name.
    if (this.user.isVisitor()) this.states.go('register');
    else this.states.go(state, { ...params, activity: this.sport().short_name });
  }
}
