import { DestroyRef, ElementRef, computed, inject, signal } from '@angular/core';
import { Observable, finalize } from 'rxjs';
import { Failure, failureOf, refusal } from '../failures/failure';
import { focusFirstField, goToFirstField } from '../fields/first-field';
import { same } from '../saving/differences';
import { SaveQueue } from '../saving/save-queue';
import { Telling } from '../telling/telling';
import { ToastService } from '../toasts/toast-service';

interface Entry<E> {
  /** What the form holds. */
  values: () => E;
  /** Shows these values at once, and not only when the page is drawn anew: their text gets selected. */
  fill: (values: E) => void;
  /** Makes room for the next entry. Some values may stay, such as the player whose statistics are added. */
  clear: () => void;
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
  /** It is in the form again. */
  isBack: boolean;
}

/**
 * For a form that adds one thing after another. `add` takes the entry out of the form, which can be used again at once,
 * and entries are sent one after another. `qz-refused-entries` shows which were refused. None comes back by itself:
 * people who look at their notes would type the next one over it. Create it in the form's component.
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

  readonly running = computed(() => this.underWay() > 0);
  readonly refused = signal<readonly RefusedEntry<E>[]>([]);

  constructor(private readonly entry: Entry<E>) {}

  add(): void {
    const entry = this.entry.values();
    this.refused.update((all) => all.filter(({ isBack }) => !isBack));
    this.entry.clear();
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
    const { failure, notice } = this.refused().find(({ isBack }) => isBack) ?? notAdded(this.entry.nameOf(typed));
    const halfTyped = same(typed, this.empty) ? [] : [{ entry: typed, failure, notice, isBack: false }];
    const waiting = this.refused().filter((one) => one !== refused && !one.isBack);
    this.refused.set([...waiting, ...halfTyped, { ...refused, isBack: true }]);
    this.entry.fill(refused.entry);
    goToFirstField(this.host);
  }

  private refuse(entry: E, failure: Failure): void {
    const notice = failure.notice(this.entry.nameOf(entry), 'added');
    // Nobody knows whether it was added, so nothing suggests doing it again.
    if (failure.kind === 'unclear' || this.screen.destroyed) return this.toasts.toast(notice);
    this.refused.update((all) => [...all, { entry, failure, notice, isBack: false }]);
    const { refusedWords } = this.entry;
    if (refusedWords) this.toasts.toast(refusedWords(entry));
    else this.telling.tell(failure, notice);
  }
}

function notAdded(name: string): Pick<RefusedEntry<unknown>, 'failure' | 'notice'> {
  const notice = `${name || 'Another entry'} is not added yet.`;
  return { failure: refusal(notice), notice };
}
