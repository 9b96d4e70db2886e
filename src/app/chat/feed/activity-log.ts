/*
 * Merges recorded activities and chat messages into one feed sorted by time, and sends new
 * messages. `FeedActivities` and `FeedVivevs` each offer their rows as a signal, which the
 * component joins, filters and sorts. Failures of reading and of sending end up in the same error
 * signal, so the latest one replaces the one before. Sending and trying again clear it first. A
 * refresh of the activities or a change of filter also drops the old messages that were kept only
 * for someone reading them.
 */
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  WritableSignal,
  computed,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { FormControl } from '@angular/forms';
import on from 'icons/check.svg';
import activity from 'icons/history.svg';
import { Failure, refusal } from '../../core/failures/failure';
import { Icon } from '../../core/icons/icon';
import { LoadFailed } from '../../core/loading/load-failed';
import { Loading } from '../../core/loading/loading';
import { FailureList } from '../../core/telling/failure-list';
import { Telling } from '../../core/telling/telling';
import { TeamStore } from '../../team/team-store';
import { ChatPeople } from '../chat-people';
import { SEND_FAILURE } from '../firebase-chat-service';
import { ChatRow } from '../messages/chat-row';
import { FirebaseChatMessage } from '../messages/firebase-chat-message';
import { MessageInput } from '../messages/message-input';
import { putBack } from '../messages/put-back';
import { VivevRow } from '../messages/vivev-row';
import { ActivityLogComment } from './activity-log-comment';
import { ActivityLogEntry } from './activity-log-entry';
import { FeedActivities } from './feed-activities';
import { sortByCreatedAt } from './feed-item';
import { FeedVivevs } from './feed-vivevs';

/** The team's newest messages. For managers they stand among all else that has happened in the team. */
@Component({
  selector: 'qz-activity-log',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ActivityLogComment,
    ActivityLogEntry,
    ChatRow,
    FailureList,
    FirebaseChatMessage,
    Icon,
    LoadFailed,
    Loading,
    MessageInput,
    VivevRow,
  ],
  providers: [ChatPeople],
  host: { class: 'card flush not-printed', role: 'region', 'aria-label': 'Activity' },
  template: `
    <header>
      <h2 class="with-icon"><mat-icon [svg]="icons.activity" />Activity</h2>
      <qz-failure-list [failure]="activityErrors()" withStatus />
      @if (activities.hasFailed()) {
        <qz-load-failed what="The activity" (again)="tryAgain()" />
      }
      @if (isManager()) {
        <div class="row">
          <small class="hint">Click to filter by event type.</small>
          @for (filter of filters; track filter.name) {
            <button type="button" [attr.aria-pressed]="filter.isOn()" (click)="toggle(filter.isOn)">
              @if (filter.isOn()) {
                <mat-icon [svg]="icons.on" />
              }
              {{ filter.name }}
            </button>
          }
        </div>
      }
    </header>
    <div #list class="list" role="log" tabindex="0" aria-label="Latest activity">
      <div>
        @for (item of activityFeed(); track item.key) {
          <div [attr.aria-live]="item.time > opened ? null : 'off'">
            @if (item.entry; as entry) {
              <qz-activity-log-entry [entry]="entry" [time]="item.time" />
            }
            @if (item.comment; as comment) {
              <qz-activity-log-comment [comment]="comment" [time]="item.time" />
            }
            @if (item.vivev; as vivev) {
              <qz-vivev-row [vivev]="vivev" [time]="item.time" />
            }
          </div>
        }
        @if (vivevVisible()) {
          @for (text of vivevs.waiting(); track $index) {
            <qz-chat-row class="ng-dirty" heading="Not sent yet">
              <div qzFirebaseChatMessage [content]="text"></div>
            </qz-chat-row>
          }
          <qz-loading
            [of]="vivevs.messages"
            what="The messages"
            [isEmpty]="activityFeed().length === 0 && !vivevs.isShutOut()"
            >No messages yet.</qz-loading
          >
        }
      </div>
    </div>
    @if (vivevVisible() && !vivevs.isShutOut()) {
      <qz-message-input [control]="newMessage" (send)="send()" />
    }
  `,
  styleUrl: './activity-log.scss',
})
export class ActivityLog {
  /** If given, the feed shows this event's activity and not the whole team's. */
  readonly eventId = input<number>();

  private readonly telling = inject(Telling);
  private readonly list = viewChild.required<ElementRef<HTMLElement>>('list');

  protected readonly icons = { activity, on };
  /** Screen readers read out only what is newer than this. Otherwise they would read the whole feed. */
  protected readonly opened = Date.now();
  protected readonly isManager = inject(TeamStore).isManager;
  protected readonly newMessage = new FormControl('', { nonNullable: true });
  protected readonly activityErrors = signal<Failure | null>(null);
  protected readonly activitiesVisible = signal(true);
  protected readonly vivevVisible = signal(true);
  /**
   * Holds the signals themselves and not their values, so that the template can both read a filter
   * and pass it to `toggle`.
   */
  protected readonly filters = [
    { name: 'Activities', isOn: this.activitiesVisible },
    { name: 'Vivev', isOn: this.vivevVisible },
  ];

  /**
   * Both helpers call `inject` while they are built, so they have to be created here in the field
   * initialisers and not later in a method.
   */
  protected readonly vivevs = new FeedVivevs();
  /**
   * Gets the input signal and not its value, so a changed event leads to a new read.
   */
  protected readonly activities = new FeedActivities(this.eventId, {
    failed: (failure) => this.activityErrors.set(failure),
    refreshed: () => this.vivevs.keepOnlyNewest(),
  });
  /**
   * Oldest first, with rows that have no time (0) at the very top. The sort is stable, so at equal
   * times activities stand before messages. It works on a fresh array and leaves the lists of the
   * two sources untouched.
   */
  protected readonly activityFeed = computed(() =>
    [
      ...(this.activitiesVisible() ? this.activities.items() : []),
      ...(this.vivevVisible() ? this.vivevs.items() : []),
    ].sort(sortByCreatedAt),
  );

  /**
   * Besides switching the filter, this cuts the messages back to the newest: 31 shown with one
   * pushed out become 30 again.
   */
  protected toggle(filter: WritableSignal<boolean>): void {
    filter.update((isOn) => !isOn);
    this.vivevs.keepOnlyNewest();
  }

  protected tryAgain(): void {
    this.activityErrors.set(null);
    this.activities.tryAgain();
  }

  /**
   * The message goes to the team's channel even when the feed shows a single event; the event's id
   * is passed on only for analytics. Text that is blank after trimming is not sent.
   */
  protected async send(): Promise<void> {
    this.activityErrors.set(null);
    const text = this.newMessage.value.trim();
    if (!text) return;
    const eventId = this.eventId();
    this.list().nativeElement.scrollTop = 0;
    // Emptied before the wait, so that a second press doesn't send the text twice and the person
    // can go on typing.
    this.newMessage.reset();
    try {
      await this.vivevs.sendVivev(text, eventId ? { 'event id': eventId } : { 'dashboard v2': true });
    } catch {
      // The field may hold new text by now, so the refused one is put before it: "And" refused
      // while "so on" was typed gives "And so on".
      putBack(this.newMessage, text);
      const failure = refusal(SEND_FAILURE);
      this.activityErrors.set(failure);
      this.telling.tell(failure, SEND_FAILURE);
    }
  }
}
