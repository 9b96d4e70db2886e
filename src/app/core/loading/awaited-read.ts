import { computed, signal } from '@angular/core';
import { Observable, catchError, map, of, timeout } from 'rxjs';
import { Failed } from '../requests/failure';
import { Progress } from './read';

/** How long a move waits for what it can do without, in milliseconds. */
const PATIENCE = 10_000;

/** A read that a move waits for, but can do without: the page opens all the same, and offers to try again. */
export class AwaitedRead<T> implements Progress {
  private readonly state = signal<{ answer?: { value: T }; isLoading: boolean; failure: Failed | null }>({
    isLoading: false,
    failure: null,
  });
  private attempts = 0;

  /** The default until there is an answer, which then stays, also if reading it again fails. */
  readonly value = computed(() => (this.state().answer ?? { value: this.defaultValue }).value);
  readonly isKnown = computed(() => this.state().answer !== undefined);
  readonly isLoading = computed(() => this.state().isLoading);
  readonly failure = computed(() => this.state().failure);

  constructor(
    private readonly stream: () => Observable<T>,
    private readonly defaultValue: T,
  ) {}

  /** For the move: emits once it is answered or has failed, as it does by too long a silence. */
  load(): Observable<void> {
    return this.follow(this.stream().pipe(timeout({ first: PATIENCE })));
  }

  /** Follows something that was stored. An answer that is under way may not know of it, and is asked for again. */
  update(change: (value: T) => T): void {
    this.state.update((state) => (state.answer ? { ...state, answer: { value: change(state.answer.value) } } : state));
    if (this.isLoading()) this.reload();
  }

  reload(): void {
    this.follow(this.stream()).subscribe();
  }

  private follow(reading: Observable<T>): Observable<void> {
    const attempt = ++this.attempts;
    this.state.update(({ answer }) => ({ answer, isLoading: true, failure: null }));
    return reading.pipe(
      map((value) => ({ answer: { value } })),
      catchError((reason: unknown) => of({ failure: { reason } })),
      map((outcome) => {
        if (attempt === this.attempts) this.state.update((state) => ({ ...state, ...outcome, isLoading: false }));
      }),
    );
  }
}
