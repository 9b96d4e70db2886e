/*
 * Tests Additions together with NotAdded on a small form with two fields. Each send is recorded
 * and answered by a Subject, so that a test decides when and how an entry ends. The tests then
 * compare the form, the waiting entries and the toasts.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { Observable, Subject } from 'rxjs';
import { field, fill, press, show, textsOf } from '../../../testing/screen';
import { Failure } from '../failures/failure';
import { catchLostFocus } from '../fields/lost-focus';
import { ToastService } from '../toasts/toast-service';
import { Additions } from './additions';
import { NotAdded } from './not-added';

@Component({
  imports: [ReactiveFormsModule, NotAdded],
  template: `
    <form [formGroup]="form" (ngSubmit)="additions.add()">
      <input aria-label="Name" formControlName="name" />
      <input aria-label="Minimum" formControlName="minimum" />
      <button>Add</button>
    </form>
    <qz-not-added [of]="additions" />
  `,
})
class Positions {
  /**
   * With nonNullable, a reset brings back the empty string and not null, so a cleared form
   * compares equal to an untouched one.
   */
  readonly form = new FormGroup({
    name: new FormControl('', { nonNullable: true }),
    minimum: new FormControl('', { nonNullable: true }),
  });
  readonly sent: string[] = [];
  readonly answers: Subject<void>[] = [];
  /**
   * Additions injects what it needs in its own fields, so it has to be created where injection
   * works, as in this initializer.
   */
  readonly additions = new Additions({
    values: () => this.form.getRawValue(),
    // A reactive form writes to its inputs at once, which is what allows the text to be selected
    // right after.
    fill: (values) => this.form.reset(values),
    clear: () => this.form.reset(),
    nameOf: ({ name }) => name,
    send: ({ name, minimum }): Observable<void> => {
      // An empty minimum is left out: "Libero" with "2" is recorded as "Libero 2", and "Keeper"
      // without one as "Keeper".
      this.sent.push([name, minimum].filter(Boolean).join(' '));
      this.answers.push(new Subject());
      return this.answers[this.answers.length - 1];
    },
  });
}

describe('Additions', () => {
  function open() {
    const toasts: string[] = [];
    vi.spyOn(TestBed.inject(ToastService), 'toast').mockImplementation((notice) => toasts.push(notice));
    TestBed.runInInjectionContext(catchLostFocus);
    const screen = show(Positions);
    const { sent, answers } = screen.componentInstance;
    const add = (name: string) => {
      fill('Name', name);
      field('Name').focus();
      press('Add');
    };
    // The place counts sends, not presses of "Add": an entry gets its Subject only when its turn
    // comes. The tick draws the failure before a test looks for it.
    const fail = (place: number, kind: Failure['kind'] = 'refused') => {
      answers[place].error(new Failure(kind, 409, 'In use.'));
      TestBed.tick();
    };
    const accept = (place: number) => answers[place].complete();
    const waiting = () => textsOf('.failures > span');
    return { screen, sent, toasts, add, fail, accept, waiting, name: field('Name') };
  }

  it('empties the form at once, and sends one entry after another', () => {
    const { sent, add, accept, name } = open();
    for (const one of ['Goalie', 'Libero', 'Keeper']) add(one);
    // Three were added, but only the first is sent while its answer is open.
    expect([sent, name.value, document.activeElement]).toEqual([['Goalie'], '', name]);
    accept(0);
    accept(1);
    expect(sent).toEqual(['Goalie', 'Libero', 'Keeper']);
  });

  it.each<[Failure['kind'], string]>([
    ['refused', 'Libero could not be added. In use.'],
    ['unsent', 'Libero could not be added. In use.'],
    ['unclear', 'Libero may not have been added. In use.'],
  ])('lets an entry that was %s wait until "Edit" brings it back, selected', (kind, reason) => {
    const { toasts, add, fail, accept, name, sent, waiting } = open();
    fill('Minimum', '2');
    add('Libero');
    fail(0, kind);
    expect([name.value, field('Minimum').value, waiting(), toasts]).toEqual(['', '', [reason], [reason]]);
    // An entry that failed doesn't hold up the queue: this one is sent while "Libero" still waits.
    add('Keeper');
    accept(1);
    press('Edit');
    // The whole name is selected, from 0 to 6, so typing replaces it. The minimum came back too,
    // which is why "Libera 2" is sent below.
    expect([name.value, name.selectionStart, name.selectionEnd, field('Minimum').value]).toEqual(['Libero', 0, 6, '2']);
    expect(waiting()).toEqual([]);
    add('Libera');
    expect(sent).toEqual(['Libero 2', 'Keeper', 'Libera 2']);
  });

  it('exchanges it with what is half typed, and loses neither until "Dismiss"', () => {
    const { add, fail, name, waiting } = open();
    add('Libero');
    fill('Name', 'Kee');
    fail(0);
    expect([name.value, waiting()]).toEqual(['Kee', ['Libero could not be added. In use.']]);
    // The form holds "Kee" at this point, so the two change places. The second "Edit" swaps them
    // back, and "Libero" then waits with the new notice instead of its refusal.
    press('Edit');
    expect([name.value, waiting()]).toEqual(['Libero', ['Kee is not added yet.']]);
    press('Edit');
    expect([name.value, waiting()]).toEqual(['Kee', ['Libero is not added yet.']]);
    press('Dismiss');
    expect([name.value, waiting()]).toEqual(['Kee', []]);
  });

  it('names the entry to someone who has left', () => {
    const { screen, toasts, add, fail } = open();
    add('Keeper');
    // Leaving doesn't end the sending. With the list gone, the toast is what still tells of the
    // failure, so it has to name the entry.
    screen.destroy();
    fail(0);
    expect(toasts).toEqual(['Keeper could not be added. In use.']);
  });
});
