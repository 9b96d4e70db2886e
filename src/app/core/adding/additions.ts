import { ElementRef, computed, inject, signal } from '@angular/core';
import { Observable, finalize } from 'rxjs';
import { failureOf } from '../failures/failure';
import { focusFirstField, goToFirstField } from '../fields/first-field';
import { injectDrawAround } from '../layout/draw-around';
import { same } from '../saving/differences';
import { SaveQueue } from '../saving/save-queue';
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
}

/** An entry that isn't added, with the reason. */
interface WaitingEntry<E> {
  entry: E;
  notice: string;
}

/**
 * For a form that adds one thing after another. `add` takes the entry out of the form, which can be used again at once,
 * and entries are sent one after another. Meanwhile the mouse rests on "Add", so that must not move: the form stands
 * above all that it adds, and `qz-not-added` directly below it. Create it in the form's component.
 */
export class Additions<E> {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly toasts = inject(ToastService);
  private readonly drawAround = injectDrawAround();
  private readonly queue = new SaveQueue();
  private readonly underWay = signal(0);

  readonly running = computed(() => this.underWay() > 0);
  readonly waiting = signal<readonly WaitingEntry<E>[]>([]);

  constructor(private readonly entry: Entry<E>) {}

  add(): void {
    const entry = this.entry.values();
    this.entry.clear();
    focusFirstField(this.host);

    this.underWay.update((count) => count + 1);
    this.queue
      .run(() => this.entry.send(entry))
      .pipe(finalize(() => this.end()))
      .subscribe({
        error: (thrown: unknown) => {
          const notice = failureOf(thrown).notice(this.entry.nameOf(entry), 'added');
          this.waiting.update((all) => [...all, { entry, notice }]);
          this.toasts.toast(notice);
        },
      });
  }

  /** Puts an entry back into the form. What is half typed there waits in its place. */
  takeBack(one: WaitingEntry<E>): void {
    const typed = this.entry.values();
    this.entry.clear();
    const notice = `${this.entry.nameOf(typed) || 'Another entry'} is not added yet.`;
    this.dismiss(one, ...(same(typed, this.entry.values()) ? [] : [{ entry: typed, notice }]));
    this.entry.fill(one.entry);
    goToFirstField(this.host);
  }

  /** Waves an entry away, or lets another wait in its place. */
  dismiss(one: WaitingEntry<E>, ...others: WaitingEntry<E>[]): void {
    this.waiting.update((all) => all.flatMap((other) => (other === one ? others : other)));
  }

  /** An answer may not move the form that is used by now, nor the page for someone who has scrolled on. */
  private end(): void {
    this.underWay.update((count) => count - 1);
    const used = document.querySelector(':focus');
    const { top = -1 } = used?.getBoundingClientRect() ?? {};
    if (used && top >= 0 && top < innerHeight) this.drawAround(used);
  }
}
