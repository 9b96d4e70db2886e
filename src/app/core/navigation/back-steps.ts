import { DestroyRef, Injectable, Injector, afterNextRender, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Transition, TransitionService } from '@uirouter/angular';
import { Subject, firstValueFrom, fromEvent, race, timer } from 'rxjs';

/** How long the browser gets to go back when asked, in milliseconds. */
const PATIENCE = 1000;

/**
 * Lets the Back button undo what has no address of its own, the latest first. A browser can't refuse a step back, so
 * each claim adds an entry with the page's address to the history, and takes it away again when it ends.
 */
@Injectable({ providedIn: 'root' })
export class BackSteps {
  private readonly injector = inject(Injector);
  private readonly arrivals = new Subject<void>();
  private claims: { undo: () => void }[] = [];
  private address = '';
  private returning: Promise<void> | undefined;
  /** The way to another page, once nothing but its end is left. */
  private moveUnderWay: Transition | undefined;

  constructor() {
    // Pages open at their top. The entries that are added here would take them back to where they were scrolled then.
    history.scrollRestoration = 'manual';
    fromEvent(window, 'popstate', { capture: true })
      .pipe(takeUntilDestroyed())
      .subscribe((step) => this.follow(step));
    inject(TransitionService, { optional: true })?.onFinish({}, (move) => this.makeWayFor(move));
    // A reload ends the claims, and leaves their entries.
    this.settle();
  }

  /** Gives the function that ends the claim. */
  claim(undo: () => void): () => void {
    const claim = { undo };
    this.claims.push(claim);
    this.address = location.href;
    this.settle();
    return () => {
      this.claims = this.claims.filter((other) => other !== claim);
      this.settle();
    };
  }

  private follow(step: Event): void {
    const isSamePage = location.href === this.address;
    const staysOnPage = isSamePage && this.claims.length > 0;
    // The router would have nothing to do, but every open dialog would close.
    if (staysOnPage || (isSamePage && this.returning)) step.stopImmediatePropagation();
    if (this.returning) return this.arrivals.next();
    const undone = this.claims.splice(addedEntries());
    if (staysOnPage) undone.reverse().forEach(({ undo }) => undo());
    this.settle();
  }

  /** The next page's entry must come right after this page's own. What still lies over that page gets its steps there. */
  private async makeWayFor(move: Transition): Promise<void> {
    if (!changesAddress(move)) return;
    this.moveUnderWay = move;
    const arrive = (): void => {
      if (this.moveUnderWay !== move) return;
      this.moveUnderWay = undefined;
      this.address = location.href;
      this.settle();
    };
    // What belonged to the page before has ended its claims by then.
    const settleLater = () => afterNextRender(arrive, { injector: this.injector });
    move.promise.then(settleLater, settleLater);
    this.settle();
    while (this.returning) await this.returning;
  }

  /** Brings the history to one entry for each claim. */
  private settle(): void {
    if (this.returning) return;
    const wanted = this.moveUnderWay ? 0 : this.claims.length;
    while (addedEntries() < wanted) history.pushState({ addedEntries: addedEntries() + 1 }, '');
    if (addedEntries() > wanted) this.goBack(addedEntries() - wanted);
  }

  private goBack(entries: number): void {
    // Whoever goes back in the same moment may come out on the page before.
    this.address = location.href;
    const from = addedEntries();
    this.returning = firstValueFrom(race(this.arrivals, timer(PATIENCE))).then(() => {
      this.returning = undefined;
      if (addedEntries() !== from) this.settle();
    });
    goBackBy(entries);
  }
}

/** Claims a step back for as long as the component or store that calls it lives. */
export function onStepBack(undo: () => void): void {
  inject(DestroyRef).onDestroy(inject(BackSteps).claim(undo));
}

const addedEntries = (): number => (history.state as { addedEntries?: number } | null)?.addedEntries ?? 0;

/** The page's own entries. The compiler doesn't know them yet, nor does every browser. */
interface Navigation {
  currentEntry: { index: number };
  entries(): { key: string }[];
  traverseTo(key: string): Record<'committed' | 'finished', Promise<unknown>>;
}

/** A frame in a dialog, such as a survey's, may have added entries of its own: `history` would go back by those. */
function goBackBy(entries: number): void {
  const { navigation } = globalThis as { navigation?: Navigation };
  const target = navigation?.entries()[navigation.currentEntry.index - entries];
  if (!navigation || !target) return history.go(-entries);
  // Whoever goes somewhere else meanwhile ends it.
  Promise.all(Object.values(navigation.traverseTo(target.key))).catch(() => undefined);
}

function changesAddress(move: Transition): boolean {
  const { stateService } = move.router;
  return stateService.href(move.to(), move.params('to')) !== stateService.href(move.from(), move.params('from'));
}
