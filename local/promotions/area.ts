/*
 * Bundles the contest and the survey into one area: their starting data, routes, example person,
 * settings and link. The module declaration adds the matching fields to Club, so its types and
 * clubData have to change together.
 */
import type { ContestEntry } from '../../src/app/promotions/contest/contest-entry';
import { Area } from '../area';
import { contestRoutes } from './contest';
import { SURVEY_PAGE, addRespondent, surveyPages, surveyRoutes } from './survey';

declare module '../club' {
  interface Club {
    survey: { id: number; is_embeddable: boolean };
    /** Each person's latest entry on each platform, by their id. */
    contestEntries: Map<number, ContestEntry[]>;
  }
}

export const promotionsArea: Area = {
  // Each call makes a new Map, so clubs don't share entries.
  clubData: () => ({ survey: { id: 1, is_embeddable: true }, contestEntries: new Map() }),
  routes: [contestRoutes, surveyPages, surveyRoutes],
  examples: [addRespondent],
  settings: (address) => ({ surveyFormsURL: address }),
  links: { [SURVEY_PAGE]: 'The survey, which can open inside the application or outside' },
};
