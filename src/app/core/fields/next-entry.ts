import { DestroyRef, ElementRef, Injector, afterNextRender, inject } from '@angular/core';
import { isStillAt } from './lost-focus';

const fieldsOf = (form: HTMLFormElement) => [
  ...form.querySelectorAll<HTMLInputElement>('input, textarea, select, mat-select'),
];

/** After a refused entry, keys are held back until the person pauses for so many milliseconds. */
const PAUSE = 1000;

/**
 * For a form that adds one thing after another. Call the returned function when an entry was added and the form is
 * empty again: it puts the cursor into the first field, unless the person has gone elsewhere. What they typed while the
 * form was busy belongs to the next entry: it is held back, and comes into the fields then.
 */
export function injectNextEntry(isBusy: () => boolean = () => false): () => void {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const injector = inject(Injector);
  const onceDrawn = (act: () => void) => void afterNextRender(act, { injector });
  let form: HTMLFormElement | undefined;
  let held = '';
  let heldAt = 0;
  /** The form's values have changed, but the page doesn't show them yet. */
  let isChanging = false;

  const hold = (pressed: KeyboardEvent) => {
    const isTypingOn = held !== '' && pressed.timeStamp - heldAt < PAUSE;
    if (!form || !isStillAt(form) || !(isBusy() || isChanging || isTypingOn)) return;
    const text = withKey(held, pressed);
    if (text === held) return;
    pressed.preventDefault();
    [held, heldAt] = [text, pressed.timeStamp];
  };

  const begin = (emptied: HTMLFormElement) => {
    const fields = fieldsOf(emptied);
    const [entry, ...further] = held.split(/\n+/);
    const texts = entry.split('\t');
    texts.forEach((text, place) => type(fields[place], text));
    if (isStillAt(emptied)) fields[texts.length - 1]?.focus({ preventScroll: true });
    held = further.join('\n');
    isChanging = further.length > 0;
    if (isChanging) onceDrawn(() => send(emptied));
  };
  const send = (filledIn: HTMLFormElement) => {
    isChanging = false;
    // `remember` must not take the next entry for this one: both may begin alike.
    const further = held;
    held = '';
    filledIn.querySelector<HTMLElement>('button:not([type=button])')?.click();
    held = further;
  };
  /** If the person has typed the held entry again, over a refused one, it isn't held any longer. */
  const remember = ({ target }: Event) => {
    form = target as HTMLFormElement;
    const fields = fieldsOf(form);
    const [entry, ...further] = held.split(/\n+/);
    const isTypedAgain = entry.split('\t').every((text, place) => fields[place]?.value?.startsWith(text));
    if (isTypedAgain) held = further.join('\n');
  };

  host.addEventListener('submit', remember, { capture: true });
  document.addEventListener('keydown', hold, { capture: true });
  inject(DestroyRef).onDestroy(() => document.removeEventListener('keydown', hold, { capture: true }));
  return () => {
    const emptied = form;
    if (!emptied) return;
    isChanging = true;
    onceDrawn(() => begin(emptied));
  };
}

const OTHER_KEYS: Partial<Record<string, string>> = { Enter: '\n', Tab: '\t' };

/** The held text with one more key. Enter, Tab and Backspace count only after a letter. */
function withKey(text: string, { key, altKey, ctrlKey, metaKey, shiftKey }: KeyboardEvent): string {
  if (key === 'Backspace') return text.slice(0, -1);
  // On some keyboards, signs such as "@" take Alt, or both Ctrl and Alt.
  const isSign = key.length === 1 && !metaKey && (!ctrlKey || altKey);
  const added = isSign ? key : shiftKey ? '' : OTHER_KEYS[key];
  return (text + (added ?? '')).trimStart();
}

function type(field: Element | undefined, text: string): void {
  if (!text || !(field instanceof HTMLInputElement || field instanceof HTMLTextAreaElement)) return;
  field.value = text;
  field.dispatchEvent(new Event('input', { bubbles: true }));
}
