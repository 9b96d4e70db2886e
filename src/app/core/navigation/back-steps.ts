import { DestroyRef, Injectable, Injector, afterNextRender, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Transition, TransitionService } from '@uirouter/angular';
import { Subject, firstValueFrom, fromEvent, race, timer } from 'rxjs';

/** We wait at most this many milliseconds for the browser to go back. */
const PATIENCE = 1000;

/** The options for the move out of a team or league that the person has left. Back leads past all its pages then. */
export const FOR_GOOD = { reload: true, custom: { isForGood: true } } as const;

/**
 * Lets the Back button close what has no address of its own, such as a dialog; the latest first. Browsers can't keep
 * someone from going back. So each claim adds an entry with the same address to the history, and Back only removes
 * that.
 */
@Injectable({ providedIn: 'root' })
export class BackSteps {
  private readonly injector = inject(Injector);
  private readonly arrivals = new Subject<void>();
  private claims: { undo: () => void }[] = [];
  private address = '';
  private returning: Promise<void> | undefined;
  /** The addresses of the teams and leagues that were left for good. */
  private closed: string[] = [];
  /** The move to another page, until that page is drawn. */
  private moveUnderWay: Transition | undefined;

  constructor() {
    // Otherwise, going back over the added entries would scroll the page.
    history.scrollRestoration = 'manual';
    fromEvent(window, 'popstate', { capture: true })
      .pipe(takeUntilDestroyed())
      .subscribe((step) => this.follow(step));
    inject(TransitionService, { optional: true })?.onFinish({}, (move) => this.makeWayFor(move));
    // After a reload there are no claims, but their entries are still in the history.
    this.settle();
  }

  /** From now on, Back calls `undo`, until the returned function is called. */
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
    // Instead of a page that is closed by now, its entry shows the open one.
    if (this.isClosed(location.href)) history.replaceState({ addedEntries: this.returning ? 0 : 1 }, '', this.address);
    const isSamePage = location.href === this.address;
    const staysOnPage = isSamePage && this.claims.length > 0;
    // The router must not hear of this step: it would close every open dialog.
    if (staysOnPage || (isSamePage && this.returning)) step.stopImmediatePropagation();
    if (this.returning) return this.arrivals.next();
    const undone = this.claims.splice(addedEntries());
    if (staysOnPage) undone.reverse().forEach(({ undo }) => undo());
    this.settle();
  }

  /** Removes the added entries before the next page opens, so that one Back leads from there to this page. */
  private async makeWayFor(move: Transition): Promise<void> {
    if (!changesAddress(move)) return;
    this.moveUnderWay = move;
    const arrive = (): void => {
      if (this.moveUnderWay !== move) return;
      this.moveUnderWay = undefined;
      this.address = location.href;
      this.closed = [...this.closed, ...areaLeftBy(move)].filter((area) => !isPartOf(area, location.href));
      const repeated = this.repeatedEntries();
      if (repeated) history.replaceState({ addedEntries: repeated + this.claims.length }, '');
      this.settle();
    };
    // After the next page is drawn, the last page's claims have ended.
    const settleLater = () => afterNextRender(arrive, { injector: this.injector });
    move.promise.then(settleLater, settleLater);
    this.settle();
    while (this.returning) await this.returning;
  }

  private isClosed(address: string | null): boolean {
    return this.closed.some((area) => isPartOf(area, address ?? ''));
  }

  /**
   * How many steps back would show this same page again, or a closed one. That is so if a list has replaced the event
   * that was opened from it, or if someone has left a team.
   */
  private repeatedEntries(): number {
    let count = 0;
    const isRepeated = (address: string | null) => address === location.href || this.isClosed(address);
    for (let before = entryBefore(1); before && isRepeated(before.url); before = entryBefore(count + 1)) {
      // Going back to another document would load the page anew.
      if (!before.sameDocument || addedEntries() > 0) break;
      count++;
    }
    return count;
  }

  /** Adds or removes entries until there is one for each claim. */
  private settle(): void {
    if (this.returning) return;
    const wanted = this.moveUnderWay ? 0 : this.claims.length;
    while (addedEntries() < wanted) history.pushState({ addedEntries: addedEntries() + 1 }, '');
    if (addedEntries() > wanted) this.goBack(addedEntries() - wanted);
  }

  private goBack(entries: number): void {
    // If the person presses Back in the same moment, they may come to the page before this one.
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

/** The address of the team or league that a move has left for good. */
function areaLeftBy(move: Transition): string[] {
  const area = move.exiting().findLast(({ name, url }) => name && url);
  if (!area || !move.success || move.options().custom !== FOR_GOOD.custom) return [];
  const path = move.router.stateService.href(area, move.params('from'), { inherit: false });
  return [new URL(path, location.href).href];
}

const isPartOf = (area: string, address: string): boolean => `${address}/`.startsWith(`${area}/`);

/** A newer interface to the history. Neither TypeScript nor every browser has it yet. */
interface Navigation {
  currentEntry: { index: number };
  entries(): { key: string; url: string | null; sameDocument: boolean }[];
  traverseTo(key: string): Record<'committed' | 'finished', Promise<unknown>>;
}

const { navigation } = globalThis as { navigation?: Navigation };

const entryBefore = (steps: number) => navigation?.entries()[navigation.currentEntry.index - steps];

/** With `history` alone, entries that a frame has added would count too, such as those of a survey. */
function goBackBy(entries: number): void {
  const target = entryBefore(entries);
  if (!navigation || !target) return history.go(-entries);
  // It fails if the person goes elsewhere meanwhile.
  Promise.all(Object.values(navigation.traverseTo(target.key))).catch(() => undefined);
}

export function changesAddress(move: Transition): boolean {
  const { stateService } = move.router;
  return stateService.href(move.to(), move.params('to')) !== stateService.href(move.from(), move.params('from'));
}
