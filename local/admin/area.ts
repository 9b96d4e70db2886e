import type { Mailing } from '../../src/app/admin/mailer/mailing';
import type { Suspect } from '../../src/app/admin/spam/suspects';
import { Area } from '../area';
import { addAdministration } from './example';
import { massMailer } from './mass-mailer';
import { samplePage } from './sample-page';
import { builtFiles } from './site';
import { spamReview } from './spam-review';

declare module '../club' {
  interface Club {
    suspects: Record<'teams' | 'events', Suspect[]>;
    /** The organizations from whose sites teams were taken over, with those teams' tokens. */
    teamSources: { id: number; name: string; teams: string[] }[];
    /** Newest first. */
    mailings: Mailing[];
    /** The exports' contents by their addresses. */
    exports: Map<string, string>;
    /** The names of the sample page's switches that are on, by widget. */
    switchedOn: Map<string, string[]>;
  }
}

export const adminArea: Area = {
  clubData: () => ({
    suspects: { teams: [], events: [] },
    teamSources: [],
    mailings: [],
    exports: new Map(),
    switchedOn: new Map(),
  }),
  routes: [builtFiles, massMailer, samplePage, spamReview],
  examples: [addAdministration],
  links: {
    '/local/admin/spam': 'Administration: spam review',
    '/local/admin/mailer': 'Administration: mass mailer',
    '/local/admin/scripts': "Administration: the pages' shared scripts",
  },
};
