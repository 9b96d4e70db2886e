import type { Attendance } from '../src/app/attendance/attendance';
import type { PendingMembership } from '../src/app/discovery/team-application-repository';
import type { Duty } from '../src/app/duties/duty-repository';
import type { DeviceToken } from '../src/app/identity/user-profile-service';
import type { User } from '../src/app/identity/user';
import type { League } from '../src/app/leagues/league';
import type { MembershipInvoice } from '../src/app/payments/membership-invoice';
import type { PaymentTransaction } from '../src/app/payments/payment-transaction';
import type { EmergencyContact, Membership } from '../src/app/roster/membership';
import type { TeamEvent } from '../src/app/schedule/event';
import type { SentTeamEmail } from '../src/app/team/email/team-email-repository';
import type {
  EventDefaults,
  Position,
  Season,
  Subscription,
  Team,
  TeamFeature,
  TeamProfile,
} from '../src/app/team/team';
import type { DutySettings } from './duties';
import type { EventFile } from './schedule/event-file';
import type { TeamStatistics } from './stats';

export interface Person extends User {
  id: number;
  name: string;
  email: string;
  password: string | null;
  emergency_contacts: EmergencyContact[];
  subscriptions: Subscription[];
}

/** All that the service holds of one team. */
export interface TeamFile {
  team: Team;
  profile: TeamProfile;
  features: TeamFeature[];
  eventDefaults: EventDefaults;
  subscriptions: Subscription[];
  positions: Position[];
  seasons: Season[];
  members: Membership[];
  events: TeamEvent[];
  duties: Duty[];
  dutySettings: Map<number, DutySettings>;
  stats: TeamStatistics;
  emails: SentTeamEmail[];
  applications: PendingMembership[];
  /** What members answered for events, by the ids of both: "12 104". */
  answers: Map<string, Pick<Attendance, 'id' | 'status'>>;
  /** By the events' ids. */
  eventFiles: Map<number, EventFile>;
}

export interface LeagueFile {
  league: League;
  admins: Person[];
}

/** A session's tokens. Times are in milliseconds. */
export interface Session {
  person: Person;
  accessToken: string;
  refreshToken: string;
  expiresAt: number;
  /** From then on the refresh token is refused too. */
  endsAt: number;
}

/** What the client told the analytics and the crash-report service. */
export interface Reported {
  event?: string;
  properties?: Record<string, unknown>;
  $set?: Record<string, unknown>;
  $set_once?: Record<string, unknown>;
  page?: Record<string, string>;
  crash?: unknown;
}

/** Everything the service holds, in memory: a restart brings the example club back. */
export interface Club {
  people: Person[];
  teams: TeamFile[];
  leagues: LeagueFile[];
  /** What people still owe, with whom. */
  invoices: { person: Person; invoice: MembershipInvoice }[];
  transactions: { person: Person; transaction: PaymentTransaction }[];
  sessions: Session[];
  /** The phones that get push notifications. */
  devices: (DeviceToken & { person: Person })[];
  /** The records of which each person has one, by person and address. */
  ownRecords: Map<string, object>;
  /** Uploaded pictures by their file names. */
  pictures: Map<string, Buffer>;
  /** Whom each one-tap link signs in, by its key. */
  links: Map<string, Person>;
  /** Whose e-mail address each activation code verifies. */
  activationCodes: Map<string, Person>;
  /** Who may choose a new password with each reset code. */
  resetCodes: Map<string, Person>;
  /** The code that was last sent to each person's telephone. */
  telephoneCodes: Map<Person, string>;
  /** The e-mails and text messages it would have sent, newest first. */
  mail: { to: string; subject: string; text: string; link?: string }[];
  reported: Reported[];
  nextId(): number;
}

export function emptyClub(): Club {
  let last = 10_000;
  return {
    people: [],
    teams: [],
    leagues: [],
    invoices: [],
    transactions: [],
    sessions: [],
    devices: [],
    ownRecords: new Map(),
    pictures: new Map(),
    links: new Map(),
    activationCodes: new Map(),
    resetCodes: new Map(),
    telephoneCodes: new Map(),
    mail: [],
    reported: [],
    nextId: () => ++last,
  };
}
