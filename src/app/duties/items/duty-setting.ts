import { computed, effect, inject, signal, untracked } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { EMPTY, Observable, catchError, map, of, tap } from 'rxjs';
import { Failure } from '../../core/failures/failure';
import { enteredValues } from '../../core/fields/entered-values';
import { read } from '../../core/loading/read';
import { noneYet } from '../../core/requests/none-yet';
import { Server } from '../../core/requests/server';
import { SingleRecord } from '../../core/requests/single-record';
import { Edits } from '../../core/saving/edits';
import { TeamStore } from '../../team/team-store';

interface Setting {
  is_enabled: boolean;
  created_at?: string;
}

interface Kind<T extends object> extends Pick<Edits<T>, 'together' | 'lists'> {
  feature: string;
  defaults(): T;
  record(duty: number): SingleRecord<T>;
}

const NEW_ITEM = 0;

/** One of the two ways in which an item is handed out: what is stored of it, and the form that edits that. */
export class DutySetting<T extends Setting, F extends FormGroup = FormGroup> {
  private readonly team = inject(TeamStore);
  private readonly server = inject(Server);

  readonly isOffered = computed(() => this.team.hasFeature(this.kind.feature));
  /** Follows the form. */
  readonly isOn = computed(() => this.stored.isKnown() && this.isTicked());
  readonly failure = signal<Failure | null>(null);
  readonly stored = read({
    params: () => (this.isOffered() ? (this.duty() ?? NEW_ITEM) : undefined),
    stream: ({ params: duty }) => (duty === NEW_ITEM ? of(this.kind.defaults()) : this.storedOrDefaults(duty)),
  });

  private readonly isTicked = signal(false);

  constructor(
    private readonly duty: () => number | undefined,
    readonly form: F,
    private readonly kind: Kind<T>,
  ) {
    form.valueChanges.subscribe(({ is_enabled }: Partial<Setting>) => this.isTicked.set(Boolean(is_enabled)));
    effect(() => {
      const stored = this.stored.value();
      untracked(() => form.reset(stored));
    });
  }

  /** Drops what was entered and shows what the service holds now, or fresh defaults for a new item. */
  restore(): void {
    this.failure.set(null);
    this.form.reset(this.stored.value());
    this.stored.reload();
  }

  /** Sends nothing if the stored setting could not be read: that would replace it by the defaults. */
  save(duty: number): Observable<T> {
    const stored = this.stored.value();
    if (!stored) return EMPTY;
    const { together, lists } = this.kind;
    const edits = { opened: stored, edited: { ...stored, ...enteredValues(this.form) }, together, lists };
    const save = (setting: T) => this.kind.record(duty).save(setting);
    const isNew = this.duty() === undefined;
    return (
      isNew
        ? save(edits.edited)
        : this.server.mergeAndSave(`${this.kind.feature} ${duty}`, edits, this.storedOrDefaults(duty), save)
    ).pipe(tap((saved) => duty === this.duty() && this.stored.update(() => saved)));
  }

  private storedOrDefaults(duty: number): Observable<T> {
    const stored = this.kind.record(duty).get();
    return stored.pipe(
      catchError(noneYet),
      map((answer) => (answer.created_at ? (answer as T) : this.kind.defaults())),
    );
  }
}
