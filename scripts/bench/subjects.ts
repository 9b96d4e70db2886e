import { Measurement } from './measurement';
import { adding } from './subjects/adding';
import { chat } from './subjects/chat';
import { discovery } from './subjects/discovery';
import { eventPage } from './subjects/event-page';
import { firstLoad } from './subjects/first-load';
import { home } from './subjects/home';
import { imports } from './subjects/import';
import { library } from './subjects/library';
import { payments } from './subjects/payments';
import { roster } from './subjects/roster';
import { stats } from './subjects/stats';

/** By the names that choose them: `npm run bench -- roster`. */
export const subjects: Record<string, Measurement[]> = {
  // One a line, by name.
  adding,
  chat,
  discovery,
  'event-page': eventPage,
  'first-load': firstLoad,
  home,
  import: imports,
  library,
  payments,
  roster,
  stats,
};
