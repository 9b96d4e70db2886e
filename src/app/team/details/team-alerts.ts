import { Injectable, computed, inject, linkedSignal } from '@angular/core';
import { rxResource, toObservable } from '@angular/core/rxjs-interop';
import { Observable, first, map, of, shareReplay } from 'rxjs';
import { Subscription } from '../team';
import { TeamRepository } from '../team-repository';
import { TeamRecords } from '../team-records';
import { TeamSport } from './team-sport';
import { subscriptionsFor } from './team-subscriptions';

/** Which of the training library's alerts a team gets; the list follows its sport and youth level. */
@Injectable()
export class TeamAlerts {
  private readonly repository = inject(TeamRepository);
  private readonly sport = inject(TeamSport);
  private readonly token = inject(TeamRecords).team().token;

  readonly isNewTeam = !this.token;
  readonly stored = rxResource({
    stream: () => (this.token ? this.repository.getSubscriptionsForTeam(this.token) : of([])),
  });

  readonly subscriptions = linkedSignal({
    source: () => ({
      stored: this.stored.hasValue() ? this.stored.value() : undefined,
      isLibraryKnown: this.sport.library.hasValue(),
      activity: this.sport.activity(),
      division: this.sport.division(),
    }),
    computation: ({ stored, isLibraryKnown, activity, division }, previous): Subscription[] | undefined => {
      const current = previous && previous.source.stored === stored ? previous.value : stored;
      if (!current || !isLibraryKnown) return current;
      return activity ? subscriptionsFor(activity, division, current, this.isNewTeam) : [];
    },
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
    this.subscriptions.update((all) => all?.map((one) => (one === changed ? { ...one, is_subscribed } : one)));
  }
}
