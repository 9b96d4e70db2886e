import { Injectable, computed, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { EMPTY, catchError, distinctUntilChanged, map, merge, shareReplay, skip, startWith, tap } from 'rxjs';
import { readList } from '../../../core/loading/read';
import { ActivityService } from '../../../core/sports/activity-service';
import {
  TrainoraActivity,
  findTrainoraActivityFromString,
  findTrainoraDivisionFromLegacyYouthAgeGroup,
  inOrder,
} from '../../../core/sports/trainora-activity';
import { TrainoraActivityRepository } from '../../../core/sports/trainora-activity-repository';
import { youthAgeGroups } from '../choices';
import { TEAM_FORM } from '../team-form';

/** A team's sport, which can be any text. If the training library knows it, its divisions are the youth levels. */
@Injectable()
export class TeamSport {
  private readonly sports = inject(ActivityService);
  private readonly repository = inject(TrainoraActivityRepository);
  private readonly group = inject(TEAM_FORM).controls.profile;
  private readonly profile = toSignal(this.group.valueChanges.pipe(map(() => this.group.getRawValue())), {
    initialValue: this.group.getRawValue(),
  });

  /** Shared by the screen and by a save that goes on after the screen is gone. */
  readonly activities = this.repository.getActivities().pipe(
    tap((library) => this.translateLevel(library)),
    shareReplay({ bufferSize: 1, refCount: true }),
  );
  readonly library = readList(() => this.activities);
  readonly activity = computed(() => findTrainoraActivityFromString(this.library.value(), this.profile().activity));
  readonly division = computed(() => divisionOf(this.activity(), this.profile().youth_age_group));

  readonly isOtherActivity = computed(() => {
    const { activity } = this.profile();
    return Boolean(activity) && !this.sports.isExactMatch(activity);
  });

  readonly youthLevels = computed(() => {
    const activity = this.activity();
    if (!activity) return this.library.isKnown() ? youthAgeGroups : [];
    return inOrder(activity.trainora_divisions)
      .filter((division) => division.is_youth_division)
      .map(({ id, name }) => ({ value: id, name }));
  });

  readonly findActivity = (text: string) => this.sports.getActivityMatches(text);

  constructor() {
    // Loads the sports early. A failure doesn't matter: typing loads them again.
    this.findActivity('')
      .pipe(
        takeUntilDestroyed(),
        catchError(() => EMPTY),
      )
      .subscribe();
    const { activity, age_group, youth_age_group } = this.group.controls;
    merge(changesOf(activity), changesOf(age_group))
      .pipe(takeUntilDestroyed())
      .subscribe(() => youth_age_group.setValue(null));
    activity.valueChanges.pipe(startWith(activity.value), takeUntilDestroyed()).subscribe((text) => {
      if (text) age_group.enable({ emitEvent: false });
      else age_group.disable({ emitEvent: false });
    });
  }

  /** The library's records for what the form says. Unlike the signals, this still works when the screen is gone. */
  chosenIn(library: TrainoraActivity[]) {
    const profile = this.group.getRawValue();
    const activity = findTrainoraActivityFromString(library, profile.activity);
    return { activity, division: divisionOf(activity, profile.youth_age_group) };
  }

  /** Older teams have their level as a text such as "U-10" or "Peewee". This replaces it by the library's division. */
  private translateLevel(library: TrainoraActivity[]): void {
    const { activity, youth_age_group } = this.group.controls;
    const known = findTrainoraActivityFromString(library, activity.value);
    if (!known) return;
    const division = findTrainoraDivisionFromLegacyYouthAgeGroup(known, youth_age_group.value);
    youth_age_group.setValue(division?.id ?? null);
  }
}

/** Emits when the value really changes, not when the same one is picked again. */
const changesOf = (field: FormControl<string>) =>
  field.valueChanges.pipe(startWith(field.value), distinctUntilChanged(), skip(1));

const divisionOf = (activity: TrainoraActivity | null | undefined, level: unknown) =>
  activity?.trainora_divisions.find(({ id }) => id === level);
