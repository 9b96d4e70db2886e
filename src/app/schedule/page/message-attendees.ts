/*
 * Lets a manager send a subject and a message to all players of an event, or to only the full-time
 * ones or the spares. Submitting a valid form runs the `sending` task, which calls `send`; success
 * is announced, shown as a toast and recorded, while a failure ends in a toast. The fields are
 * locked while a message is under way, so what stands in the form is what is being sent. After
 * sending, the texts are emptied for another message.
 */
import { ChangeDetectionStrategy, Component, inject, viewChild } from '@angular/core';
import { FormGroupDirective, NonNullableFormBuilder, ReactiveFormsModule } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatRadioModule } from '@angular/material/radio';
import { UIRouterModule } from '@uirouter/angular';
import mail from 'icons/mail.svg';
import { EMPTY, catchError, tap } from 'rxjs';
import { Analytics } from '../../core/analytics/analytics';
import * as AnalyticsEvents from '../../core/analytics/analytics-events';
import { ApplicationEvents } from '../../core/events/application-events';
import { Failure } from '../../core/failures/failure';
import { filled } from '../../core/fields/filled';
import { FocusWhen } from '../../core/fields/focus-when';
import { FormFields } from '../../core/fields/form-fields';
import { SelectByTab } from '../../core/fields/select-by-tab';
import { Icon } from '../../core/icons/icon';
import { Busy } from '../../core/loading/busy';
import { task } from '../../core/tasks/task';
import { ToastService } from '../../core/toasts/toast-service';
import { EventService } from '../../team/events/event-service';
import { TeamStore } from '../../team/team-store';
import { eventPropertiesV2 } from './event-properties';
import { EventStore } from './event-store';
import { ReturnToEvent } from './return-to-event';

/**
 * The keys are the values of the radio buttons, and the values are what the service is given. A
 * new choice needs both a button and an entry here.
 */
const recipients = {
  all: 'messageAllAttendees',
  fulltime: 'messageFullTimeAttendees',
  spare: 'messageSpareAttendees',
} as const;

/** A manager writes to the players of an event. */
@Component({
  selector: 'qz-message-attendees',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    Busy,
    FocusWhen,
    FormFields,
    Icon,
    MatButton,
    MatRadioModule,
    ReactiveFormsModule,
    ReturnToEvent,
    SelectByTab,
    UIRouterModule,
  ],
  host: { class: 'card stack' },
  template: `
    <header>
      <qz-return-to-event />
      <h1 class="with-icon"><mat-icon [svg]="icons.mail" />Message Attendees</h1>
    </header>
    <form
      class="stack"
      name="messageAttendeesForm"
      autocomplete="off"
      [formGroup]="form"
      (ngSubmit)="form.valid && sending.run()"
    >
      <mat-radio-group formControlName="filter" aria-label="Recipients" [inert]="sending.running()">
        <mat-radio-button value="all">All Players</mat-radio-button>
        <mat-radio-button value="fulltime">Full-Time Only</mat-radio-button>
        <mat-radio-button value="spare">Spares Only</mat-radio-button>
      </mat-radio-group>
      <mat-form-field>
        <mat-label>Subject</mat-label>
        <input matInput name="subject" formControlName="subject" [qzFocusWhen]="true" [readonly]="sending.running()" />
        <mat-error>Subject is required</mat-error>
      </mat-form-field>
      <mat-form-field>
        <mat-label>Message</mat-label>
        <textarea
          matInput
          name="message"
          rows="5"
          formControlName="message"
          [readonly]="sending.running()"
          qzSelectByTab
        ></textarea>
        <mat-error>Message is required</mat-error>
      </mat-form-field>
      <div class="actions">
        @if (sending.running()) {
          <qz-busy label="Sending..." />
        }
        <button matButton type="button" uiSref="team.events.show">Return to Event</button>
        <button matButton="filled" [disabled]="form.invalid || sending.running()">Send</button>
      </div>
    </form>
  `,
  styles: `
    header h1 {
      min-height: 0;
    }

    mat-radio-group {
      display: flex;
      column-gap: 16px;
      margin-left: -10px;

      @media (max-width: 599px) {
        flex-direction: column;
      }
    }
  `,
})
export class MessageAttendees {
  private readonly store = inject(EventStore);
  private readonly team = inject(TeamStore);
  private readonly service = inject(EventService);
  private readonly events = inject(ApplicationEvents);
  private readonly analytics = inject(Analytics);
  private readonly toasts = inject(ToastService);
  /**
   * The directive is needed for its `resetForm`, which also clears the submitted state. A reset of
   * the group alone would leave that set, and the emptied fields would show their errors at once.
   */
  private readonly formElement = viewChild.required(FormGroupDirective);

  protected readonly icons = { mail };
  /**
   * The controls are non-nullable, so a reset without a value brings back the initial one and not
   * null. The type of `filter` keeps it to the keys of `recipients`.
   */
  protected readonly form = inject(NonNullableFormBuilder).group({
    filter: 'all' as keyof typeof recipients,
    subject: ['', filled],
    message: ['', filled],
  });

  protected readonly sending = task('Your message', 'sent', () => this.send(), {
    // The choice of recipients survives: after a message to the spares, 'spare' is still picked
    // while both texts are empty. Leaving `filter` out would put it back to 'all'.
    done: () => this.formElement().resetForm({ filter: this.form.value.filter, subject: '', message: '' }),
  });

  private send() {
    const { teamToken, id } = this.store;
    // The raw value has every field in its type, whereas `form.value` has them all as optional.
    const { filter, subject, message } = this.form.getRawValue();
    // Spaces and line breaks around the texts are cut off only in what is sent; the fields keep
    // them. If sending fails, the person's text still stands there as it was typed.
    return this.service.message(teamToken, id, recipients[filter], subject.trim(), message.trim()).pipe(
      tap(() => this.tellSent()),
      catchError((failure: Failure) => {
        const isUnexplained = failure.kind === 'refused' && failure.words.length === 0;
        const reason = isUnexplained ? '. Please try again' : failure.lines.join(' ');
        this.toasts.toast(`There was a problem sending your message: ${reason}`);
        // The toast has told the failure already, so the stream ends here without a value and
        // without passing the error on to the task.
        return EMPTY;
      }),
    );
  }

  private tellSent(): void {
    // Runs only when the service has answered with success, from the `tap` in `send`.
    const event = this.store.event();
    this.events.announce('qz.event.messageSent');
    this.toasts.toast('Your message was sent!');
    // Goes to analytics directly because `recordV2` of the store takes no day. Here the start of
    // the event is passed as the day, so 'event start date' and 'event start time' come from the
    // same instant and `event.date` isn't used.
    this.analytics.record(
      AnalyticsEvents.messageAttendees,
      eventPropertiesV2(event, this.team.team(), event.start_time),
    );
  }
}
