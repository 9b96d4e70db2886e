/*
 * Checks how a text field and its saver share a text: when it is sent, and what the field shows
 * afterwards. Typing starts the saver's pause, which fake timers skip, and each save is then held
 * open by a Subject until the test answers it. The form sits in the real document, since focus
 * decides when a field may be rewritten.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { RecordSaver } from './record-saver';
import { SavedText } from './saved-text';

interface Player {
  name: string;
  born?: string;
}

@Component({
  selector: 'qz-form',
  imports: [SavedText],
  template: `
    @if (isShown()) {
      <input aria-label="Name" [qzSavedText]="player" field="name" />
      <input aria-label="Born" [qzSavedText]="player" field="born" fallback="04/12/1986" />
    }
  `,
})
class Form {
  readonly isShown = signal(true);
  readonly sent: Player[] = [];
  /**
   * Has the same indexes as `sent`: `answers[0]` settles the first save.
   */
  readonly answers: Subject<Player>[] = [];
  readonly player = new RecordSaver<Player>(
    { name: 'Avery' },
    {
      name: () => 'Avery',
      save: (player) => {
        this.sent.push(player);
        this.answers.push(new Subject());
        return this.answers[this.answers.length - 1];
      },
    },
  );
}

describe('SavedText', () => {
  let form: Form;

  const field = (label: string): HTMLInputElement => {
    const found = document.querySelector<HTMLInputElement>(`input[aria-label="${label}"]`);
    if (!found) throw new Error(`No field "${label}"`);
    return found;
  };
  // Setting `value` from a script fires no event, so the input event is dispatched by hand.
  const type = (label: string, text: string) => {
    field(label).focus();
    field(label).value = text;
    field(label).dispatchEvent(new Event('input'));
  };

  beforeEach(() => {
    // Must come before any typing, or the pause would run on the real clock.
    vi.useFakeTimers();
    const fixture = TestBed.createComponent(Form);
    form = fixture.componentInstance;
    document.body.append(fixture.nativeElement as Node);
    TestBed.tick();
  });
  afterEach(() => vi.useRealTimers());

  it('keeps the text as it was typed until the person leaves the field, then shows the stored one', () => {
    type('Name', 'Ava Maria ');
    vi.advanceTimersByTime(2000);
    TestBed.tick();
    expect([form.sent, field('Name').value]).toEqual([[{ name: 'Ava Maria' }], 'Ava Maria ']);
    // The answer becomes the stored record although it differs from the text sent, 'Ava Maria',
    // which had lost its trailing space.
    form.answers[0].next({ name: 'AVA MARIA' });
    form.answers[0].complete();
    TestBed.tick();
    expect([field('Name').value, document.activeElement]).toEqual(['Ava Maria ', field('Name')]);
    field('Name').blur();
    expect(field('Name').value).toBe('AVA MARIA');
  });

  it('keeps a refused text and marks its field', () => {
    type('Name', 'Ava');
    vi.advanceTimersByTime(2000);
    // Without status 409 there is no conflict to resolve, so the edit simply stays in the saver as
    // refused.
    form.answers[0].error({ name: 'Taken' });
    field('Name').blur();
    TestBed.tick();
    expect([field('Name').value, field('Name').ariaInvalid, field('Born').ariaInvalid]).toEqual(['Ava', 'true', null]);
  });

  it('sends the typed text at once when its field disappears', () => {
    type('Name', 'Ava');
    form.isShown.set(false);
    TestBed.tick();
    expect(form.sent).toEqual([{ name: 'Ava' }]);
  });

  it('shows the fallback without ever saving it', () => {
    expect(field('Born').value).toBe('04/12/1986');
    type('Born', '04/12/198');
    // Comes within the pause after '04/12/198', so that unfinished date is never sent.
    type('Born', '04/12/1986');
    vi.advanceTimersByTime(2000);
    type('Born', '');
    vi.advanceTimersByTime(2000);
    field('Born').blur();
    expect([form.sent, field('Born').value]).toEqual([[], '04/12/1986']);
  });
});
