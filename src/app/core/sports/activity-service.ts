import { Injectable, inject, signal } from '@angular/core';
import { Observable, map, shareReplay, tap } from 'rxjs';
import { staticList } from '../requests/static-list';
import { SessionStorage } from '../storage/key-value-cache';
import { NameMatcher } from '../suggestions/name-matcher';

/** Sports that get special treatment. */
export const Activities = { ICE_HOCKEY: 'Ice Hockey', FOOTBALL: 'Football ( Soccer )' } as const;

const CACHE_KEY = 'qz.activity.list';

/** The sports that a team can play. */
@Injectable({ providedIn: 'root' })
export class ActivityService {
  private readonly cache = inject(SessionStorage);
  private readonly known = signal(this.cache.get<string[]>(CACHE_KEY) ?? []);
  private readonly matcher = staticList<string>('sports').pipe(
    tap((names) => {
      this.known.set(names);
      this.cache.put(CACHE_KEY, names);
    }),
    map((names) => new NameMatcher(names)),
    shareReplay({ bufferSize: 1, refCount: true }),
  );

  /** Names that resemble the text, best first; all of them for no text. */
  getActivityMatches(text: string): Observable<string[]> {
    return this.matcher.pipe(map((names) => names.matches(text)));
  }

  /** Whether the text is one of the sports; true as long as they aren't loaded. */
  isExactMatch(text: string): boolean {
    return this.known().length === 0 || this.known().includes(text);
  }
}
