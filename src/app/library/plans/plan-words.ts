const SOCCER = { plans: 'Session Plans', plan: 'Session', practice: 'Drills' };
const OTHERS = { plans: 'Practice Plans', plan: 'Practice', practice: 'Practice' };

/** What a sport calls its plans, one of them, and the part of it that holds the drills. */
export const planWords = (activity: string): typeof OTHERS => (activity === 'soccer' ? SOCCER : OTHERS);
