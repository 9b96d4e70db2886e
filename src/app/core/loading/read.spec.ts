/*
 * Drives `read` by hand: each request gets a `Subject` of its own, so a test decides when an
 * answer or failure arrives. Requests start in an effect, so a tick must come before the next
 * entry of `answers` exists.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { withRecord, withoutRecord } from './list-changes';
import { read } from './read';

interface Entry {
  id: number;
  version?: number;
}

describe('read', () => {
  function start() {
    const season = signal<number | undefined>(1);
    const answers: Subject<Entry[]>[] = [];
    const list = TestBed.runInInjectionContext(() =>
      read({ params: season, stream: () => (answers[answers.length] = new Subject()), defaultValue: [] }),
    );
    TestBed.tick();
    return { season, answers, list };
  }

  it('never shows the answer for the last choice after a new one', () => {
    const { season, answers, list } = start();
    answers[0].next([{ id: 1 }]);
    season.set(2);
    // No tick yet, so the old request is still subscribed. Its answer is dropped because the new
    // choice brought a new `changes` list.
    answers[0].next([{ id: 11 }]);
    expect([list.value(), list.isLoading()]).toEqual([[], true]);
    TestBed.tick();
    answers[1].next([{ id: 2 }]);
    expect([list.value(), answers[0].observed]).toEqual([[{ id: 2 }], false]);
  });

  it('keeps what was stored while the list was being read', () => {
    const { answers, list } = start();
    list.update(withRecord({ id: 3 }));
    list.update(withoutRecord({ id: 1 }));
    list.update(withRecord<Entry>({ id: 2, version: 1 }));
    // The three changes are replayed on this answer: 3 is added, 1 is removed, and 2 keeps version
    // 2, since the stored version 1 is older.
    answers[0].next([{ id: 1 }, { id: 2, version: 2 }]);
    expect(list.value()).toEqual([{ id: 2, version: 2 }, { id: 3 }]);
  });

  it('stays unknown if the first read fails, and keeps its value if a later one fails', () => {
    const { answers, list } = start();
    answers[0].error(undefined);
    // With no answer and no read under way, a change is neither applied nor kept for later.
    list.update(withRecord({ id: 3 }));
    expect([list.value(), list.isKnown(), list.failure() !== null]).toEqual([[], false, true]);
    list.reload();
    TestBed.tick();
    answers[1].next([{ id: 1 }]);
    // Reloading carries the last answer along, which is why it outlasts the failure below.
    list.reload();
    TestBed.tick();
    answers[2].error('down');
    expect([list.value(), list.failure() !== null]).toEqual([[{ id: 1 }], true]);
  });
});
