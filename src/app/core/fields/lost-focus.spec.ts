import { TestBed } from '@angular/core/testing';
import { catchLostFocus } from './lost-focus';

afterEach(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
});

it('gives the focus back to no field that was left as soon as it was reached', () => {
  vi.useFakeTimers();
  vi.spyOn(Element.prototype, 'getClientRects').mockReturnValue([{}] as unknown as DOMRectList);
  TestBed.runInInjectionContext(catchLostFocus);
  const [first, second] = [0, 1].map(() => document.body.appendChild(document.createElement('input')));
  first.focus();
  second.focus();
  second.blur();
  vi.runAllTimers();
  expect(document.activeElement).toBe(document.body);
  for (const field of [first, second]) field.remove();
});
