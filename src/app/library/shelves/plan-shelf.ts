/*
 * Supplies the shelf with the plans of one activity, divided by division. A single read of the
 * sport yields both the choices and the names of the divisions, while the plans and the saved
 * default come from their own repositories. Picks and first answers are recorded as different
 * events.
 */
import { Injectable, computed, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { Analytics } from '../../core/analytics/analytics';
import { trainoraSetDefaultDivision, trainoraUserChangedDivision } from '../../core/analytics/analytics-events';
import { read } from '../../core/loading/read';
import { visitStore } from '../../core/navigation/visit-store';
import { divisionsWithPlans } from '../../core/sports/trainora-activity';
import { TrainoraActivityRepository } from '../../core/sports/trainora-activity-repository';
import { TrainoraPracticePlan } from '../library-item';
import { TrainoraLibraryRepository } from '../trainora-library-repository';
import { UserTrainoraRepository } from '../user-trainora-repository';
import { Shelf } from './shelf';

@Injectable()
export class PlanShelf extends Shelf {
  private readonly library = inject(TrainoraLibraryRepository);
  private readonly sports = inject(TrainoraActivityRepository);
  private readonly analytics = inject(Analytics);
  private readonly sport = read({ stream: () => this.sports.getActivityByShortName(this.activity) });
  /**
   * Empty until the sport has been read. A division with the short name 'atom' and the name 'Atom'
   * becomes the key 'atom' with the name 'Atom'.
   */
  private readonly divisions = computed(() => {
    const sport = this.sport.value();
    return sport ? divisionsWithPlans(sport).map(({ short_name, name }) => ({ key: short_name, name })) : [];
  });

  readonly kind = 'practicePlan';
  readonly param = 'division';
  readonly listState = 'practicePlanLibrary.practicePlans';
  readonly texts = { what: 'The plans', picker: 'Open Division Filter', question: 'What level are you interested in?' };
  /**
   * Takes over the rest of the sport's read and replaces its value, so waiting for the choices
   * means waiting for the sport. It must stay below the two fields it uses.
   */
  readonly sections = { ...this.sport, value: this.divisions };
  protected readonly defaultRecord = inject(UserTrainoraRepository).defaultDivision(this.activity);

  /**
   * Searches the sport's own divisions rather than the choices, so a division without plans still
   * has a name.
   */
  nameOf(division: string): string | null | undefined {
    return this.sport.value()?.trainora_divisions.find(({ short_name }) => short_name === division)?.name;
  }

  override trackPick(division: string): void {
    this.analytics.record(trainoraUserChangedDivision, { division, activity: this.activity });
  }

  /**
   * Called for an answer in the dialog, whereas trackPick is called for a choice in the menu.
   */
  override trackAnswer(division: string): void {
    this.analytics.record(trainoraSetDefaultDivision, { division, activity: this.activity });
  }

  protected itemsOf(division: string): Observable<TrainoraPracticePlan[]> {
    return this.library.getPracticePlansForActivityAndDivision(this.activity, division);
  }
}

export const planShelf = { ...visitStore(PlanShelf), token: Shelf };
