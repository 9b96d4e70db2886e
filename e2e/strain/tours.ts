import type { Running } from '../../local/server';
import { Role, Screen, screensOf } from '../screens';
import { insides } from './insides';

/** A screen, or something that is opened on it. */
export interface Stop extends Screen {
  name: string;
  shows?: string;
}

export interface Tour {
  role: Role;
  width: number;
  /** The beginning of every address. */
  root: string;
  /** If given, the tour visits only these states. All others look the same as on another tour. */
  only?: RegExp;
}

export const narrowTours: Record<string, Tour> = {
  'a manager': { role: 'manager', width: 390, root: '' },
  'a player': { role: 'player', width: 390, root: '' },
  'a visitor': { role: 'visitor', width: 390, root: '' },
  'the phone app': {
    role: 'manager',
    width: 390,
    root: '/phone/index.html#',
    only: /^(user\.home|team\.payments|league\.uploadSchedule)$/,
  },
};

export const wideTours: Record<string, Tour> = {
  'a manager at 1280 px': { role: 'manager', width: 1280, root: '' },
  'a player at 1280 px': { role: 'player', width: 1280, root: '', only: /Library|Playlist|discovery/ },
};

export function stopsOf(tour: Tour, running: Running): Stop[] {
  const { role, root, only = /./ } = tour;
  return Object.values(screensOf(running))
    .flat()
    .filter(({ state, roles }) => roles.includes(role) && only.test(state))
    .map((screen) => ({ ...screen, name: screen.state, address: root + screen.address }))
    .flatMap((screen) => [screen, ...insidesOf(screen, tour)]);
}

const insidesOf = (screen: Screen, { role, width }: Tour): Stop[] =>
  insides
    .filter((inside) => inside.on === screen.state && inside.role === role && inside.isWide === width > 600)
    .map(({ on, shows, steps }) => ({
      ...screen,
      name: `${on} with ${shows}`,
      shows,
      steps: [...screen.steps, ...steps],
    }));
