import { computed, signal } from '@angular/core';
import { TeamEvent } from '../../team/events/event';

/** The events that a manager has ticked, in that order. An event that leaves the list isn't ticked any more. */
export class EventSelection {
  private readonly ticked = signal<ReadonlySet<number>>(new Set());
  private readonly listed = computed(() => new Set(this.events().map(({ id }) => id)));

  readonly isOn = signal(false);
  readonly ids = computed(() => [...this.ticked()].filter((id) => this.listed().has(id)));
  readonly hasAll = computed(() => this.ids().length === this.listed().size);
  readonly hasSome = computed(() => this.ids().length > 0 && !this.hasAll());

  constructor(private readonly events: () => readonly TeamEvent[]) {}

  has({ id }: TeamEvent): boolean {
    return this.ticked().has(id);
  }

  toggle({ id }: TeamEvent): void {
    const ticked = new Set(this.ticked());
    if (!ticked.delete(id)) ticked.add(id);
    this.ticked.set(ticked);
  }

  /** Ticks all events or none, also those on other pages and those that the search hides. */
  toggleAll(): void {
    this.ticked.set(this.hasAll() ? new Set() : this.listed());
  }

  cancel(): void {
    this.ticked.set(new Set());
    this.isOn.set(false);
  }
}
