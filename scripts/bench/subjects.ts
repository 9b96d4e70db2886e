import { adding } from './adding';
import { chat } from './chat';
import { discovery } from './discovery';
import { eventPage } from './event-page';
import { firstLoad } from './first-load';
import { home } from './home';
import { imports } from './import';
import { library } from './library';
import { Measurement } from './measurement';
import { payments } from './payments';
import { roster } from './roster';
import { stats } from './stats';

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
