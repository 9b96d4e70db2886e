/** "Harbour Herons" becomes "harbour-herons", or "harbour-herons-2" when that is taken. Routes take 100 letters. */
export function freeKey(name: string, fallback: string, taken: string[]): string {
  const words = name.toLowerCase().match(/[a-z0-9]+/g) ?? [fallback];
  const wanted = words.join('-').slice(0, 60);
  let key = wanted;
  for (let count = 2; taken.includes(key); count++) key = `${wanted}-${count}`;
  return key;
}
