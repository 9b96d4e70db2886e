/*
 * Lets tests use a screen as a person does: show a component, find controls by name and fields by
 * label, press, fill and read text. The helpers that change something end with a tick, so the next
 * line of a test sees the result. Searches cover the whole document unless a narrower place is
 * given, which also finds what opens outside the component.
 */
import { Type } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';

export function show<T>(component: Type<T>, inputs: Record<string, unknown> = {}): ComponentFixture<T> {
  const screen = TestBed.createComponent(component);
  // Inputs are set before the first tick, since the template may read required ones.
  for (const [name, value] of Object.entries(inputs)) screen.componentRef.setInput(name, value);
  TestBed.tick();
  return screen;
}

/** The text that a person can read there, on one line. */
export const textOf = (place: Element | null = document.body): string =>
  (place?.textContent ?? '').replace(/\s+/g, ' ').trim();

export const textsOf = (selector: string, within: ParentNode = document): string[] =>
  [...within.querySelectorAll(selector)].map((element) => textOf(element));

/** The button, link or switch of this name. */
export function control(name: string, within: ParentNode = document): HTMLButtonElement {
  const all = [...within.querySelectorAll<HTMLButtonElement>('button, a, [role=button], [role=option], [role=tab]')];
  // The whole name must match, either as `aria-label` or as text with its spaces collapsed; the
  // first match in document order wins.
  const found = all.find((one) => one.getAttribute('aria-label') === name || textOf(one) === name);
  if (!found) throw new Error(`Nothing to press is called "${name}"`);
  return found;
}

export function press(name: string, within?: ParentNode): void {
  control(name, within).click();
  TestBed.tick();
}

/** The input, text area or native select whose label begins so. */
export function field(label: string, within: ParentNode = document): HTMLInputElement {
  const all = [...within.querySelectorAll<HTMLInputElement>('input, textarea, select')];
  // `labels` is null for inputs that can't be labelled, such as hidden ones.
  const namesOf = (one: HTMLInputElement) => [one.getAttribute('aria-label'), ...[...(one.labels ?? [])].map(textOf)];
  // "Name" also finds "Name of the team", so a longer label is needed where two begin alike.
  const found = all.find((one) => namesOf(one).some((name) => name?.startsWith(label)));
  if (!found) throw new Error(`No field is labelled "${label}"`);
  return found;
}

export function fill(label: string, value: string, within?: ParentNode): void {
  const input = field(label, within);
  input.value = value;
  // Setting `value` from code fires no events, so both are sent for listeners of either kind.
  for (const type of ['input', 'change']) input.dispatchEvent(new Event(type, { bubbles: true }));
  TestBed.tick();
}
