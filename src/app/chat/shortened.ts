/** The first so many characters, with "..." if there were more. */
export function shortened(text: string | null | undefined, length: number): string {
  const characters = [...(text ?? '')];
  return characters.slice(0, length).join('') + (characters.length > length ? '...' : '');
}
