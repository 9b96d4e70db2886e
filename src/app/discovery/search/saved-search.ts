/*
 * Reads, saves, runs and deletes the one saved search of a person, and keeps the latest known
 * state in stored. Saving takes the area and filters from TeamSearch and puts the answer into
 * stored. Running goes the other way: it looks up the city at the stored point, fills the search
 * form and moves the search there. Failures of reading and of the lookup become empty results,
 * while a failed deletion restores what was there.
 */
import { DestroyRef, Injectable, computed, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EMPTY, Observable, catchError, concatMap, of, takeUntil, tap } from 'rxjs';
import * as AnalyticsEvents from '../../core/analytics/analytics-events';
import { read } from '../../core/loading/read';
import { LocationService } from '../../core/places/location-service';
import { City } from '../../core/places/place';
import { task } from '../../core/tasks/task';
import { ToastService } from '../../core/toasts/toast-service';
import { CurrentUser } from '../../identity/current-user';
import { DiscoverySavedSearch, DiscoverySavedSearchRepository } from './saved-search-repository';
import { TeamSearch, distances } from './team-search';

/**
 * One shared object, because delete recognises its own change by identity; another {} in its place
 * would not compare equal.
 */
const NONE: DiscoverySavedSearch = {};

/** A signed-in person's saved search. The service tells them of new teams that match it. */
@Injectable()
export class SavedSearch {
  private readonly search = inject(TeamSearch);
  private readonly repository = inject(DiscoverySavedSearchRepository);
  private readonly locations = inject(LocationService);
  private readonly toasts = inject(ToastService);
  private readonly user = inject(CurrentUser);
  private readonly page = inject(DestroyRef);

  /**
   * Depends on the user's id, so a change of person reads again.
   */
  private readonly stored = read({
    params: () => this.user.user().id,
    // The service may also say "none" by a refusal.
    stream: () => this.repository.get().pipe(catchError(() => of(NONE))),
    defaultValue: NONE,
  });
  /** The page has no field for the age group, but keeps that of a saved search when it is saved again. */
  private ageGroup: string | undefined;

  /**
   * Tests the type and not the truth of lat, since 0 is a real latitude.
   */
  readonly exists = computed(() => typeof this.stored.value().lat === 'number');
  readonly saving = task('Your search', 'saved', () => this.save(), {
    done: (saved) => this.stored.update(() => saved),
  });
  /**
   * Only the first city found is used. An empty list makes place undefined, which execute answers
   * with a message.
   */
  readonly running = task('Your saved search', 'run', () => this.findPlace(this.stored.value()), {
    done: ([place]) => this.execute(place),
  });

  /** The search disappears at once, and comes back if the service refuses. */
  delete(): void {
    const deleted = this.stored.value();
    this.stored.update(() => NONE);
    this.repository.delete().subscribe({
      error: () => {
        // Restores only if nothing has replaced NONE meanwhile; a search saved during the deletion
        // stays.
        this.stored.update((now) => (now === NONE ? deleted : now));
        this.toasts.toast('Your saved search could not be deleted. Please try again.');
      },
    });
  }

  private save(): Observable<DiscoverySavedSearch> {
    const area = this.search.area();
    // Without an area there is nothing to save, and the stream ends without a value.
    if (!area) return EMPTY;
    const { point, distance, unit } = area;
    const sent = { ...point, ...this.search.filters(), distance, distance_unit: unit, age_group: this.ageGroup };
    // Nothing is read until concatMap subscribes after the save. If the reading fails, what was
    // sent stands in for it, with name copied to team_name because execute looks there.
    const readBack = this.repository.get().pipe(
      tap(() => this.search.track(AnalyticsEvents.savedSearch)),
      catchError(() => of({ ...sent, team_name: sent.name })),
    );
    return this.repository.save(sent).pipe(
      tap(() => this.toasts.toast('Your search has been saved.')),
      concatMap(() => readBack),
    );
  }

  /**
   * A failed lookup becomes an empty list. Picking a city by hand or leaving the page ends the
   * lookup, so that a late answer can't override the person's choice.
   */
  private findPlace({ lat = 0, lng = 0 }: DiscoverySavedSearch): Observable<City[]> {
    return this.locations.getLatlngDetails(lat, lng, true).pipe(
      catchError(() => of([])),
      takeUntil(this.search.cityPicked),
      takeUntilDestroyed(this.page),
    );
  }

  private execute(place: City | undefined): void {
    // The search may have been deleted while its place was looked up.
    if (!this.exists()) return;
    if (!place) return this.toasts.toast('The place of your saved search could not be found.');
    const { activity, gender, ability, team_name, distance, distance_unit, age_group } = this.stored.value();
    // Kept for the next save, as the form can't hold it.
    this.ageGroup = age_group;
    // Absent and null values both fall back, so filters of an earlier search don't survive. The
    // distance becomes text like the form's other distances: 1000 turns into "1000".
    this.search.form.patchValue({
      activity: activity ?? '',
      gender: gender ?? '',
      ability: ability ?? '',
      name: team_name ?? '',
      distance: String(distance ?? distances[0]),
      unit: distance_unit ?? 'km',
    });
    this.search.moveTo(place);
    this.search.track(AnalyticsEvents.runSavedSearch);
  }
}
