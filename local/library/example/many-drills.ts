import type { Club } from '../../club';

/** Fills hockey's skating drills up to a long list. */
export function addManyDrills({ drills }: Club, count: number): void {
  const skating = drills.filter(({ filter }) => filter === 'skating');
  for (let number = skating.length; number < count; number++) {
    const model = skating[number % skating.length];
    drills.push({ ...model, src_id: `skating-${number}`, title: `${model.title} ${number}` });
  }
}
