import {
  DestroyRef,
  Injector,
  Signal,
  WritableSignal,
  computed,
  inject,
  runInInjectionContext,
  signal,
} from '@angular/core';
import { Observable, catchError, finalize, of, switchMap, tap, throwError } from 'rxjs';
import { Failure, failureOf } from '../failures/failure';
import { differences, same } from '../saving/differences';
import { stillOpen } from '../saving/newest-answer';
import { SaveQueue } from '../saving/save-queue';
import { SentChanges } from '../saving/sent-changes';
import { Resendable, UnsavedEdits } from '../saving/unsaved-edits';
import { toldFailure } from '../telling/told-failure';

export interface Saving<T> {
  /** Sends the whole record and gives the stored one. `before` is the record without the changes. */
  save: (record: T, before: T) => Observable<T>;
  /**
   * Reads the record again, after a save was refused because someone else has changed it. Without this, nothing would
   * notice that, so what may be stored isn't sent again by itself.
   */
  reload?: () => Observable<T>;
  /** The record's name, for a toast that says that it could not be saved. */
  name: () => string;
  /** A queue that this record shares with others, so that all their saves wait for each other. */
  queue?: SaveQueue;
}

/** Text is saved this many milliseconds after the last key. */
const PAUSE = 2000;

/**
 * A stored record whose fields save themselves: text after a pause, choices at once. Saves run one after another. Each
 * takes the newest stored record and lays all edits over it that aren't stored yet. A refused edit stays in its field,
 * and goes along with the next save, until the person changes it or the service accepts it. But it waits for the person
 * if someone else's entry would be lost.
 *
 * Create it where things are injected.
 */
export class RecordSaver<T extends object> implements Resendable {
  private readonly injector = inject(Injector);
  private readonly screen = inject(DestroyRef);
  private readonly unsaved = inject(UnsavedEdits);
  private readonly held: WritableSignal<T>;
  private readonly edits = signal<Partial<T>>({});
  private readonly sent = new SentChanges<T>();
  /**
   * Here someone else has entered something meanwhile, as each failure says. Only "Try again" or a new choice replaces
   * that: whoever types on may not have seen it.
   */
  private readonly contested = new Map<keyof T, Failure>();
  private readonly typed = new Map<keyof T, { text: string; pause: ReturnType<typeof setTimeout> }>();
  private readonly saves = signal<readonly object[]>([]);
  private readonly refused = toldFailure();
  private readonly parts = new Map<string, unknown>();
  private isQueued = false;

  /** For its saves and all other requests about the record: each waits for those before it. */
  readonly queue;
  /** The record as the service last gave it. */
  readonly stored;
  /** The record as the person sees it: their edits lie over what is stored. */
  readonly record = computed<T>(() => (isEmpty(this.edits()) ? this.held() : { ...this.held(), ...this.edits() }));
  readonly saving = computed(() => this.saves().length > 0);
  /** Why the last save failed: it was refused, or there was no clear answer. */
  readonly refusal: Signal<Failure | null> = this.refused;

  constructor(
    stored: T,
    private readonly options: Saving<T>,
  ) {
    this.queue = options.queue ?? new SaveQueue();
    this.held = signal(stored);
    this.stored = this.held.asReadonly();
  }

  /** The saver of a part that is stored on its own, such as a telephone. It lives as long as this saver. */
  part<P extends object>(key: string, stored: P, options: Saving<P>): RecordSaver<P> {
    const create = () => new RecordSaver(stored, { ...options, queue: this.queue });
    if (!this.parts.has(key)) this.parts.set(key, runInInjectionContext(this.injector, create));
    return this.parts.get(key) as RecordSaver<P>;
  }

  /** For each change of a text field: the text is saved when the person pauses. */
  type(field: keyof T, text: string): void {
    clearTimeout(this.typed.get(field)?.pause);
    this.typed.set(field, { text, pause: setTimeout(() => this.commit(field), PAUSE) });
    this.unsaved.hold(this);
  }

  isTyping(field: keyof T): boolean {
    return this.typed.has(field);
  }

  /** Whether the person has entered something there that isn't stored. */
  isUnsaved(field: keyof T): boolean {
    return this.isTyping(field) || field in this.edits();
  }

  /** Saves what was typed into the field without waiting any longer. */
  commit(field: keyof T): void {
    if (this.typed.has(field)) this.commitAll([field]);
  }

  /** All texts go in one request: the page may be closing, and a second request would have to wait for the first. */
  send(): void {
    if (this.typed.size > 0) this.commitAll([...this.typed.keys()]);
  }

  sendAgain(): void {
    if (this.isWorthAnotherTry()) this.sendEdits(true);
    else if (this.unsaved.isSigningOut) this.fail(this.refusal());
  }

  /** Forgets all edits that aren't stored. */
  discard(): void {
    for (const { pause } of this.typed.values()) clearTimeout(pause);
    this.typed.clear();
    this.edits.set({});
    this.contested.clear();
    this.refused.clear();
    this.unsaved.release(this);
  }

  /** Saves a choice at once, also if the same one was refused before. */
  edit(changes: Partial<T>): void {
    for (const field of Object.keys(changes)) this.contested.delete(field as keyof T);
    this.enter(changes);
  }

  /** Sends the refused edits once more. */
  retry(): void {
    this.contested.clear();
    this.sendEdits();
  }

  isRefused(field: keyof T): boolean {
    return this.refused() !== null && field in this.edits();
  }

  /** Saves a change that shows only when it is stored. If it is refused, the other edits are sent without it. */
  change(changes: Partial<T>): Observable<T> {
    this.send();
    return this.save(changes).pipe(
      catchError((failure: unknown) => {
        if (!isEmpty(this.edits())) this.sendEdits();
        return throwError(() => failure);
      }),
    );
  }

