import type { User } from '../src/app/identity/user';
import type { EmergencyContact } from '../src/app/identity/user';
import type { Subscription, Team } from '../src/app/team/team';

export interface Person extends User {
  id: number;
  name: string;
  email: string;
  password: string | null;
  emergency_contacts: EmergencyContact[];
  subscriptions: Subscription[];
}

/** All that the service holds of one team. Each subject adds its own fields, in its `area.ts`. */
export interface TeamFile {
  team: Team;
}

/**
 * Everything the service holds, in memory: a restart brings the example club back. Each subject adds its own fields,
 * in its `area.ts`.
 */
export interface Club {
  people: Person[];
  teams: TeamFile[];
  nextId(): number;
  /** What all subjects hold of a team that has just been made. */
  emptyFile(team: Team): TeamFile;
}
