/*
 * Supplies the example members as plain data, in three lists that addMembers turns into
 * memberships. An entry holds only the fields that differ from the defaults in member, plus the
 * accounts behind the place. The helpers above the lists build those accounts and pictures, and
 * the lists are built once, when the module loads. Since the ids are counted from the place in a
 * list, the order of the entries matters.
 */
import type { Membership } from '../../../src/app/team/members/membership';
import type { Person } from '../../club';

/** A member with the accounts that share the place; the first is the main one. */
export interface Player extends Partial<Membership> {
  /**
   * The e-mail address is the one account field that must be given. The list should hold at least
   * one account, since join takes the first as the person of the membership; the type alone would
   * also accept an empty list.
   */
  accounts: (Partial<Person> & { email: string })[];
}

/**
 * The address is made from the first word of the name in lower case, so two accounts with the same
 * first name would get the same one unless an entry passes its own. Fields in more come last and
 * replace both name and address, as the entry with the very long address does.
 */
const account = (name: string, more: Partial<Person> = {}) => ({
  name,
  email: `${name.split(' ')[0].toLowerCase()}@example.com`,
  ...more,
});

/**
 * Both fields go together: an account that is not activated has no time of activation either.
 */
const notVerified: Partial<Person> = { is_activated: false, activated_at: null };

/** Added by a manager: the e-mail has gone out, and nobody has completed the account yet. */
const invitedOnly: Partial<Person> = { ...notVerified, name: '', status: 2, has_accepted_user_agreement: false };

/** A drawn face, so that some members have a picture. */
function picture(background: string, skin: string, hair: string): string {
  // Shapes are painted in the order written, each over the ones before: background, hair, face,
  // fringe and shoulders. Moving the circle to the end would cover the fringe. The three colours
  // go into the markup as they are, so they have to be valid SVG colours.
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 40"><path fill="${background}" d="M0 0h40v40H0z"/><path fill="${hair}" d="M11 18a9 9 0 0 1 18 0v7H11z"/><circle cx="20" cy="19" r="7" fill="${skin}"/><path fill="${hair}" d="M13 17q3-6 14 0-2-8-7-8t-7 8"/><path fill="#202436" d="M6 40q1-11 14-11t14 11z"/></svg>`;
  // The encoding is needed because the colours contain a number sign, which would otherwise start
  // the fragment of the address and cut the picture off.
  return `data:image/svg+xml,${encodeURIComponent(svg)}`;
}

/**
 * The place in this list decides the id: the first entry becomes member 111, the seventh 117.
 * Adding an entry therefore moves the ids of those behind it, and also those of the invited list,
 * which is counted on from here. An entry without a status gets 1 from member, so the statuses 0,
 * 1, 2 and 4 all occur. Jersey numbers are text, which lets '0' and '5A' stand as they are. Very
 * long and very short names, a shared place and a note with a line break are here as edge cases
 * for display.
 */
