import { Signal, WritableSignal, computed, linkedSignal } from '@angular/core';
import { ByName } from './importable-league-schedule-repository';

interface Option<T> {
  name: string;
  value: T;
}

/** One of several choices, each below another, such as country, state and city. A new choice above clears it. */
export class Level<T> {
  readonly options: Signal<Option<T>[]>;
  readonly chosen: WritableSignal<Option<T> | undefined>;

  constructor(options: () => Option<T>[]) {
    this.options = computed(options);
    this.chosen = linkedSignal({ source: this.options, computation: () => undefined });
  }

  value(): T | undefined {
    return this.chosen()?.value;
  }
}

export const levelOf = <T>(node: () => ByName<T> | undefined): Level<T> =>
  new Level(() => Object.entries(node() ?? {}).map(([name, value]) => ({ name, value })));
