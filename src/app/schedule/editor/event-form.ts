/*
 * Shows the fields of one `EventDraft` and saves it, while the pages around it supply the buttons
 * that call `saveEvent` and `cancel`. A save waits for the look-up of the place, then checks the
 * draft, and lets `EventSender` send it only if it passes. The saved event replaces the draft's
 * event before the event's page is opened. `saving` covers that whole time, making the fields
 * inert and disabling the pages' buttons.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, computed, effect, inject, input, signal } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { ErrorStateMatcher, ShowOnDirtyErrorStateMatcher } from '@angular/material/core';
import { StateService } from '@uirouter/angular';
import event from 'icons/event.svg';
import { Observable, filter, switchMap } from 'rxjs';
import { Failure } from '../../core/failures/failure';
import { FocusWhen } from '../../core/fields/focus-when';
import { FormFields } from '../../core/fields/form-fields';
import { Icon } from '../../core/icons/icon';
import { Fold } from '../../core/layout/fold';
import { RETURN } from '../../core/navigation/found-again';
import { injectLeadOn } from '../../core/navigation/lead-on';
import { PreviousState } from '../../core/navigation/previous-state';
import { formTask } from '../../core/tasks/task';
import { FailureList } from '../../core/telling/failure-list';
import { TeamEvent } from '../../team/events/event';
import { EventDraft } from './event-draft';
import { EventSender } from './event-sender';
import { PlaceFields } from './place/place-fields';
import { AttendanceSettings } from './settings/attendance-settings';
import { NotificationSettings } from './settings/notification-settings';
import { RepeatSettings } from './settings/repeat-settings';
import { TimeFields } from './times/time-fields';

/** Creates or changes an event. Each page puts its own buttons into it. */
@Component({
  selector: 'qz-event-form',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AttendanceSettings,
    FailureList,
    FocusWhen,
    Fold,
    FormFields,
    Icon,
    MatButton,
    NotificationSettings,
    PlaceFields,
    ReactiveFormsModule,
    RepeatSettings,
    TimeFields,
  ],
  providers: [EventSender, { provide: ErrorStateMatcher, useClass: ShowOnDirtyErrorStateMatcher }],
  template: `
    <form class="page stack" autocomplete="off" novalidate>
      <h1 class="with-icon"><mat-icon [svg]="icons.event" />Event Details</h1>
      <div [inert]="saving()">
        <section class="card stack">
          <mat-form-field>
            <mat-label>Event Title</mat-label>
            <input
              matInput
              required
              placeholder="Required: Event Title"
              [formControl]="draft().fields.controls.title"
              [qzFocusWhen]="!draft().event.title"
            />
            <mat-hint>Name your event. It could be the name of the two teams playing, or anything else.</mat-hint>
          </mat-form-field>
          <qz-place-fields [place]="draft().place" />
          <qz-time-fields [draft]="draft()" />
          <mat-form-field>
            <mat-label>Event Description</mat-label>
            <textarea
              matInput
              cdkTextareaAutosize
              cdkAutosizeMinRows="3"
              placeholder="Optional: Anything your team should know about this event?"
              [formControl]="draft().fields.controls.description"
            ></textarea>
          </mat-form-field>
          <div>
            <button
              matButton="outlined"
              type="button"
              [attr.aria-expanded]="showAdvanced()"
              (click)="showAdvanced.set(!showAdvanced())"
            >
              {{ showAdvanced() ? 'Hide Advanced Options' : 'Advanced Options' }}
            </button>
          </div>
        </section>
        <qz-fold [isOpen]="showAdvanced()"
          ><ng-template>
            <div class="stack">
              <qz-attendance-settings class="card stack" [fields]="draft().fields" />
              <qz-notification-settings class="card stack" [fields]="draft().fields" />
              <qz-repeat-settings class="card stack" [draft]="draft()" />
            </div> </ng-template
        ></qz-fold>
      </div>
      <qz-failure-list [failure]="save.failure()" withStatus />
      @if (draft().hasInvalidInterval() || (wasRefused() && draft().problems().length > 0)) {
        <ul class="failures" role="alert">
          @if (wasRefused()) {
            @for (problem of draft().problems(); track $index) {
              <li>{{ problem }}</li>
            }
          }
          @if (draft().hasInvalidInterval()) {
            <li>Notification setting intervals must be greater than 0.</li>
          }
        </ul>
      }
      <div class="actions"><ng-content /></div>
    </form>
  `,
})
export class EventForm {
  readonly draft = input.required<EventDraft>();

