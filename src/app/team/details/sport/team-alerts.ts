import { Injectable, computed, inject, linkedSignal } from '@angular/core';
import { Observable, catchError, forkJoin, map, of, shareReplay, tap } from 'rxjs';
import { read } from '../../../core/loading/read';
import { Server } from '../../../core/requests/server';
import { TrainoraActivity } from '../../../core/sports/trainora-activity';
import { Subscription } from '../../team';
import { TeamRecords } from '../../team-records';
import { TeamRepository } from '../../team-repository';
import { TeamSport } from './team-sport';
import { subscriptionsFor } from './team-subscriptions';

/** By division. An alert that was never switched is off. */
type Switches = Record<number, true | null>;

const switchesOf = (list: Subscription[]): Switches =>
  Object.fromEntries(list.map(({ trainora_division: { id }, is_subscribed }) => [id, is_subscribed || null]));

/** Which of the training library's alerts a team gets; the list follows its sport and youth level. */
@Injectable()
export class TeamAlerts {
  private readonly repository = inject(TeamRepository);
  private readonly server = inject(Server);
  private readonly sport = inject(TeamSport);
  private readonly token = inject(TeamRecords).team().token;

  readonly isNewTeam = !this.token;
  /** Shared by the screen and by a save that goes on after the screen is gone. */
  private readonly storedList = (this.token ? this.repository.getSubscriptionsForTeam(this.token) : of([])).pipe(
    shareReplay({ bufferSize: 1, refCount: true }),
  );
  readonly stored = read({ stream: () => this.storedList });
  private readonly opened = linkedSignal(() => switchesOf(this.stored.value() ?? []));

  /** While a sport is being typed, or isn't in the library, the switches stay as they are. */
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

  /** Emits the list to store, once it is loaded; undefined if it could not be loaded. */
  toStore(): Observable<Subscription[] | undefined> {
    if (!this.stored.isLoading() && !this.sport.library.isLoading()) return of(this.subscriptions());
    const orNothing = <T>(load: Observable<T>) => load.pipe(catchError(() => of(undefined)));
    const list = forkJoin([orNothing(this.storedList), orNothing(this.sport.activities)]).pipe(
      map(([stored, library]) => stored && this.fitted(this.switches() ?? stored, library)),
      shareReplay(1),
    );
    list.subscribe();
    return list;
  }

  /** Saves a list from `toStore`. What others have switched meanwhile is kept. */
  save(token: string, list: Subscription[]): Observable<void> {
    if (this.isNewTeam) return this.repository.updateSubscriptionsForTeam(token, list);
    const edited = switchesOf(list);
    const newest = this.repository.getSubscriptionsForTeam(token).pipe(map(switchesOf));
    const send = (switches: Switches) => {
      const merged = list.map((one) => ({ ...one, is_subscribed: Boolean(switches[one.trainora_division.id]) }));
      return this.repository.updateSubscriptionsForTeam(token, merged);
    };
    return this.server
      .mergeAndSave(`alerts ${token}`, { opened: this.opened(), edited }, newest, send)
      .pipe(tap(() => this.opened.set(edited)));
  }

  switch(changed: Subscription, is_subscribed: boolean): void {
    this.switches.update((all) => all?.map((one) => (one === changed ? { ...one, is_subscribed } : one)));
  }

  private fitted(switches: Subscription[], library: TrainoraActivity[] | undefined): Subscription[] {
    if (!library) return switches;
    const { activity, division } = this.sport.chosenIn(library);
    return activity ? subscriptionsFor(activity, division, switches, this.isNewTeam) : [];
  }
}
