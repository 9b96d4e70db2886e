import { Injectable, Signal, computed, inject, signal } from '@angular/core';
import { Observable, finalize, tap } from 'rxjs';
import { ApplicationEvents } from '../../core/events/application-events';
import { Failure } from '../../core/failures/failure';
import { Progress, readList } from '../../core/loading/read';
import { ToastService } from '../../core/toasts/toast-service';
import { TeamFeature } from '../team';
import { TeamRepository } from '../team-repository';
import { TeamStore } from '../team-store';

/** A list of features that the team may switch, each on or off as the team has it. */
export interface OfferedFeatures extends Progress {
  /** Undefined until both the list and the team's own features are loaded. */
  readonly features: Signal<TeamFeature[] | undefined>;
  readonly isKnown: Signal<boolean>;
}

/** The switches of a team's features. A feature that is on two lists has one switch. */
@Injectable()
export class FeatureSwitches {
  private readonly store = inject(TeamStore);
  private readonly repository = inject(TeamRepository);
  private readonly events = inject(ApplicationEvents);
  private readonly toasts = inject(ToastService);
  /** The new positions of the switches that are being saved. */
  private readonly moving = signal<ReadonlyMap<string, boolean>>(new Map());

  readonly available = this.offered(this.repository.availableFeatures(this.store.token));
  /** The features that belong to the settings of the team's events. */
  readonly forEvents = this.offered(this.repository.eventDefaultFeatures(this.store.token));

  isMoving(name: string): boolean {
    return this.moving().has(name);
  }

  isOn({ name, value }: TeamFeature): boolean {
    return this.moving().get(name) ?? value;
  }

  /** If the service refuses, the switch goes back by itself, as the team's features haven't changed. */
  switch(feature: TeamFeature, value: boolean): void {
    const sent = { ...feature, value };
    this.moving.update((moving) => new Map(moving).set(feature.name, value));
    this.repository
      .saveFeature(this.store.token, sent)
      .pipe(
        tap((stored) => this.takeOver({ ...sent, ...stored })),
        this.store.awaited(),
        finalize(() => this.moving.update((moving) => without(moving, feature.name))),
      )
      .subscribe({
        error: (failure: Failure) => {
          this.toasts.failure(feature.display_name ?? feature.name, 'switched', failure);
          if (failure.kind === 'unclear') this.store.features.reload();
        },
      });
  }

  private takeOver(stored: TeamFeature): void {
    this.toasts.toast('You have successfully updated your team!');
    this.events.announce('qz.feature.toggled', { team: this.store.token, feature: stored });
    // The team's record holds these settings too, under other names.
    if (this.forEvents.features()?.some(({ name }) => name === stored.name)) this.store.refreshTeam();
  }

  private offered(offer: Observable<TeamFeature[]>): OfferedFeatures {
    const offered = readList(() => offer);
    const own = this.store.features;
    const isKnown = computed(() => offered.isKnown() && own.isKnown());
    return {
      features: computed(() => (isKnown() ? offered.value().map((one) => asOnTeam(one, own.value())) : undefined)),
      isKnown,
      isLoading: computed(() => offered.isLoading() || own.isLoading()),
      failure: computed(() => offered.failure() ?? own.failure()),
      reload: () => {
        if (offered.failure()) offered.reload();
        if (own.failure()) own.reload();
      },
    };
  }
}

/** Joins the feature's description from the list with the team's own value. */
function asOnTeam(offered: TeamFeature, own: TeamFeature[] = []): TeamFeature {
  const { display_name, description, faq_link } = offered;
  const feature = own.find(({ name }) => name === offered.name) ?? { ...offered, value: false };
  return { ...feature, display_name, description, faq_link };
}

function without<K, V>(map: ReadonlyMap<K, V>, key: K): ReadonlyMap<K, V> {
  return new Map([...map].filter(([other]) => other !== key));
}
