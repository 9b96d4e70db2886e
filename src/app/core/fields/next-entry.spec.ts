/*
 * Runs a small form through submit, wait and answer, and checks where the keys typed meanwhile end
 * up. `begin` submits a first entry and leaves the form busy, `typeKeys` plays the person who
 * types on, and `answer` plays the reply. A successful `answer` also draws the page, which lets
 * held text into the fields, so keys for the next entry must be typed before it.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { field, fill, press, show } from '../../../testing/screen';
import { catchLostFocus } from './lost-focus';
import { injectNextEntry } from './next-entry';

@Component({
  template: `
    <form (submit)="$event.preventDefault(); add()">
      <input #name aria-label="Name" [readonly]="isBusy()" />
      <input #email aria-label="Email" [readonly]="isBusy()" />
      <button>Add</button>
    </form>
    <input aria-label="Search" />
  `,
})
class Additions {
  readonly isBusy = signal(false);
  readonly added: string[] = [];
  /**
   * Field initializers run from top to bottom, so `isBusy` has to stand above this line.
   */
  readonly nextEntry = injectNextEntry(this.isBusy);

  add(): void {
    this.added.push(`${field('Name').value} ${field('Email').value}`);
    this.isBusy.set(true);
  }

  answer(isRefused = false): void {
    this.isBusy.set(false);
    if (!isRefused) {
      // The reset must come before the draw below: `nextEntry` only schedules the filling, and a
      // later reset would wipe the filled-in text.
      document.forms[0].reset();
      this.nextEntry();
    }
    TestBed.tick();
  }
}

/** Like real keys: each goes to the focused field, and changes its text if nothing holds the key back. */
function typeKeys(...keys: string[]): void {
  // "boo" becomes three keys, while "Tab" and "Enter" contain a capital and stay whole.
  for (const key of keys.flatMap((one) => (one.length > 1 && one === one.toLowerCase() ? [...one] : [one]))) {
    const at = document.activeElement as HTMLInputElement;
    // `dispatchEvent` gives false once a handler calls `preventDefault`, which works only on a
    // cancelable event.
    const isFree = at.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true }));
    if (isFree && key.length === 1 && !at.readOnly) at.value += key;
  }
}

describe('the next entry', () => {
  beforeEach(() => {
    vi.spyOn(Element.prototype, 'getClientRects').mockReturnValue([{}] as unknown as DOMRectList);
    TestBed.runInInjectionContext(catchLostFocus);
  });
  afterEach(() => vi.restoreAllMocks());

  function begin() {
    const additions = show(Additions).componentInstance;
    fill('Name', 'ann');
    field('Email').focus();
    press('Add');
    return additions;
  }
  const values = () => ['Name', 'Email'].map((label) => field(label).value);
  const focused = () => (document.activeElement as HTMLElement).ariaLabel;

  it('gets the cursor, and what was typed while the entry before was being stored', () => {
    const additions = begin();
    // The first Tab is dropped because nothing is held yet, and Backspace takes one "o": "bo", a
    // tab and "b@x" remain held.
    typeKeys('Tab', 'boo', 'Backspace', 'Tab', 'b@x');
    expect(values()).toEqual(['ann', '']);
    additions.answer();
    expect([values(), focused()]).toEqual([['bo', 'b@x'], 'Email']);
  });

  it('is sent at once if Enter was pressed meanwhile, and so is each entry after it', () => {
    const additions = begin();
    // The doubled Enter counts as one break, so "bo", "cy" and "d" are held as three entries. No
    // Enter follows "d", so it is filled in but not sent.
    typeKeys('bo', 'Enter', 'Enter', 'cy', 'Enter', 'd');
    for (const added of [2, 3]) {
      additions.answer();
      expect(additions.added).toHaveLength(added);
    }
    additions.answer();
    expect([additions.added, values()]).toEqual([
      ['ann ', 'bo ', 'cy '],
      ['d', ''],
    ]);
  });

  it('waits until a refused entry is corrected, even if the person types on', () => {
    const additions = begin();
    typeKeys('b');
    additions.answer(true);
    // The form is no longer busy, but this key follows "b" within the pause and is held too.
    typeKeys('o');
    expect(values()).toEqual(['ann', '']);
    press('Add');
    additions.answer();
    expect(values()).toEqual(['bo', '']);
  });

  it('is added only once if the person types it again over the refused one', () => {
    const additions = begin();
    typeKeys('bo', 'Enter', 'cy', 'Enter');
    additions.answer(true);
    fill('Name', 'bob');
    // "bob" starts with the held "bo", so that entry is dropped here and only "cy" is left to
    // send.
    press('Add');
    for (let answers = 0; answers < 2; answers++) additions.answer();
    expect([additions.added, values()]).toEqual([
      ['ann ', 'bob ', 'cy '],
      ['', ''],
    ]);
  });

  it('holds no keys back if the entry before was added without its form', () => {
    const additions = show(Additions).componentInstance;
    // No form was submitted yet, so this call must leave nothing pending, or the "a" below would
    // be held back.
    additions.nextEntry();
    TestBed.tick();
    fill('Name', 'ann');
    press('Add');
    additions.answer(true);
    field('Name').focus();
    typeKeys('a');
    expect(field('Name').value).toBe('anna');
  });

  it('leaves the cursor where it is if the person types elsewhere', () => {
    const additions = begin();
    field('Search').focus();
    typeKeys('x');
    additions.answer();
    expect([field('Search').value, focused(), values()]).toEqual(['x', 'Search', ['', '']]);
  });
});
