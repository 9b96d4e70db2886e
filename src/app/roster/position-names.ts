import { Position } from '../team/team';

/** The names to choose from. The chosen one is among them even if the team no longer has it. */
export function positionNames(positions: readonly Position[], chosen: string | null | undefined): string[] {
  const names = positions.map(({ name }) => name);
  return !chosen || names.includes(chosen) ? names : [chosen, ...names];
}
