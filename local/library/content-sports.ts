import type { TrainoraActivity, TrainoraDivision } from '../../src/app/library/trainora-activity';

/** Youth divisions first, in their order, then those for everyone else. */
function divisions(firstId: number, youth: string[], alerts: boolean): TrainoraDivision[] {
  const names = [...youth, 'Adult', 'Pro Tips'];
  return names.map((name, index) => ({
    id: firstId + index,
    name,
    short_name: name === 'Pro Tips' ? 'protips' : name.toLowerCase().replaceAll(/\W+/g, '-'),
    order_number: index + 1,
    is_youth_division: index < youth.length,
    has_subscription: alerts && name !== 'Adult',
  }));
}

const year = new Date().getFullYear();

/** The sports of the training library. */
export const contentSports: TrainoraActivity[] = [
  {
    name: 'Hockey',
    short_name: 'hockey',
    has_subscriptions: true,
    season_starts_on: `${year}-09-01T00:00:00+00:00`,
    season_ends_on: `${year + 1}-03-31T00:00:00+00:00`,
    trainora_divisions: divisions(11, ['Initiation', 'Novice', 'Atom', 'Peewee', 'Bantam', 'Midget'], true),
  },
  {
    name: 'Soccer',
    short_name: 'soccer',
    has_subscriptions: true,
    trainora_divisions: divisions(31, ['U5/6', 'U7/8', 'U9/10', 'U11/12', 'U13/14', 'U15/16', 'U17/18'], true),
  },
  { name: 'Ringette', short_name: 'ringette', trainora_divisions: divisions(51, ['U10', 'U12', 'U14'], false) },
];
