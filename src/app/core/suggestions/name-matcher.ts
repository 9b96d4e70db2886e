/*
 * Looks names up in stages, where a later one counts only if those before found nothing: equal
 * text, contained text, then shared runs of letters. Everything is compared in lower case, but
 * names come back in their first spelling. The shared runs are a rough preselection; the edit
 * distance then sets the final order and drops weak matches.
 */
import { distance } from 'fastest-levenshtein';

const MOST_COMPARED = 50;
const LEAST_SIMILAR = 0.33;

interface Name {
  name: string;
  lower: string;
}

type Scored = Name & { score: number };

/** Finds names for a typed text: the same name, or else names that contain it, or else similar ones. */
export class NameMatcher {
  private readonly names: Name[];

  constructor(names: string[]) {
    const unique = new Map<string, Name>();
    for (const name of names) {
      const lower = name.toLowerCase();
      if (!unique.has(lower)) unique.set(lower, { name, lower });
    }
    this.names = [...unique.values()];
  }

  /** Best first. */
  matches(text: string): string[] {
    const query = text.toLowerCase();
    const exact = this.names.find(({ lower }) => lower === query);
    if (exact) return [exact.name];
    // An empty query is found at position 0, so without text all names score 1 and, as sorting is
    // stable, keep their order.
    const containing = this.containing(query);
    return (containing.length > 0 ? containing : this.similar(query)).map(({ name }) => name);
  }

  private containing(query: string): Scored[] {
    return this.scored(({ lower }) => {
      const position = lower.indexOf(query);
      return position < 0 ? 0 : 1 - position / lower.length;
    });
  }

  /**
   * Runs of two letters count only when no name shares a run of three. The final score is relative
   * to the longer text: 'hokey' is one edit away from 'hockey', which gives 1 - 1/6, or about
   * 0.83.
   */
  private similar(query: string): Scored[] {
    const alike = [3, 2].map((size) => this.sharingGrams(query, size)).find((names) => names.length > 0) ?? [];
    return alike
      .slice(0, MOST_COMPARED)
      .map((one) => ({ ...one, score: 1 - distance(one.lower, query) / Math.max(one.lower.length, query.length) }))
      .filter(({ score }) => score > LEAST_SIMILAR)
      .sort(byScore);
  }

  private sharingGrams(query: string, size: number): Scored[] {
    const sought = grams(query, size);
    return this.scored(({ lower }) => cosine(sought, grams(lower, size)));
  }

  private scored(score: (name: Name) => number): Scored[] {
    return this.names
      .map((name) => ({ ...name, score: score(name) }))
      .filter((name) => name.score > 0)
      .sort(byScore);
  }
}

const byScore = (a: Scored, b: Scored) => b.score - a.score;

/** How often each run of `size` letters occurs. */
function grams(lower: string, size: number): Map<string, number> {
  // The hyphens mark start and end: 'rugby' gives '-ru', 'rug', 'ugb', 'gby' and 'by-', so equal
  // beginnings and endings add to the likeness.
  const text = `-${lower.replace(/[^\w, ]+/, '')}-`;
  const counts = new Map<string, number>();
  for (let start = 0; start + size <= text.length; start++) {
    const gram = text.slice(start, start + size);
    counts.set(gram, (counts.get(gram) ?? 0) + 1);
  }
  return counts;
}

function cosine(a: Map<string, number>, b: Map<string, number>): number {
  const shared = [...a].reduce((sum, [gram, count]) => sum + count * (b.get(gram) ?? 0), 0);
  // Without common runs the result is 0 before any division. A text too short for a run has length
  // 0, and 0 / 0 would be NaN.
  return shared && shared / (length(a) * length(b));
}

const length = (counts: Map<string, number>) => Math.hypot(...counts.values());
