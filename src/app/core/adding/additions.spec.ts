import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { Observable, Subject } from 'rxjs';
import { field, fill, press, show, textsOf } from '../../../testing/screen';
import { Failure } from '../failures/failure';
import { catchLostFocus } from '../fields/lost-focus';
import { ToastService } from '../toasts/toast-service';
import { Additions } from './additions';
import { RefusedEntries } from './refused-entries';

@Component({
  imports: [ReactiveFormsModule, RefusedEntries],
  template: `
    <qz-refused-entries [of]="additions" />
    <form [formGroup]="form" (ngSubmit)="additions.add()">
      <input aria-label="Name" formControlName="name" />
      <input aria-label="Minimum" formControlName="minimum" />
      <button>Add</button>
    </form>
  `,
})
class Positions {
  readonly form = new FormGroup({
    name: new FormControl('', { nonNullable: true }),
    minimum: new FormControl('', { nonNullable: true }),
  });
  readonly sent: string[] = [];
  readonly answers: Subject<void>[] = [];
  readonly additions = new Additions({
    values: () => this.form.getRawValue(),
    fill: (values) => this.form.reset(values),
    clear: () => this.form.reset(),
    nameOf: ({ name }) => name,
    send: ({ name, minimum }): Observable<void> => {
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
    const refuse = (place: number, kind: Failure['kind'] = 'refused') => {
      answers[place].error(new Failure(kind, 409, 'In use.'));
      TestBed.tick();
    };
    const accept = (place: number) => answers[place].complete();
    return { screen, sent, toasts, add, refuse, accept, name: field('Name') };
  }

  it('empties the form at once, and sends one entry after another', () => {
    const { sent, add, accept, name } = open();
    for (const one of ['Goalie', 'Libero', 'Keeper']) add(one);
    expect([sent, name.value, document.activeElement]).toEqual([['Goalie'], '', name]);
    accept(0);
    accept(1);
    expect(sent).toEqual(['Goalie', 'Libero', 'Keeper']);
  });

  it('leaves the form to the next entry, until "Edit" brings a refused one back, selected and with its reason', () => {
    const { toasts, add, refuse, accept, name, sent } = open();
    fill('Minimum', '2');
    add('Libero');
    refuse(0);
    expect([name.value, field('Minimum').value, toasts]).toEqual(['', '', []]);
    add('Keeper');
    accept(1);
    press('Edit');
    expect([name.value, name.selectionStart, name.selectionEnd, field('Minimum').value]).toEqual(['Libero', 0, 6, '2']);
    expect(textsOf('.failures')).toEqual(['Libero could not be added. In use.']);
    add('Libera');
    expect([textsOf('.failures'), sent]).toEqual([[], ['Libero 2', 'Keeper', 'Libera 2']]);
  });

  it('sets a refused entry aside while the next one is typed, and never loses either', () => {
    const { add, refuse, name } = open();
    add('Libero');
    fill('Name', 'Kee');
    refuse(0);
    expect([name.value, textsOf('.failures > span')]).toEqual(['Kee', ['Libero could not be added. In use.']]);
    press('Edit');
    expect([name.value, textsOf('.failures > span')]).toEqual([
      'Libero',
      ['Kee is not added yet.', 'Libero could not be added. In use.'],
    ]);
    press('Edit');
    expect([name.value, textsOf('.failures > span').at(-1)]).toEqual(['Kee', 'Kee is not added yet.']);
  });

  it('offers nothing after an unclear answer or once the person has left, but names the entry', () => {
    const { screen, toasts, add, refuse, name } = open();
    add('Libero');
    refuse(0, 'unclear');
    expect([name.value, toasts]).toEqual(['', ['Libero may not have been added. In use.']]);
    add('Keeper');
    screen.destroy();
    refuse(1);
    expect(toasts.at(-1)).toBe('Keeper could not be added. In use.');
  });
});
