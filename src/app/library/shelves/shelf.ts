import { computed, inject } from '@angular/core';
import { StateService, Transition } from '@uirouter/angular';
import { Observable, defer, of, switchMap } from 'rxjs';
import { Read, read } from '../../core/loading/read';
import { injectCurrentParams } from '../../core/navigation/current-state';
import { SingleRecord } from '../../core/requests/single-record';
import { CurrentUser } from '../../identity/current-user';
import { ItemKind, LibraryItem } from '../library-item';

/** A filter of media, or a division of plans. */
export interface Section {
  key: string;
  name: string | null;
}

export type DefaultSection = Partial<Record<Shelf['param'], string>>;

/**
 * One category of a sport's media, or the sport's plans, during one visit. A shelf has sections, such as filters. The
 * address names the one that is shown, and the service remembers it as the person's default.
 */
export abstract class Shelf {
  abstract readonly kind: ItemKind;
  /** What a section is called in the address and in the record of the default. */
  abstract readonly param: 'filter' | 'division';
  abstract readonly listState: string;
  abstract readonly texts: { what: string; picker: string; question: string };
  /** The sections to choose from, in their order. */
  abstract readonly sections: Pick<Read<Section[]>, 'value' | 'isLoading' | 'failure' | 'reload'>;
  protected abstract readonly defaultRecord: SingleRecord<DefaultSection>;

  /** The name of a section, also if it isn't one to choose from. */
  abstract nameOf(section: string): string | null | undefined;
  protected abstract itemsOf(section: string): Observable<LibraryItem[]>;
  /** Reports to analytics, if this shelf does so. */
  trackPick?(section: string): void;
  trackAnswer?(section: string): void;

  private readonly user = inject(CurrentUser);
  private readonly states = inject(StateService);
  protected readonly params = injectCurrentParams(inject(Transition).params());
  protected readonly activity: string = this.params()['activity'];

  /** Undefined if the address names no section. */
  readonly section = computed((): string | undefined => this.params()[this.param] || undefined);
  readonly items = read({ params: this.section, stream: ({ params }) => this.itemsOf(params), defaultValue: [] });
  readonly openItem = computed(() => this.items.value().find(({ src_id }) => `${src_id}` === this.params()['src_id']));
  /** The person's default; null for visitors. */
  readonly default = read({
    stream: (): Observable<DefaultSection | null> =>
      defer(() => this.user.isAuthenticated()).pipe(switchMap((is) => (is ? this.defaultRecord.get() : of(null)))),
  });

  /** Saves the default. A failure shows no message, and for this visit the section is the default all the same. */
  makeDefault(section: string): void {
    const record = { ...this.default.value(), [this.param]: section };
    this.default.update(() => record);
    this.defaultRecord.save(record).subscribe({
      next: (stored) => this.default.update((now) => ({ ...stored, [this.param]: now?.[this.param] })),
      error: () => undefined,
    });
  }

  addressOf({ src_id }: LibraryItem): string {
    return this.states.href(`${this.listState}.details`, { src_id: `${src_id}` });
  }

  open({ src_id }: LibraryItem): void {
    this.states.go(`${this.listState}.details`, { src_id: `${src_id}` });
  }
}
