/*
 * Lists what can be opened on top of the screens, as data: where to start, who looks, which steps
 * to take, and what must be visible at the end. Small helpers build the entries: some fix the
 * role, others turn a name or a selector into a step. A step is a function that finds its element
 * on a given page, so nothing is looked up while the list is being built. Some entries rely on
 * records being there, such as the application that one function adds to the club.
 */
import type { Club } from '../../local/club';
import { Role, Step, action, named } from '../screens';

/** Something that opens on a screen but isn't a state: a dialog, a menu, a tab, a folded panel or a form. */
export interface Inside {
  /** The state that it opens on. */
  on: string;
  /**
   * Decides what the screen offers: the same state may have other buttons for a player than for a
   * manager.
   */
  role: Role;
  isWide: boolean;
  /** Selects what must be visible after the steps. */
  shows: string;
  /**
   * Taken in this order, each on what the one before has opened.
   */
  steps: Step[];
}

/** These open by themselves, or only for a record that the tours don't meet. Their own tests open them. */
export const dialogsNotOpened = [
  'qz-contest-modal',
  'qz-repeat-series-modal',
  'qz-section-modal',
  'qz-survey-modal',
  'qz-update-team-dialog',
];

/** The player has also applied to a team. */
export function addApplication({ teams, people, nextId }: Club): void {
  // The application repeats the person's name and email, and refers to the person by `id`. Its own
  // id is a new one, so the two mustn't be mixed up.
  const { id, name, email } = people[1];
  teams[2].applications.push({ id: nextId(), name, state: 0, status: 1, user: { id, email } });
}

/**
 * Takes the role first and the rest later, so that each entry reads like a sentence.
 * `manager('user.home', MENU, button('More', 'qz-team-card'))` gives `on: 'user.home'`, `role:
 * 'manager'`, `isWide: false`, `shows: '[role=menu]'` and one step.
 */
const seenBy =
  (role: Role, isWide = false) =>
  (on: string, shows: string, ...steps: Step[]): Inside => ({ on, role, isWide, shows, steps });
const [manager, player, visitor] = [seenBy('manager'), seenBy('player'), seenBy('visitor')];
/**
 * Only the manager has entries for the wide layout. Another role would need a helper of its own,
 * made in the same way.
 */
const wide = seenBy('manager', true);

/**
 * With `within`, the search is limited to one part of the page, for names such as "Edit" that
 * occur in several.
 */
const button = (name: string | RegExp, within?: string) => named('button', name, within);
/**
 * The arrow function matters: given to `map` directly, `button` would get the index as its
 * `within`.
 */
const buttons = (...names: string[]) => names.map((name) => button(name));
/**
 * For elements that are easier to find by their place than by a role and a name.
 */
const the =
  (selector: string): Step =>
  (page) =>
    page.locator(selector);
const toggle = (name: string) => named('radio', name);
/**
 * The text is attached to the step function itself, and the same function is returned. Give it a
 * fresh step, as one that is shared would carry the text wherever else it is used.
 */
const typing = (text: string, field: Step): Step => Object.assign(field, { text });
/**
 * Typing brings up the suggestions, and the second step picks one that starts with the text. For
 * "Canada" the pattern is `^Canada`. The text becomes part of the pattern unchanged, so characters
 * with a meaning there, such as brackets, would have to be escaped.
 */
const suggested = (label: string, text: string) => [
  typing(text, named('combobox', label)),
  named('option', new RegExp(`^${text}`)),
];

/**
 * 72 characters, the first 60 without a place to break, so the address also tries the layout of
 * whatever shows it.
 */
const ADDRESS = `${'w'.repeat(60)}@example.com`;
const MENU = '[role=menu]';
/**
 * A panel that has been opened no longer matches. Repeating the step therefore moves on to one
 * that is still closed, as the four in a row for `team.edit` do.
 */
const folded = the('mat-expansion-panel-header[aria-expanded=false]');
/**
 * Two steps that belong together: the row has to be unfolded before its "Details" is pressed.
 * Entries spread them in front of their own steps.
 */
const details = [button('Show more', 'qz-roster-row'), button('Details')];
const ownCard = button('Edit', 'qz-own-membership-card');
/**
 * Fills in the address before pressing "Add", both within the given part, as the page may have
 * other forms and buttons like these.
 */
const addUser = (within: string) => [typing(ADDRESS, the(`${within} form input`)), button('Add', within)];

/**
 * To add an entry, choose a selector that isn't visible before the last step. If it already
 * matched on the bare screen, the entry would pass without anything having been opened. Where
 * several steps are listed, the later ones often exist only after the earlier ones, so their order
 * can't be changed.
 */
