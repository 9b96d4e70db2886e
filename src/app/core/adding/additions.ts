import { DestroyRef, ElementRef, computed, inject, signal } from '@angular/core';
import { Observable, finalize } from 'rxjs';
import { Failure, failureOf, refusal } from '../failures/failure';
import { focusFirstField, goToFirstField, isPastFirstField } from '../fields/first-field';
import { same } from '../saving/differences';
import { SaveQueue } from '../saving/save-queue';
import { Telling } from '../telling/telling';
import { ToastService } from '../toasts/toast-service';

interface Entry<E> {
  /** What the form holds. */
  values: () => E;
  /** Shows these values at once, and not only when the page is drawn anew: someone may be typing. */
  fill: (values: E) => void;
  /** Makes room for the next entry. Some values may stay, such as the player whose statistics are added. */
  clear: (gone: E) => void;
  /** What people call it, such as its name. */
  nameOf: (entry: E) => string;
  send: (entry: E) => Observable<unknown>;
  /** A toast in fixed words after a refusal, for the forms that have always had one. */
  refusedWords?: (entry: E) => string;
}

/** An entry that the service has refused. */
export interface RefusedEntry<E> {
  entry: E;
  failure: Failure;
  notice: string;
  /** It is in the form again. The others wait above it, since the next entry had begun. */
  isBack: boolean;
}

/**
 * Whoever types so soon after a refused entry has come back was about to type the next one: nobody reads faster. In
 * milliseconds.
 */
const INSTANT = 700;

/** Keys that write something. Those on a phone's screen have no names. */
const LETTERS = /^(.|Unidentified|Process)$/u;

/**
 * For a form that adds one thing after another. `add` takes the entry out of the form, which can be used again at once,
 * and entries are sent one after another. `qz-refused-entries` shows which were refused. Create it in the form's
 * component.
 */
export class Additions<E> {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly screen = inject(DestroyRef);
  private readonly telling = inject(Telling);
  private readonly toasts = inject(ToastService);
  private readonly queue = new SaveQueue();
  private readonly underWay = signal(0);
  /** What an empty form holds. */
  private empty: E | undefined;
  private cameBackAt = -INSTANT;

  readonly running = computed(() => this.underWay() > 0);
  readonly refused = signal<readonly RefusedEntry<E>[]>([]);

  constructor(private readonly entry: Entry<E>) {
    this.host.addEventListener('keydown', (pressed) => this.makeRoom(pressed), { capture: true });
  }

  add(): void {
    const entry = this.entry.values();
    this.refused.update((all) => all.filter(({ isBack }) => !isBack));
    this.entry.clear(entry);
    this.empty = this.entry.values();
    focusFirstField(this.host);
    this.underWay.update((count) => count + 1);
    this.queue
      .run(() => this.entry.send(entry))
      .pipe(finalize(() => this.underWay.update((count) => count - 1)))
      .subscribe({ error: (thrown: unknown) => this.refuse(entry, failureOf(thrown)) });
  }

  /** Puts a refused entry back into the form. What is half typed there waits in its place. */
  takeBack(refused: RefusedEntry<E>): void {
    const typed = this.entry.values();
    const name = this.entry.nameOf(typed) || 'Another entry';
    const isHalfTyped = !this.isEmpty();
    this.refused.update((all) => {
      const { failure, notice } = all.find(({ isBack }) => isBack) ?? notAdded(name);
      const waiting = all.filter((one) => one !== refused && !one.isBack);
      const halfTyped = isHalfTyped ? [{ entry: typed, failure, notice, isBack: false }] : [];
      return [...waiting, ...halfTyped, { ...refused, isBack: true }];
    });
    this.entry.fill(refused.entry);
    goToFirstField(this.host);
  }

  private refuse(entry: E, failure: Failure): void {
    const notice = failure.notice(this.entry.nameOf(entry), 'added');
    // Nobody knows whether it was added, so nothing suggests doing it again.
    if (failure.kind === 'unclear' || this.screen.destroyed) return this.toasts.toast(notice);
    const isBack = this.isEmpty() && !isPastFirstField(this.host);
    if (isBack) this.giveBack(entry);
    this.refused.update((all) => [...all.filter((one) => !isBack || !one.isBack), { entry, failure, notice, isBack }]);
    const { refusedWords } = this.entry;
    if (refusedWords) this.toasts.toast(refusedWords(entry));
    else this.telling.tell(failure, notice);
  }

  /** Asks the form's values: the page may not show them yet. */
  private isEmpty(): boolean {
    return same(this.entry.values(), this.empty);
  }

  private giveBack(entry: E): void {
    this.entry.fill(entry);
    focusFirstField(this.host);
    this.cameBackAt = performance.now();
  }

  /** Sets the entry that has just come back aside if a key begins the next one, which must get none of its values. */
  private makeRoom({ key }: KeyboardEvent): void {
    if (performance.now() - this.cameBackAt > INSTANT || !LETTERS.test(key)) return;
    const back = this.refused().find(({ isBack }) => isBack);
    if (!back) return;
    this.refused.update((all) => all.map((one) => ({ ...one, isBack: false })));
    this.entry.clear(back.entry);
  }
}

function notAdded(name: string): Pick<RefusedEntry<unknown>, 'failure' | 'notice'> {
  const notice = `${name} is not added yet.`;
  return { failure: refusal(notice), notice };
}
