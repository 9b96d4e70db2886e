import { Injectable, computed, inject, linkedSignal } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { Observable, first, map, of, shareReplay } from 'rxjs';
import { read } from '../../core/loading/read';
import { Subscription } from '../team';
import { TeamRepository } from '../team-repository';
import { TeamRecords } from './team-records';
import { TeamSport } from './team-sport';
import { subscriptionsFor } from './team-subscriptions';

/** Which of the training library's alerts a team gets; the list follows its sport and youth level. */
@Injectable()
export class TeamAlerts {
  private readonly repository = inject(TeamRepository);
  private readonly sport = inject(TeamSport);
  private readonly token = inject(TeamRecords).team().token;

  readonly isNewTeam = !this.token;
  readonly stored = read({
    stream: () => (this.token ? this.repository.getSubscriptionsForTeam(this.token) : of([])),
  });

  /** The switches stay as they are while a sport is typed, or is one that the library doesn't know. */
  private readonly switches = linkedSignal({
    source: () => ({
      stored: this.stored.value(),
      activity: this.sport.activity(),
      division: this.sport.division(),
    }),
    computation: ({ stored, activity, division }, previous): Subscription[] | undefined => {
      const current = previous && previous.source.stored === stored ? previous.value : stored;
      return current && activity ? subscriptionsFor(activity, division, current, this.isNewTeam) : current;
    },
  });

  readonly subscriptions = computed(() => {
    const isOutsideLibrary = this.sport.library.isKnown() && !this.sport.activity();
    return this.switches() && isOutsideLibrary ? [] : this.switches();
  });

  private readonly isSettled = toObservable(
    computed(() => !this.stored.isLoading() && !this.sport.library.isLoading()),
  );

  /** The list to store; nothing where the stored one could not be loaded. Waits for a running load. */
  toStore(): Observable<Subscription[] | undefined> {
    const list = this.isSettled.pipe(
      first(Boolean, true),
      map(() => this.subscriptions()),
      shareReplay(1),
    );
    list.subscribe();
    return list;
  }

  switch(changed: Subscription, is_subscribed: boolean): void {
    this.switches.update((all) => all?.map((one) => (one === changed ? { ...one, is_subscribed } : one)));
  }
}
