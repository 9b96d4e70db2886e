/*
 * Shows the item that was picked from the offered list and attaches it to the event. Offer tells
 * which list that was, and the list's kind is also the name of the state parameter that holds the
 * item. Both buttons run the same task: it sends the item, shows a toast and then leads on to the
 * event's page.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { StateService } from '@uirouter/angular';
import { tap } from 'rxjs';
import { Markup } from '../../../core/links/markup';
import { onStepBack } from '../../../core/navigation/back-steps';
import { injectLeadOn } from '../../../core/navigation/lead-on';
import { task } from '../../../core/tasks/task';
import { ToastService } from '../../../core/toasts/toast-service';
import { ItemPicture } from '../../frame/item-picture';
import { LibraryItem } from '../../library-item';
import { PlanTexts } from '../../plans/plan-texts';
import { EventContentRepository } from '../event-content-repository';
import { AttachStep } from './attach-step';
import { Offer } from './offer';

/** One media item or plan of the list, to be attached to the event. */
@Component({
  selector: 'qz-attach-details',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AttachStep, ItemPicture, Markup, MatButton, PlanTexts],
  template: `
    <qz-attach-step [heading]="item.title">
      <button
        matButton="tonal"
        type="button"
        disabledInteractive
        [disabled]="attaching.running()"
        (click)="attaching.run()"
      >
        Attach
      </button>
    </qz-attach-step>
    <qz-item-picture [item]="item" />
    <div class="columns">
      <div>
        @if (list.kind === 'mediaItem') {
          <h2>{{ item.title }}</h2>
          <qz-markup [markup]="item.description" />
        } @else {
          <qz-plan-texts [plan]="item" />
        }
        <div class="actions">
          <button
            matButton="filled"
            type="button"
            disabledInteractive
            [disabled]="attaching.running()"
            (click)="attaching.run()"
          >
            Attach To Event
          </button>
        </div>
      </div>
    </div>
  `,
  styleUrl: '../../frame/item.scss',
})
export class AttachDetails {
  private readonly states = inject(StateService);
  private readonly leadOn = injectLeadOn();
  private readonly repository = inject(EventContentRepository);
  private readonly toasts = inject(ToastService);
  /**
   * Has to be initialized before the item, which looks up its parameter by this list's kind.
   */
  protected readonly list = inject(Offer).list;
  /**
   * For the kind 'practicePlan' this is params['practicePlan'], the object that AttachList passed
   * along. It is read once, on creation, and not requested again.
   */
  protected readonly item: LibraryItem = this.states.params[this.list.kind];

  /**
   * One task for both buttons, so a run that was started with either shows both as disabled.
   */
  protected readonly attaching = task(
    'The item',
    'attached',
    () => {
      // Read when the task runs. Together with the kind they form the EventList that decides the
      // address, so a media item is posted to the event's media path.
      const { team_token: teamToken, eventId } = this.states.params;
      return this.repository
        .attach({ teamToken, eventId, kind: this.list.kind }, this.item)
        .pipe(tap(() => this.toasts.toast('Successfully added Trainora content to event')));
    },
    { done: () => void this.leadOn('team.events.show') },
  );

  constructor() {
    // A step back leads to the list the item came from, for a plan
    // 'attachTrainoraContent.practicePlans', and not out of the panel.
    onStepBack(() => this.states.go(this.list.state));
  }
}
