/*
 * Builds the panel's menu from the sport in the state parameters: one section for each media
 * category, then one for the plans. Each entry carries the parameters of the list that it opens,
 * so the template handles both sorts alike. Those parameters later decide what Offer lists: with a
 * division it is plans, otherwise media.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatExpansionModule } from '@angular/material/expansion';
import { MatRadioButton } from '@angular/material/radio';
import { StateService } from '@uirouter/angular';
import { TrainoraActivity, divisionsWithPlans } from '../../../core/sports/trainora-activity';
import { TrainoraMediaCategories, getFiltersByCategory } from '../../media/media-categories';
import { planWords } from '../../plans/plan-words';
import { AttachStep } from './attach-step';

/** The panel's first screen: every filter and division of the team's sport. */
@Component({
  selector: 'qz-event-attach-trainora-content',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AttachStep, MatExpansionModule, MatRadioButton],
  template: `
    <qz-attach-step [heading]="sport.name + ' Training'" [canGoBack]="false" />
    <mat-accordion displayMode="flat">
      @for (type of contentTypes; track type) {
        <mat-expansion-panel>
          <mat-expansion-panel-header>{{ type.heading }}</mat-expansion-panel-header>
          <!-- In a mat-radio-group, an arrow key would pick the next entry, and none beyond it could be reached. -->
          <div role="radiogroup" [attr.aria-label]="type.heading">
            @for (entry of type.entries; track entry) {
              <mat-radio-button (change)="states.go(type.state, entry.params)">{{ entry.name }}</mat-radio-button>
            }
          </div>
        </mat-expansion-panel>
      }
    </mat-accordion>
  `,
  styles: `
    mat-expansion-panel {
      --mat-expansion-container-shape: 0;
      --mat-expansion-container-elevation-shadow: none;
      --mat-expansion-header-collapsed-state-height: 56px;
      --mat-expansion-header-expanded-state-height: 56px;
      border-bottom: 1px solid var(--mat-sys-outline-variant);
    }

    mat-expansion-panel-header {
      padding-left: 16px;
    }

    div {
      display: grid;
      margin-left: -18px;
      text-transform: capitalize;
    }
  `,
})
export class EventAttachTrainoraContent {
  protected readonly states = inject(StateService);
  /**
   * The whole sport is passed as a parameter when EventTrainoraContent opens the panel. It is read
   * once, and before the sections, which are built from it.
   */
  protected readonly sport: TrainoraActivity = this.states.params['trainoraActivity'];
  /**
   * The two functions are constants declared below the class. That works because this runs when a
   * component is created, after the module has been evaluated.
   */
  protected readonly contentTypes = [...mediaTypes(this.sport), planType(this.sport)];
}

/**
 * One section for each category, in the map's order. A filter's name is only shown, while its key
 * is what the request gets: key 'a' under category 'c' becomes { category: 'c', filter: 'a' }.
 */
const mediaTypes = ({ short_name }: TrainoraActivity) =>
  [...TrainoraMediaCategories].map(([category, heading]) => ({
    heading,
    state: 'attachTrainoraContent.media',
    entries: getFiltersByCategory(short_name, category).map(({ key, name }) => ({
      name,
      params: { category, filter: key },
    })),
  }));

/**
 * The division is passed as a whole object, since Offer needs its name for the heading and its
 * short_name for the request.
 */
const planType = (sport: TrainoraActivity) => ({
  heading: planWords(sport.short_name).plans,
  state: 'attachTrainoraContent.practicePlans',
  entries: divisionsWithPlans(sport).map((division) => ({
    name: division.name,
    params: { trainoraDivision: division },
  })),
});
