/*
 * Drives real select elements to check which option gets stored and which options are offered. A
 * change event on a select ends in the saver's `edit`, and `save` puts the whole player into
 * `sent`. As no save is ever answered, the selects show edits laid over the stored record. Each
 * test ticks first, because effects fill in the options.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NEVER } from 'rxjs';
import { RecordSaver } from './record-saver';
import { SavedChoice } from './saved-choice';

interface Player {
  position: string;
  rating: number | null;
}

@Component({
  imports: [SavedChoice],
  template: `
    <select [qzSavedChoice]="player" field="position" [choices]="positions"></select>
    <select [qzSavedChoice]="player" field="rating" [choices]="ratings"></select>
  `,
})
class Form {
  readonly positions = ['Centre', 'Goalie'].map((name) => ({ value: name, name }));
  readonly ratings = [
    { value: null, name: '-' },
    { value: 5, name: '5' },
  ];
  readonly sent: Player[] = [];
  /**
   * 'Rover' is missing from `positions`, so it is added in front, and Centre and Goalie move to
   * indexes 1 and 2.
   */
  readonly player = new RecordSaver<Player>(
    { position: 'Rover', rating: 5 },
    { name: () => 'Avery', save: (player) => (this.sent.push(player), NEVER) },
  );
}

it('stores the option at which the arrow keys stop, but none that they pass', () => {
  const screen = TestBed.createComponent(Form);
  TestBed.tick();
  const position: HTMLSelectElement = screen.nativeElement.querySelector('select');
  for (const index of [1, 2]) {
    position.dispatchEvent(new KeyboardEvent('keydown', { key: 'ArrowDown' }));
    position.selectedIndex = index;
    position.dispatchEvent(new Event('change'));
  }
  // Both stops fired a change event, but each followed an arrow key, so nothing is sent before the
  // blur.
  expect(screen.componentInstance.sent).toEqual([]);
  position.dispatchEvent(new FocusEvent('blur'));
  expect(screen.componentInstance.sent).toEqual([{ position: 'Goalie', rating: 5 }]);
});

it('offers the present value too while it is none of the choices', () => {
  const screen = TestBed.createComponent(Form);
  TestBed.tick();
  const [position, rating] = (screen.nativeElement as Element).querySelectorAll('select');
  const offered = () => [...position.options].map(({ text }) => text);
  expect([offered(), position.value, rating.value]).toEqual([['Rover', 'Centre', 'Goalie'], 'Rover', '5']);

  rating.selectedIndex = 0;
  rating.dispatchEvent(new Event('change'));
  expect(screen.componentInstance.sent).toEqual([{ position: 'Rover', rating: null }]);
  position.selectedIndex = 2;
  position.dispatchEvent(new Event('change'));
  TestBed.tick();
  // This edit waits behind the unanswered save, yet the select already shows it. With Goalie as
  // the present value, Rover is no longer added.
  expect([offered(), position.value, rating.value]).toEqual([['Centre', 'Goalie'], 'Goalie', '-']);
});