export const players: Player[] = [
  {
    player_name: 'Avery Quinn',
    player_jersey_number: '12',
    primary_position: 'Centre',
    secondary_position: 'Left Wing',
    rating: 4,
    avatar_file_path: picture('#cfe3f1', '#f1c7a5', '#7a4a26'),
    accounts: [account('Avery Quinn', { telephone: '416 555 0112', dob_string: '05/21/1994' })],
    telephones: [{ id: 1001, name: 'Work', number: '416 555 0190' }],
    emergency_contacts: [{ id: 1101, name: 'Dana Quinn', telephone: '416 555 0191', relationship: 'Sister' }],
    public_note: { id: 1201, text: 'Drives from the east end: can take three.', is_private: false, version: 1 },
    private_note: { id: 1202, text: 'Ready to be captain next season.', is_private: true, version: 2 },
  },
  {
    player_name: 'Theo Lindqvist',
    player_jersey_number: '1',
    primary_position: 'Goalie',
    rating: 5,
    avatar_file_path: picture('#f6dfc1', '#f7d9c4', '#d9a441'),
    accounts: [account('Theo Lindqvist', { dob_string: '10/02/1989' })],
  },
  {
    player_name: 'Noor Haddad',
    status: 2,
    player_jersey_number: '31',
    primary_position: 'Goalie',
    rating: 3,
    accounts: [account('Noor Haddad', { telephone: '416 555 0131' })],
  },
  {
    player_name: 'Casey Nakamura',
    player_jersey_number: '4',
    primary_position: 'Defence',
    secondary_position: 'Centre',
    rating: 4,
    avatar_file_path: picture('#dcefd8', '#e8b98f', '#1f1a17'),
    accounts: [account('Casey Nakamura', { dob_string: '01/15/1992' })],
  },
  {
    player_name: 'Justine Beaulieu-Kowalczyk',
    player_jersey_number: '88',
    primary_position: 'Right Wing',
    secondary_position: 'Left Wing',
    rating: 3,
    accounts: [account('Justine Beaulieu-Kowalczyk')],
  },
  {
    player_name: 'Maximiliana Alexandrovna Featherstonehaugh-Cholmondeley',
    player_jersey_number: '44',
    primary_position: 'Left Wing',
    rating: 2,
    accounts: [
      account('Maximiliana Featherstonehaugh-Cholmondeley', {
        email: 'maximiliana.featherstonehaugh-cholmondeley@alumni.department-of-rowing.example.com',
      }),
    ],
  },
  {
    player_name: 'Jules & Remy Laurent',
    status: 2,
    player_jersey_number: '27',
    primary_position: 'Defence',
    accounts: [
      account('Jules Laurent', { telephone: '647 555 0127', dob_string: '08/08/1987' }),
      account('Remy Laurent', { telephone: '647 555 0128' }),
    ],
    public_note: { id: 1203, text: 'One of us comes,\nnever both.', is_private: false, version: 1 },
  },
  {
    player_name: 'Markus O’Malley',
    player_jersey_number: '0',
    primary_position: 'Defence',
    accounts: [account('Markus O’Malley')],
  },
  {
    player_name: 'Li',
    player_jersey_number: '8',
    primary_position: 'Centre',
    rating: 5,
    accounts: [account('Li Wei')],
  },
  {
    player_name: 'Oluwaseun Adeyemi',
    player_jersey_number: '23',
    primary_position: 'Right Wing',
    rating: 4,
    avatar_file_path: picture('#f3d3d6', '#7b4a2d', '#1b1412'),
    accounts: [account('Oluwaseun Adeyemi', { dob_string: '12/24/1995' })],
  },
  {
    player_name: 'Kim Tremblay',
    type: 'Managership',
    player_jersey_number: '16',
    primary_position: 'Defence',
    secondary_position: 'Right Wing',
    accounts: [account('Kim Tremblay', { telephone: '416 555 0116' })],
  },
  { player_name: 'Rosa Delgado', status: 4, accounts: [account('Rosa Delgado', { telephone: '416 555 0140' })] },
  {
    player_name: 'Inês Carvalho',
    player_jersey_number: '10',
    primary_position: 'Centre',
    accounts: [account('Ines Carvalho')],
  },
  {
    player_name: 'Finn O’Leary',
    player_jersey_number: '5A',
    status: 2,
    accounts: [account('Finn O’Leary', notVerified)],
  },
  {
    player_name: 'Grace Tran',
    player_jersey_number: '21',
    primary_position: 'Left Wing',
    rating: 3,
    accounts: [account('Grace Tran', { dob_string: '03/30/1998' })],
  },
  { player_name: 'Peter Novak', status: 0, player_jersey_number: '14', accounts: [account('Peter Novak')] },
  { player_name: 'Yuki Sato', status: 0, primary_position: 'Goalie', rating: 2, accounts: [account('Yuki Sato')] },
  { player_name: 'Elliot Marsh', status: 0, accounts: [account('Elliot Marsh', notVerified)] },
];

/**
 * The status 2 in invitedOnly belongs to the account; the membership itself still gets the default
 * status 1. The account's name is empty, so player_name is what names this member.
 */
export const invited: Player[] = [
  { player_name: 'Robin Achterberg', accounts: [{ email: 'robin.achterberg@example.com', ...invitedOnly }] },
];

/**
 * Counted from 211 on the second team. The accounts carry other names than the players, so
 * player_name has to be given here or the member would bear the name of the first account. In the
 * last entry the null values replace the defaults of member, because a spread copies null like any
 * other value; code that reads a name or a list must therefore cope with null.
 */
export const children: Player[] = [
  {
    player_name: 'Mila Novotny',
    player_jersey_number: '3',
    primary_position: 'Keeper',
    dob_string: '06/02/2015',
    accounts: [account('Hana Novotny', { telephone: '604 555 0103' }), account('Jan Novotny', notVerified)],
    emergency_contacts: [
      { id: 1102, name: 'Eva Novotny', telephone: '604 555 0113', relationship: 'Grandmother' },
      { id: 1103, name: 'Dr. Singh', telephone: '604 555 0123', relationship: 'Allergies (nuts)' },
    ],
  },
  {
    player_name: 'Kofi Mensah',
    player_jersey_number: '11',
    primary_position: 'Midfielder',
    secondary_position: 'Forward',
    dob_string: '11/19/2014',
    accounts: [account('Abena Mensah', { telephone: '604 555 0111' })],
  },
  {
    player_name: 'Ella Park',
    player_jersey_number: '6',
    primary_position: 'Defender',
    accounts: [account('Jisoo Park')],
  },
  { player_name: 'Mateo Rossi', player_jersey_number: '2', status: 2, accounts: [account('Lucia Rossi')] },
  // As the service sends some: without a name, and with null for lists.
  {
    player_name: null,
    status: 2,
    telephones: null,
    emergency_contacts: null,
    accounts: [{ email: 'striker15@example.com', ...invitedOnly }],
  },
];
