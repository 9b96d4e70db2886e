/** The best players of an event. */
export const starNames = { 'first.star': 'First Star', 'second.star': 'Second Star', 'third.star': 'Third Star' };

export type StarType = keyof typeof starNames;

/** From the first to the third. */
export const starTypes = Object.keys(starNames) as StarType[];
