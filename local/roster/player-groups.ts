/** The classes of members, with the status that each stands for. */
export const playerGroups = [
  { name: 'Full-Time', status: 1 },
  { name: 'Spare', status: 2 },
  { name: 'Coach', status: 4 },
  { name: 'Inactive', status: 0 },
];
