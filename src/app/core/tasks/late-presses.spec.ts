/*
 * Tests `ignoreLatePresses` by sending the events of a press to controls in the document and
 * checking which clicks arrive. Each control adds its text to the shared list `pressed` when a
 * click reaches it. The listeners are installed once and remember earlier presses, also those of
 * the test before, so each test of presses begins with one that counts as new.
 */
import { ignoreLatePresses } from './late-presses';

describe('ignoreLatePresses', () => {
  const pressed: string[] = [];
  const aControl = (text: string, tag = 'button') => {
    const control = document.createElement(tag);
    control.textContent = text;
    control.addEventListener('click', () => pressed.push(text));
    document.body.append(control);
    return control;
  };
  /** The tests' browser draws nothing, so this says what lies under the pointer, and where the last press was. */
  const press = (on: HTMLElement, detail: number, pointerType = 'mouse', clientX = 0, there = on) => {
    document.elementFromPoint = () => there;
    on.dispatchEvent(Object.assign(new Event('pointerdown', { bubbles: true }), { pointerType }));
    // `dispatchEvent` returns false if a listener has prevented the default, so `takes` tells
    // whether the browser would go on with the event.
    const takes = (type: string) =>
      on.dispatchEvent(new MouseEvent(type, { bubbles: true, cancelable: true, detail, clientX }));
    const movesFocus = takes('mousedown');
    // A press whose click is ignored must not move the focus either. Later clicks of a series on a
    // button do count, but leave the focus where the first has led it.
    expect(movesFocus).toBe(takes('click') && (detail === 1 || on.localName !== 'button'));
  };

  beforeAll(ignoreLatePresses);
  beforeEach(() => {
    pressed.length = 0;
  });

  it('lets every click on the same button through, but only a new one on a button that has moved there', () => {
    const [removed, next] = [aControl('Remove'), aControl('Remove')];
    for (const count of [1, 2, 3]) press(removed, count);
    // The fourth click of a series lands on another element, though its text is the same. Only
    // links are matched by text alone.
    press(next, 4);
    expect(pressed).toHaveLength(3);
    press(next, 1);
    expect(pressed).toHaveLength(4);
  });

  it('counts a link with the same text on the next page as the same link', () => {
    // The places 0, 1 and 2 become the click counts 1, 2 and 3, so all three belong to one series.
    for (const [place, name] of ['Next', 'Next', 'Events'].entries()) press(aControl(name, 'a'), place + 1);
    expect(pressed).toEqual(['Next', 'Next']);
  });

  it.each<[string, (button: HTMLElement) => void]>([
    ['text', (button) => (button.textContent = 'Remove')],
    ['label', (button) => (button.ariaLabel = 'Remove')],
    ['description', (button) => button.setAttribute('aria-description', 'Ann')],
    ['panel', (button) => button.setAttribute('aria-expanded', 'true')],
    ['state', (button) => button.setAttribute('aria-disabled', 'true')],
  ])('ignores the second half of a double click if the button has a new %s', (_, change) => {
    const button = aControl('Update');
    press(button, 1);
    change(button);
    press(button, 2);
    expect(pressed).toEqual(['Update']);
  });

  it.each([
    ['button', 1],
    ['textarea', 2],
  ])('lets a held Enter through to a %s %i times', (tag, expected) => {
    const field = aControl('', tag);
    const presses = vi.fn();
    field.addEventListener('keydown', presses);
    // The first event is the press itself, the second its repetition while the key is held.
    for (const repeat of [false, true]) {
      field.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', repeat, bubbles: true, cancelable: true }));
    }
    expect(presses).toHaveBeenCalledTimes(expected);
  });

  it('knows a double tap by its time and place, and never ignores the keyboard', () => {
    const [first, moved, far, typed] = ['First', 'Moved', 'Far', 'Typed'].map((text) => aControl(text));
    // Every tap has a count of 1, so only time and place tell. This one is 100 pixels from the
    // last press of the test before. The next is 5 pixels further and ignored, the third 55 pixels
    // from that and new, the fourth 2 pixels from the third and ignored.
    press(first, 1, 'touch', 100);
    press(moved, 1, 'touch', 105);
    press(far, 1, 'touch', 160);
    press(typed, 1, 'touch', 162);
    // A click made by script comes without a press and with a count of 0, as one by keyboard does.
    typed.click();
    expect(pressed).toEqual(['First', 'Far', 'Typed']);
  });

  describe('on a “Delete”', () => {
    const aDelete = (text: string) =>
      Object.assign(aControl(text), { className: 'deletes', animate: () => ({}) as Animation });
    const move = (clientX: number, over: HTMLElement) =>
      over.dispatchEvent(new MouseEvent('pointermove', { bubbles: true, clientX }));

    it('ignores the first ones where “Save” was, until they pause, and none that follows another deletion', () => {
      const [save, remove, next] = [aControl('Save'), aDelete('Delete'), aDelete('Delete next')];
      press(save, 1);
      // The first press has a count of 1 but lies where “Save” was pressed, so it is held back,
      // and the rest of its series with it. A new series counts, since the last control pressed is
      // now the “Delete” itself.
      for (const count of [1, 2, 3]) press(remove, count);
      expect(pressed).toEqual(['Save']);
      for (const button of [remove, next]) press(button, 1);
      expect(pressed).toEqual(['Save', 'Delete', 'Delete next']);
    });

    // The boolean says whether the “Delete” is pressed in the end. Where a case gives `press` a
    // last argument, that is what now lies at the place of “Save”.
    it.each<[string, boolean, (save: HTMLElement, remove: HTMLElement) => void]>([
      ['by keys', true, (_, remove) => remove.click()],
      ['after the mouse was elsewhere', true, (_, remove) => (move(30, document.body), press(remove, 1))],
      [
        'after the mouse was moved on “Save”, which is being saved',
        false,
        (save, remove) => {
          // With this size, the move to 30 is still on “Save”, so the remembered place follows the
          // mouse. Otherwise 30 pixels, more than the reach of 24, would end the memory, as in the
          // case before.
          save.getBoundingClientRect = () => new DOMRect(0, 0, 40, 20);
          move(30, document.body);
          press(remove, 1, 'mouse', 30);
        },
      ],
      [
        'after someone has scrolled',
        true,
        (_, remove) => {
          document.dispatchEvent(new Event('wheel'));
          press(remove, 1);
        },
      ],
      ['beside the place, by mouse', true, (_, remove) => press(remove, 1, 'mouse', 10, document.body)],
      ['beside “Save”, by a finger', true, (save, remove) => press(remove, 1, 'touch', 10, save)],
      ['beside where “Save” was, by a finger', false, (_, remove) => press(remove, 1, 'touch', 10, document.body)],
    ])('%s, counts: %s', (_, counts, act) => {
      const [save, remove] = [aControl('Save'), aDelete('Delete')];
      press(save, 1);
      // So that the next tap there isn't the second half of a double tap.
      press(document.body, 1, 'touch', 200);
      // The tap in between hit no control, so “Save” is still remembered as the last one pressed.
      act(save, remove);
      expect(pressed).toEqual(counts ? ['Save', 'Delete'] : ['Save']);
    });
  });
});
