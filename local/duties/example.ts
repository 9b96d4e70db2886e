import { Club } from '../club';

export function addDuties({ teams: [herons] }: Club): void {
  herons.duties.push(
    { id: 1, name: 'Oranges', description: 'Two dozen, cut in quarters.' },
    { id: 2, name: 'Jerseys', description: 'Washed, and back in the blue bag.' },
    { id: 3, name: 'Pucks and cones', description: '' },
  );
}
