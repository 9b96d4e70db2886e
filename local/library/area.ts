/*
 * Joins the training library to the rest of the program: the data it adds to clubs and teams, its
 * routes, its example filler and its setting. The declarations widen `Club` and `TeamFile`, and
 * the two data functions supply the starting values for those same fields, so both have to change
 * together.
 */
import { Area } from '../area';
import { Drill, Plan } from './catalogue';
import { eventContentRoutes } from './event-content';
import { addAttachments } from './example/attachments';
import { exampleDrills, examplePlans } from './example/plans';
import { libraryFiles } from './files';
import { libraryRoutes } from './library';
import { ownChoiceRoutes } from './own-choices';
import { TWEETS, sharingPages } from './sharing';

declare module '../club' {
  interface Club {
    drills: Drill[];
    plans: Plan[];
    /** Each is a person's id and an item's, with a space between them. */
    likes: Set<string>;
    completedPlans: Set<string>;
  }

  /** What is attached to events, by their ids. */
  interface TeamFile {
    eventDrills: Map<number, Drill[]>;
    eventPlans: Map<number, Plan[]>;
  }
}

export const libraryArea: Area = {
  // The arrays are copied, so adding a drill to a club leaves the example list alone. The drills
  // and plans in them are still shared objects.
  clubData: () => ({
    drills: [...exampleDrills],
    plans: [...examplePlans],
    likes: new Set(),
    completedPlans: new Set(),
  }),
  teamData: () => ({ eventDrills: new Map(), eventPlans: new Map() }),
  routes: [eventContentRoutes, libraryFiles, libraryRoutes, ownChoiceRoutes, sharingPages],
  examples: [addAttachments],
  settings: (address) => ({ twitterURL: address + TWEETS }),
};
