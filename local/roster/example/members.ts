/*
 * Fills the example club's first two teams with members and creates the accounts behind them. A
 * Player entry goes through join, which adds its accounts to club.people and then builds a
 * membership that refers to them. addMembers replaces both member lists while the other exported
 * functions append to a list, so it has to run before them.
 */
import type { Membership } from '../../../src/app/team/members/membership';
import { Club, Person, TeamFile } from '../../club';
import { accountFor, newPerson } from '../../identity/new-person';
import { accountOf, invite } from '../accounts';
import { member } from '../new-member';
import { Player, children, invited, players } from './players';

export function addMembers(club: Club): void {
  // The cast checks nothing at run time: three people and two teams must already be there, in this
  // order.
  const [morgan, sam, priya] = club.people as [Person, Person, Person];
  const [herons, riverside] = club.teams as [TeamFile, TeamFile];
  // Ids follow the place in the joined list: the first player gets 111, and the invited ones count
  // on after the last player.
  herons.members = [
    member(101, morgan, { type: 'Managership', player_jersey_number: '7', primary_position: 'Centre' }),
    member(102, sam, { player_jersey_number: '19', primary_position: 'Defence', secondary_position: 'Left Wing' }),
    member(103, priya, { status: 2 }),
    ...[...players, ...invited].map((player, index) => join(club, 111 + index, player)),
  ];
  riverside.members = [
    member(201, sam, { type: 'Managership', status: 4 }),
    member(202, morgan, { player_name: 'Noa Reyes', player_jersey_number: '9', primary_position: 'Forward' }),
    ...children.map((child, index) => join(club, 211 + index, child)),
  ];
}

/** A parent who answers for two children. */
export function addSiblings({ people, teams: [, riverside] }: Club): void {
  // 2210 fits the numbering in join, where the first account of membership 221 would get 221 * 10.
  const parent = accountFor(2210, 'Ingrid Solberg', 'ingrid@example.com');
  people.push(parent);
  riverside.members.push(
    member(221, parent, { player_name: 'Ivy Solberg', player_jersey_number: '14', primary_position: 'Defender' }),
    member(222, parent, { player_name: 'Owen Solberg', player_jersey_number: '15', primary_position: 'Forward' }),
  );
}

/** Somebody who has been asked to join a team and still has to complete their account. */
export function addInvitation(club: Club): void {
  const [herons] = club.teams;
  const jordan = newPerson(club, 'Jordan Ellis', 'jordan@example.com');
  herons.members.push(member(104, jordan));
  invite(club, jordan, herons.team);
}

/** Fills the first team up, to see how its screens bear it. */
export function addCrowd(club: Club, count: number): void {
  const { members, positions } = club.teams[0];
  const first = ['Alex', 'Bailey', 'Chidi', 'Devi', 'Emre', 'Freya', 'Gus', 'Hiro', 'Isla', 'Jonas', 'Kaya', 'Lucia'];
  const last = ['Anders', 'Bouchard', 'Chen', 'Diaz', 'Eriksen', 'Fofana', 'Gupta', 'Hughes', 'Ivanova', 'Jensen'];
  // The count is the size to reach, not the number to add: with 23 members and a count of 40,
  // indexes 23 to 39 add 17.
  for (let index = members.length; index < count; index++) {
    // Index 25 takes first name 25 % 12 = 1 and last name floor(25 / 12) = 2. The index at the end
    // keeps names apart once the 120 pairs are used up.
    const name = `${first[index % first.length]} ${last[Math.floor(index / first.length) % last.length]} ${index}`;
    members.push(
      join(club, 2000 + index, {
        player_name: name,
        player_jersey_number: String(index % 100),
        primary_position: positions[index % positions.length].name,
        rating: index % 6 || null,
        accounts: [{ name, email: `player${index}@example.com` }],
      }),
    );
  }
}

function join({ people }: Club, id: number, { accounts, ...more }: Player): Membership {
  // Each membership has room for ten account ids: 117 with two accounts gets 1170 and 1171.
  const sharing = accounts.map(({ name = '', email, ...account }, index) =>
    accountFor(id * 10 + index, name, email, { password: null, ...account }),
  );
  people.push(...sharing);
  // At least one account is needed, as the first one supplies the default name; a player_name in
  // the entry replaces it.
  return member(id, sharing[0], { users: sharing.map(accountOf), ...more });
}