  /** Takes over a record that was read elsewhere, unless the one here is newer. */
  take(record: T): void {
    if (record === this.held() || version(record) < version(this.held())) return;
    this.held.set(record);
    this.sent.settleEnded();
  }

  /** Takes over a part of the record that was stored on its own. */
  amend(change: (record: T) => T): void {
    this.held.update(change);
  }

  /** For work such as a removal: `saving` is true while it runs. */
  run<R>(work: () => Observable<R>): Observable<R> {
    const save = {};
    this.saves.update((saves) => [...saves, save]);
    const done = finalize<R>(() => this.saves.update((saves) => stillOpen(saves, save)));
    return this.queue.run(() => work().pipe(done));
  }

  private commitAll(fields: (keyof T)[]): void {
    const texts = fields.map((field) => {
      const typed = this.typed.get(field);
      clearTimeout(typed?.pause);
      this.typed.delete(field);
      return [field, typed?.text.trim()];
    });
    this.enter(Object.fromEntries(texts) as Partial<T>);
    if (this.typed.size === 0) this.unsaved.release(this);
  }

  private enter(changes: Partial<T>): void {
    const isRefused = Object.keys(changes).some((field) => this.isRefused(field as keyof T));
    if (!isRefused && isEmpty(differences(changes, this.record()))) return;
    this.edits.update((edits) => ({ ...edits, ...changes }));
    this.sendEdits();
  }

  private isWorthAnotherTry(): boolean {
    const failure = this.refusal();
    if (!failure) return false;
    if (!this.options.reload && (this.screen.destroyed || failure.kind === 'unclear')) return false;
    return failure.kind !== 'refused' || this.unsaved.isSigningOut;
  }

  private sendEdits(isAgain = false): void {
    if (this.isQueued) return;
    this.isQueued = true;
    this.save({}).subscribe({
      // What still waits for a decision is lost now.
      next: () => this.unsaved.isSigningOut && this.fail(this.refusal()),
      error: (failure: unknown) => this.fail(failure, isAgain),
    });
  }

  private fail(thrown: unknown, isAgain = false): void {
    // If no edits are left, a later save has stored them, and this failure no longer matters.
    if (!thrown || isEmpty(this.edits())) return;
    const failure = failureOf(thrown);
    // People have heard that there is no connection.
    if (isAgain && failure.kind !== 'refused' && !this.unsaved.isSigningOut) this.refused.show(failure);
    else this.refused.tell(failure, this.options.name(), 'saved');
    this.unsaved.sendLater(this);
  }

  private save(changes: Partial<T>): Observable<T> {
    return this.run(() => this.request(changes));
  }

  private request(changes: Partial<T>): Observable<T> {
    this.isQueued = false;
    const before = this.held();
    const earlier = this.sent.values;
    const unsaved = differences(this.edits(), before, earlier);
    for (const field of this.contested.keys()) if (!(field in unsaved)) this.contested.delete(field);
    const edits = omit(unsaved, (field) => this.contested.has(field as keyof T));
    this.edits.set(unsaved);
    this.refused.show([...this.contested.values()][0] ?? null);
    const outgoing = differences({ ...edits, ...changes }, before, earlier);
    if (isEmpty(outgoing)) return of(before);
    return this.sent.during(outgoing, this.options.save({ ...before, ...outgoing }, before)).pipe(
      tap((answer) => {
        this.take(answer);
        this.edits.update((now) => without(now, edits));
      }),
      catchError((failure: Failure) => this.afterConflict(failure, before, outgoing, changes)),
    );
  }

  /**
   * After a 409: if someone else has changed only other fields, the edits are sent again on top of those. Otherwise the
   * reason names what they have entered, since "Try again" replaces it.
   */
  private afterConflict(failure: Failure, before: T, outgoing: Partial<T>, changes: Partial<T>): Observable<T> {
    const refuse = () => throwError(() => failure);
    if (failure.status !== 409 || !this.options.reload) return refuse();
    return this.options.reload().pipe(
      catchError(refuse),
      switchMap((newest) => {
        const known = this.sent.possible(before);
        this.take(newest);
        const ours = Object.keys(differences(outgoing, newest)) as (keyof T)[];
        const theirs = ours.filter((field) => !known.some((record) => same(newest[field], record[field])));
        if (theirs.length === 0 && version(newest) > version(before)) return this.request(changes);
        const entered = theirs.map((field) => newest[field]);
        const conflict = naming(entered, failure);
        theirs.forEach((field) => this.contested.set(field, conflict));
        return throwError(() => conflict);
      }),
    );
  }
}

function version({ version = 0 }: { version?: number }): number {
  return version;
}

function naming(theirs: unknown[], failure: Failure): Failure {
  const texts = theirs.filter((value) => typeof value === 'string' && value !== '').map((text) => `“${text}”`);
  if (texts.length === 0) return failure;
  return new Failure(failure.kind, failure.status, [...failure.lines, 'It now says:', ...texts].join(' '));
}

/** The edits without those that are stored now. A field that was edited again during the save keeps its new edit. */
function without<T extends object>(edits: Partial<T>, stored: Partial<T>): Partial<T> {
  return omit(edits, (field) => field in stored && same(edits[field as keyof T], stored[field as keyof T]));
}

const omit = <T extends object>(edits: Partial<T>, isLeftOut: (field: string) => boolean): Partial<T> =>
  Object.fromEntries(Object.entries(edits).filter(([field]) => !isLeftOut(field))) as Partial<T>;

const isEmpty = (changes: object): boolean => Object.keys(changes).length === 0;