  protected readonly icons = { event };
  protected readonly showAdvanced = signal(false);
  /**
   * Set by each attempt to save, and false at first so that a new form doesn't open with
   * complaints. While it is true, the list follows `draft().problems()`, so an entry goes away as
   * soon as it is solved.
   */
  protected readonly wasRefused = signal(false);

  /**
   * Tells `accept` whether the form is still on screen, since a look-up may end after the person
   * has left.
   */
  private readonly screen = inject(DestroyRef);
  private readonly sender = inject(EventSender);
  private readonly states = inject(StateService);
  private readonly leadOn = injectLeadOn();
  private readonly previousState = inject(PreviousState);

  protected readonly save = formTask('The event', 'saved', (notifyTeam: boolean) => this.send(notifyTeam), {
    done: (event) => this.show(event),
  });
  /**
   * Separate from `save.running()`, because the page is opened only once the save has its answer.
   */
  private readonly isLeaving = signal(false);
  /** True until the event's page has opened, so that a second press doesn't save again. */
  readonly saving = computed(() => this.save.running() || this.isLeaving());

  constructor() {
    // The draft is an input and not yet set in the constructor, so it is read inside a computed.
    // The effect depends on this one value, so other changes of the times don't reopen options
    // that someone has hidden.
    const hasLostRepeatUntil = computed(() => this.draft().times().lostRepeatUntil);
    effect(() => {
      if (hasLostRepeatUntil()) this.showAdvanced.set(true);
    });
  }

  saveEvent(notifyTeam: boolean): void {
    this.save.run(notifyTeam);
  }

  /**
   * Goes back to where the person came from, else to the event's page, or to the list for an event
   * without an id.
   */
  cancel(): void {
    const { id } = this.draft().event;
    const events = { name: 'team.events', params: {} };
    const page = id === undefined ? events : { name: 'team.events.show', params: { eventId: id } };
    // If someone else has deleted the event, its page can't be opened either.
    const isGone = this.save.failure()?.status === 404;
    // A 404 overrides even the way back, which could be the page of the deleted event.
    const { name, params } = isGone ? events : (this.previousState.wayBack ?? page);
    void this.states.go(name, params, RETURN);
  }

  /**
   * A refused save completes without sending and without an error. `settled` emits once, so one
   * press sends at most one request.
   */
  private send(notifyTeam: boolean): Observable<TeamEvent> {
    // Read once, so that the draft that is checked is also the one that is sent.
    const draft = this.draft();
    // The check has to follow the look-up: a chosen place has no id in the draft until it is
    // loaded, and would be refused as a missing address. The wait ends after 5 seconds at the
    // latest.
    return draft.place.settled().pipe(
      filter(() => this.accept(draft)),
      switchMap(() => this.sender.send(draft, notifyTeam)),
    );
  }

  private accept(draft: EventDraft): boolean {
    // The intervals are asked about separately because `problems` leaves them out; they have their
    // own line in the template.
    const isValid = draft.problems().length === 0 && !draft.hasInvalidInterval();
    // The event's place could not be found. Someone who has left doesn't see the form's message, so this fails.
    if (!isValid && this.screen.destroyed) throw new Failure('refused', 0, draft.problems().join(' '));
    // Also resets it when the draft passes, so that the complaints of an earlier attempt don't
    // return with a later edit.
    this.wasRefused.set(!isValid);
    // The fields show their errors only when dirty, so those that nobody has touched would
    // otherwise stay unmarked.
    if (!isValid) draft.markAllAsDirty();
    return isValid;
  }

  private show(event: TeamEvent): void {
    // If the event's page can't be opened, the next save must change this event, not create another.
    this.draft().event = event;
    // Set before the navigation starts, so the buttons don't become usable between the answer and
    // the new page.
    this.isLeaving.set(true);
    const page = { eventId: event.id, event };
    // Once the navigation has settled the form is usable again, which matters if it is still on
    // screen.
    void this.leadOn('team.events.show', page, { location: 'replace' }).then(() => this.isLeaving.set(false));
  }
}
