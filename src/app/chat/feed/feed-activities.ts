/*
 * Reads three lists of recorded activities and turns them into feed rows. Each list has one
 * request for the whole team and another for a single event, and the event's id decides which is
 * made. When one of the listed application events is announced, only the first list is read again
 * and the listener is told. Failures also go to the listener, while the rows of the other lists
 * stay.
 */
import { computed, inject } from '@angular/core';
import { Observable, map, tap } from 'rxjs';
import { listenTo } from '../../core/events/application-events';
import { Failure } from '../../core/failures/failure';
import { Read, read } from '../../core/loading/read';
import { EventComment } from '../../team/events/event-details';
import { EventService } from '../../team/events/event-service';
import { TeamStore } from '../../team/team-store';
import { ActivityLogEntry, ActivityLogRepository } from '../activity-log-repository';
import { FeedItem } from './feed-item';

type Activity = ActivityLogEntry | EventComment;

/** After these events, the service has recorded something new. */
const RECORDED = [
  'qz.attendance.inviteSent',
  'qz.attendance.positionAssigned',
  'qz.attendance.teamRefreshmentsAndGear.assigned',
  'qz.attendance.teamRefreshmentsAndGear.unassigned',
  'qz.attendance.updated',
  'qz.event.invitesSent',
  'qz.event.messageSent',
  'qz.event.postEventReportSent',
  'qz.event.rsvpUpdated',
  'qz.event.scoreUpdated',
  'qz.event.starAssigned',
  'qz.event.summaryUpdated',
] as const;

/**
 * Applies only to the team's two activity logs. The change log and the lists of a single event are
 * requested without it.
 */
const LIMIT = 10;

interface Listener {
  failed(failure: Failure): void;
  refreshed(): void;
}

/** What the service has recorded of an event or of the whole team. Only managers may read it. */
export class FeedActivities {
  private readonly team = inject(TeamStore);
  private readonly teamLog = inject(ActivityLogRepository);
  private readonly events = inject(EventService);

  /** The only list that is read again after an event. */
  private readonly recent = this.source(
    (token) => this.teamLog.getRecentEventsActivityLog(token, LIMIT),
    (token, id) => this.events.getEventActivityLog(token, id),
  );
  /**
   * The position in this array becomes part of each row's key, which keeps rows of different lists
   * apart even when time and text are equal.
   */
  private readonly sources = [
    this.recent,
    this.source(
      (token) => this.teamLog.getActivityLog(token, LIMIT),
      (token, id) => this.events.getComments(token, id),
    ),
    this.source(
      (token) => this.teamLog.getChangeLog(token),
      (token, id) => this.events.getChangelogs(token, id),
    ),
  ];

  readonly items = computed(() =>
    this.sources.flatMap(({ value }, source) => value().map((one) => itemOf(one, source))),
  );
  readonly hasFailed = computed(() => this.sources.some(({ failure }) => failure()));

  constructor(
    private readonly eventId: () => number | undefined,
    private readonly listener: Listener,
  ) {
    for (const name of RECORDED) listenTo(name, () => this.updateActivityFeed());
  }

  tryAgain(): void {
    // Lists that were read without failure are left alone.
    for (const source of this.sources) if (source.failure()) source.reload();
  }

  private updateActivityFeed(): void {
    // For others the lists aren't read, and their kept messages must not be dropped because of an
    // event.
    if (!this.team.isManager()) return;
    this.recent.reload();
    this.listener.refreshed();
  }

  /**
   * Runs while the fields are initialised, so `team` has to be declared above the lists. The
   * event's id is read only inside `params`, which makes the read follow it.
   */
  private source(
    ofTeam: (token: string) => Observable<Activity[]>,
    ofEvent: (token: string, eventId: number) => Observable<Activity[]>,
  ) {
    const { token, isManager } = this.team;
    // The type is written out because `stream` refers to `source` within its own initialiser,
    // where it can't be inferred.
    const source: Read<Activity[]> = read({
      // Three cases: undefined reads nothing, null reads the whole team's list, and a number reads
      // that event's. A missing id therefore has to become null.
      params: () => (isManager() ? (this.eventId() ?? null) : undefined),
      stream: ({ params: id }) =>
        (id === null ? ofTeam(token) : ofEvent(token, id)).pipe(
          // Nothing is ever removed, so an empty answer doesn't replace what is known.
          map((activities) => (activities.length > 0 ? activities : source.value())),
          tap({ error: (failure: Failure) => this.listener.failed(failure) }),
        ),
      defaultValue: [],
    });
    return source;
  }
}

/**
 * A comment "Late" from the second list gets a key of 1, its time in milliseconds and "Late", with
 * empty places for the missing title and content.
 */
function itemOf(activity: Activity, source: number): FeedItem {
  // A missing or unreadable date parses to NaN, which would upset the sorting, so it becomes 0.
  const time = Date.parse(activity.created_at) || 0;
  const entry = 'content' in activity && activity.content ? activity : undefined;
  const comment = 'value' in activity && activity.value ? activity : undefined;
  // Without the place in the list, which changes with each new entry: screen readers would read the old ones again.
  const key = [source, time, entry?.event_title, entry?.content, comment?.value].join(' ');
  return { key, time, entry, comment };
}
