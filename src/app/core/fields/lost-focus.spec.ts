/*
 * Plays through the ways in which a focused element can disappear, and checks where
 * `catchLostFocus` puts the focus and whether `isStillAt` lets an answer move it. The small pages
 * remove or redraw their buttons through signals. After each change, a tick draws the page and the
 * timers run, because the code under test reacts both after a render and in a timeout after
 * `focusout`.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { control, field, show } from '../../../testing/screen';
import { catchLostFocus, isStillAt } from './lost-focus';

const focused = () => document.activeElement as HTMLElement;

beforeEach(() => {
  vi.useFakeTimers();
  // The tests' browser draws nothing.
  vi.spyOn(Element.prototype, 'getClientRects').mockImplementation(function (this: Element) {
    // Visibility is judged by the number of these rectangles, so here an element counts as visible
    // as long as it is in the document.
    return (this.isConnected ? [{}] : []) as unknown as DOMRectList;
  });
  TestBed.runInInjectionContext(catchLostFocus);
});

afterEach(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
});

it('does not give the focus back to a field that was left at once', () => {
  const [first, second] = [0, 1].map(() => document.body.appendChild(document.createElement('input')));
  first.focus();
  second.focus();
  // The field is still visible and usable when the focus leaves it, so it is forgotten and not
  // recovered.
  second.blur();
  vi.runAllTimers();
  expect(focused()).toBe(document.body);
});

@Component({
  template: `
    <main>
      <table>
        @for (name of names(); track name) {
          <tbody [attr.aria-label]="name">
            @if (name === saved()) {
              <tr></tr>
            } @else {
              <tr>
                <td><button>Remove</button></td>
              </tr>
            }
            <tr></tr>
          </tbody>
        }
      </table>
    </main>
    <dialog><button>Yes</button></dialog>
  `,
})
class Rows {
  readonly names = signal(['Ann', 'Bo', 'Cy']);
  readonly saved = signal('');
}

describe('when a row has gone', () => {
  const rowOf = (name: string) => document.querySelector(`[aria-label=${name}] tr`) as HTMLElement;
  const buttonOf = (name: string) => control('Remove', rowOf(name));

  function open() {
    const { names, saved } = show(Rows).componentInstance;
    const draw = () => {
      TestBed.tick();
      vi.runAllTimers();
    };
    // A removal takes two drawings, as with a real save: first the button's row is replaced by an
    // empty one, then the whole group goes.
    return (gone: string) => {
      saved.set(gone);
      draw();
      names.update((all) => all.filter((name) => name !== gone));
      draw();
    };
  }

  it('focuses the same button in the next row, if the button opens a dialog first', () => {
    const remove = open();
    // The focus visits the dialog and returns to the same button. That return keeps the note that
    // a dialog was opened; focusing another button of the page would clear it.
    for (const button of [buttonOf('Ann'), control('Yes'), buttonOf('Ann')]) button.focus();
    remove('Ann');
    expect(focused()).toBe(buttonOf('Bo'));
  });

  it('focuses the next row itself, or else the last one, if the button acts at once', () => {
    const remove = open();
    buttonOf('Bo').focus();
    remove('Bo');
    // No dialog was involved, so the row gets the focus and not its Remove button. After Cy there
    // is no next row, which leaves Ann, and after Ann only `main`.
    expect(focused()).toBe(rowOf('Cy'));
    remove('Cy');
    expect(focused()).toBe(rowOf('Ann'));
    remove('Ann');
    expect(focused().localName).toBe('main');
  });
});

@Component({
  template: `
    <main>
      <table>
        <tbody>
          @for (name of names(); track name) {
            <tr>
              <td><button>Delete</button></td>
            </tr>
          }
        </tbody>
      </table>
    </main>
  `,
})
class LastPage {
  readonly names = signal(['Cy']);
}

it('focuses no row of the page before when the last page is empty', () => {
  const { names } = show(LastPage).componentInstance;
  control('Delete').focus();
  // The table's body stays while its row is exchanged. Both new rows have a Delete button, and
  // with two candidates neither is taken for the old one's replacement.
  names.set(['Ann', 'Bo']);
  TestBed.tick();
  vi.runAllTimers();
  expect(focused().localName).toBe('main');
});

@Component({
  template: `
    <main>
      <table>
        @for (name of ['Ann', 'Bo']; track name) {
          <tbody>
            @if (isSaving()) {
              <tr></tr>
            } @else {
              <tr>
                <td><button>Approve</button></td>
              </tr>
            }
          </tbody>
        }
      </table>
      @if (isSaving()) {
        Saving...
      } @else {
        <button>Save</button>
      }
    </main>
  `,
})
class Saving {
  readonly isSaving = signal(false);
}

it.each(['a row', 'a form'])('focuses the button of %s again if it is drawn anew, as after a refused save', (place) => {
  const { isSaving } = show(Saving).componentInstance;
  // The buttons are Ann's Approve, Bo's Approve and Save. Bo's is used because a search that went
  // beyond its own row would meet Ann's as well.
  const button = () => [...document.querySelectorAll('button')][place === 'a row' ? 1 : 2];
  button().focus();
  // While saving, the button is gone and a substitute may hold the focus. That still counts as
  // lost, so the new button with the same name gets it in the second round.
  for (const saving of [true, false]) {
    isSaving.set(saving);
    TestBed.tick();
    vi.runAllTimers();
  }
  expect(focused()).toBe(button());
});

@Component({
  template: `
    <main>
      <form>
        @if (isSaving()) {
          Saving...
        } @else {
          <button type="button">Save</button>
        }
        <input aria-label="Name" />
      </form>
      <input aria-label="Search" />
    </main>
    <dialog><input aria-label="Question" /></dialog>
  `,
})
class Answered {
  readonly isSaving = signal(false);
}

/**
 * A press outside the last used element makes the code forget it. From then on, `isStillAt` goes
 * by where the focus really is.
 */
const beside = () => document.body.dispatchEvent(new Event('pointerdown', { bubbles: true }));
const at = (label: string) => () => field(label).focus();

// Without a press, the vanished Save button still counts, and the form was around it. After a
// press, a lost focus or one in Name allows the move. Search becomes the last used element and
// lies outside the form. A dialog's field doesn't replace the last used element, so the press has
// to come first for the question to decide.
it.each<[string, boolean, (() => void)[]]>([
  ['waits there', true, []],
  ['has pressed beside it', true, [beside]],
  ['has tapped a button that takes no focus from its field', true, [at('Name'), beside]],
  ['types elsewhere', false, [at('Search')]],
  ['has a question to answer', false, [beside, at('Question')]],
])('an answer may move the focus of someone who %s: %s', (_, expected, steps) => {
  const { isSaving } = show(Answered).componentInstance;
  control('Save').focus();
  isSaving.set(true);
  TestBed.tick();
  vi.runAllTimers();
  for (const step of steps) step();
  expect(isStillAt(document.forms[0])).toBe(expected);
});
