/*
 * Turns the parameters of a transition into the list that the panel offers, and reads its items.
 * AttachList shows them, and AttachDetails uses the kind and state to find its item and the way
 * back.
 */
import { Injectable, inject } from '@angular/core';
import { RawParams, StateService, Transition } from '@uirouter/angular';
import { Observable } from 'rxjs';
import { readList } from '../../../core/loading/read';
import { onStepBack } from '../../../core/navigation/back-steps';
import { ItemKind, LibraryItem } from '../../library-item';
import { TrainoraMediaCategories, filterName } from '../../media/media-categories';
import { planWords } from '../../plans/plan-words';
import { TrainoraLibraryRepository } from '../../trainora-library-repository';

interface OfferedList {
  kind: ItemKind;
  state: string;
  heading: string;
  /**
   * Gets the repository as an argument, because the functions below build lists outside the class
   * and can't inject it.
   */
  request(library: TrainoraLibraryRepository): Observable<LibraryItem[]>;
}

/** The list that was picked in the panel. It is kept while one of its items is open. */
@Injectable()
export class Offer {
  private readonly library = inject(TrainoraLibraryRepository);
  private readonly params = inject(Transition).params();

  /**
   * A division decides for plans, even if a category is given too.
   */
  readonly list = this.params['trainoraDivision'] ? plans(this.params) : media(this.params);
  /**
   * The read goes through whichever list was chosen above, so it needs no case of its own.
   */
  readonly items = readList(() => this.list.request(this.library));

  constructor() {
    const states = inject(StateService);
    onStepBack(() => states.go('attachTrainoraContent'));
  }
}

/**
 * A category that the map lacks leaves the heading's first part empty, and the dash stays.
 */
const media = ({ trainoraActivity: sport, category, filter }: RawParams): OfferedList => ({
  kind: 'mediaItem',
  state: 'attachTrainoraContent.media',
  heading: `${TrainoraMediaCategories.get(category) ?? ''} - ${filterName(filter)}`,
  request: (library) => library.getMediaForActivity(sport.short_name, category, filter),
});

const plans = ({ trainoraActivity: sport, trainoraDivision: division }: RawParams): OfferedList => ({
  kind: 'practicePlan',
  state: 'attachTrainoraContent.practicePlans',
  heading: `${planWords(sport.short_name).plans} - ${division.name ?? ''}`,
  request: (library) => library.getPracticePlansForActivityAndDivision(sport.short_name, division.short_name),
});