export const insides: Inside[] = [
  manager(
    'user.home',
    'qz-user-navigation-menu qz-app-version',
    button('Open Menu'),
    ...buttons('My Teams', 'My Leagues'),
    the('qz-user-profile-options button'),
  ),
  manager('user.home', MENU, button('More', 'qz-team-card')),
  player(
    'user.home',
    'qz-cancel-pending-membership-modal',
    button('View Pending'),
    the('qz-pending-membership-card button'),
  ),
  manager('user.home.upcomingEvents', 'qz-answer-line', button('In or Out?')),
  manager('user.calendar', 'qz-subscribe-team-modal', button('Subscribe')),
  manager('user.vivev', MENU, the('qz-team-picker button')),
  player('user.fees', 'qz-user-payment-history', button(/history/)),
  player('user.fees', 'dialog', button('Pay Now')),
  manager('user.fees', MENU, button('Manage')),
  manager('user.profile', 'qz-profile-form', button('Add', 'qz-emergency-contacts'), button('Edit', 'qz-profile-card')),
  manager('user.profile', 'qz-picture-editor', button('Edit', 'qz-profile-card'), button('Open Image Editor')),
  manager('user.notifications', '.mat-expanded', folded),

  manager('team.dashboard', 'qz-team-navigation-menu', button('Open Menu')),
  wide('team.dashboard', MENU, button(/User & Teams Menu/)),
  manager('team.dashboard', 'qz-team-dashboard-previous-event', named('tab', 'Previous Event'), button('Vivev')),
  manager('team.dashboard', 'qz-promoted-content-modal', the('qz-promoted-content button')),
  manager('team.edit', 'qz-event-defaults-form', folded, folded, folded, folded),
  player('team.players', 'qz-season-select', button('Stats', 'qz-member-totals'), button('Stars')),
  player('team.players', 'qz-own-membership-fields', ownCard),
  player('team.players', 'qz-member-summary', ...details),
  manager('team.players', 'qz-member-editor', toggle('Single'), ...details),
  manager('team.players', 'qz-attendance-history', ...details, button('History')),
  wide('team.players', 'qz-member-editor', ownCard, button('Details')),
  manager('team.players', 'qz-add-user-modal', ...details, ...addUser('qz-edit-membership-users')),
  manager('team.players', 'qz-pending-membership-modal', button('Approve')),
  manager(
    'team.players',
    'qz-add-members-modal',
    toggle('Bulk'),
    typing(ADDRESS, the('qz-add-players textarea')),
    button('Add Players'),
  ),
  manager('team.players.notes', '[aria-label="Show less"]', button('Show more', 'qz-membership-notes-table')),
  manager('team.seasons', 'mat-calendar', button('Open calendar')),
  manager('team.seasons', '.failures', button('Delete')),
  manager('team.payments', 'qz-add-transaction-view', ...buttons('Processors', 'New Transaction')),
  manager(
    'team.payments',
    'qz-add-edit-payment-view',
    the('qz-team-transactions-list [aria-expanded]'),
    the('qz-team-payments-list [aria-expanded]'),
    button('Edit', 'qz-payment-actions'),
  ),
  wide('team.payments', 'qz-add-edit-payment-view', ...buttons('Processors', 'New Transaction', 'Modify Payment')),
  manager(
    'team.refreshmentsAndGear',
    'qz-duty-options',
    ...buttons('See History', 'New', 'Show Options'),
    named('checkbox', /^Automatically/),
  ),
  manager('team.stats.teamStats', 'qz-stat-history input', button('Edit', 'qz-stat-history')),

  manager('team.events', 'qz-events-table mat-checkbox', toggle('Past'), button('Delete Multiple')),
  manager('team.events.new', 'qz-repeat-settings', ...buttons('Advanced Options', 'Toggle Map')),
  manager('team.events.new', '.cdk-overlay-pane', the('qz-time-field [aria-expanded]')),
  manager('team.events.import', 'qz-web-cal-importer', toggle('WebCal')),
  manager('team.events.import', 'qz-csv-event-importer', toggle('Upload CSV')),
  manager('team.events.show', MENU, ...buttons('see map', 'show', 'Search the roster', 'Event Actions')),
  wide('team.events.show', '.cdk-overlay-pane', the('qz-info-popover button')),
  manager('team.events.show', 'qz-delete-event-modal', ...action('Delete Event')),
  manager('team.events.show', 'qz-event-roster-details', button('Show Details')),
  player(
    'team.events.show.postEventReport',
    'qz-can-not-respond-modal',
    button('Return to Event'),
    button('In, locked'),
  ),
  player('eventsopen', 'qz-open-event-form', button('Register for this event')),
  visitor('eventsopen', 'qz-open-event-form', button('Register for this event')),

  manager('league.dashboard', 'qz-confirmation-modal', button('Delete', 'qz-league-schedules')),
  player(
    'discovery',
    'qz-open-team-registration-form',
    ...suggested('Country', 'Canada'),
    ...suggested('City', 'Toronto'),
    the('qz-found-team button'),
  ),
  player('mediaLibrary.mediaItems', MENU, the('qz-shelf-top-menu [aria-haspopup]')),
  player('mediaLibrary.mediaItems.details', 'qz-trainora-share-modal', button('Share')),
  visitor(
    'practicePlanLibrary.practicePlans.details',
    'qz-trainora-media-item-modal',
    named('tab', /^Pre-/),
    the('qz-trainora-practice-plan-media-item-list button'),
  ),
];
