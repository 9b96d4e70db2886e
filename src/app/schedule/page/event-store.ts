import { Injectable, computed, inject, signal } from '@angular/core';
import { Transition } from '@uirouter/angular';
import { Observable, from, tap } from 'rxjs';
import { EmailAnswers } from '../../attendance/answering/email-answers';
import { AttendanceStore } from '../../attendance/attendance-store';
import { Analytics, Properties } from '../../core/analytics/analytics';
import { readList } from '../../core/loading/read';
import { TeamEvent } from '../../team/events/event';
import { eventZone, isPast } from '../../team/events/event-dates';
import { EventRepository } from '../../team/events/event-repository';
import { readActiveMembers } from '../../team/members/active-members';
import { TeamStore } from '../../team/team-store';
import { OPENED_EVENT, handedOver } from '../opened-event';
import { eventProperties, eventPropertiesV2 } from './event-properties';

/** What the parts of an event's page share. Each opening of an event makes a new one. */
@Injectable()
export class EventStore {
  private readonly arrival = inject(Transition);
  private readonly team = this.arrival.injector().get<TeamStore>(TeamStore);
  private readonly attendances = inject(AttendanceStore);
  private readonly emailAnswers = inject(EmailAnswers);
  private readonly analytics = inject(Analytics);
  private readonly repository = inject(EventRepository);
  private readonly loaded = signal<TeamEvent | undefined>(undefined);

  readonly id = Number(this.arrival.params()['eventId']);
  readonly teamToken = this.team.token;
  readonly event = computed(() => {
    const event = this.loaded();
    if (!event) throw new Error('The event was read before it was loaded');
    return event;
  });
  readonly zone = computed(() => eventZone(this.event(), this.team.team()));
  private readonly end = computed(() => this.event().end_time);
  /** Decided once, so that the page doesn't change when the event ends while someone is on it. */
  readonly isPast = computed(() => isPast(this.end()));

  /** The event from which the person came by "Next". */
  readonly previousEvent = handedOver(this.arrival, 'previousEvent');
  readonly nextEvent = handedOver(this.arrival, 'nextEvent');

  // Read while the event itself is loading; the person's own answers first, as most people come for them.
  readonly currentUserAttendances = readList(() =>
    this.emailAnswers.giveAfter(this.attendances.own(this.teamToken, this.id), () => this.about()),
  );
  readonly members = readActiveMembers(this.team);
  readonly teamAttendances = readList(() => this.attendances.ofEvent(this.teamToken, this.id));

  /** The page opens when this completes. */
  load(): Observable<TeamEvent> {
    return from(this.opening()).pipe(tap((event) => this.loaded.set(event)));
  }

  /** Others may have changed the event. If it was changed here meanwhile, what this reads may be older. */
  readAgain(): Observable<TeamEvent> {
    const before = this.event();
    const take = (newest: TeamEvent) => this.event() === before && this.loaded.set(newest);
    return this.repository.get(this.teamToken, this.id).pipe(tap(take));
  }

  /** Changes the event as the service has stored it. */
  amend(changes: Partial<TeamEvent>): void {
    this.loaded.set({ ...this.event(), ...changes });
  }

  record(name: string): void {
    this.analytics.record(name, eventProperties(this.event(), this.team.team()));
  }

  recordV2(name: string, more?: Properties): void {
    this.analytics.record(name, { ...eventPropertiesV2(this.event(), this.team.team()), ...more });
  }

  private opening(): Promise<TeamEvent> {
    return this.arrival.injector().getAsync<TeamEvent>(OPENED_EVENT);
  }

  /** What analytics are told of the event, which may still be loading. */
  private about(): Promise<Properties> {
    return this.opening().then(
      (event) => eventProperties(event, this.team.team()),
      () => ({ 'team token': this.teamToken, 'event id': this.id }),
    );
  }
}
