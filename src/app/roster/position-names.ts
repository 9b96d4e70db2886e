import { Position } from '../team/team';

/** The names to choose from. One that the team no longer has stays among them, so that no other shows in its place. */
export function positionNames(positions: readonly Position[], chosen: string | null | undefined): string[] {
  const names = positions.map(({ name }) => name);
  return !chosen || names.includes(chosen) ? names : [chosen, ...names];
}
