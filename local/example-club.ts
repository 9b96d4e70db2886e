import { areas } from './areas';
import { Club } from './club';

/** A realistic club, so that every screen has something to show. Each call makes a new one. */
export function exampleClub(): Club {
  const club = emptyClub();
  for (const addExample of areas.flatMap(({ examples = [] }) => examples)) addExample(club);
  const { nextId, emptyFile, ...records } = club;
  return { ...structuredClone(records), nextId, emptyFile };
}

function emptyClub(): Club {
  let last = 10_000;
  const basis: Partial<Club> = {
    people: [],
    teams: [],
    nextId: () => ++last,
    emptyFile: (team) => Object.assign({ team }, ...areas.map((area) => area.teamData?.(team))),
  };
  return Object.assign(basis, ...areas.map((area) => area.clubData?.()));
}
