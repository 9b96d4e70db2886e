/*
 * Checks which parts of a text become links, and that very long texts stay cheap to draw.
 */
import { show } from '../../../testing/screen';
import { LinkedText } from './linked-text';

describe('LinkedText', () => {
  it('links web and e-mail addresses only, and keeps the rest as it was written', () => {
    const text = '<b>At  7.it</b> starts:\nwww.example.org/a, pat@example.com or file:///etc/passwd';
    const element: HTMLElement = show(LinkedText, { text }).nativeElement;
    expect(element.textContent).toBe(text);
    expect([...element.querySelectorAll('a')].map(({ href }) => href)).toEqual([
      'http://www.example.org/a',
      'mailto:pat@example.com',
    ]);
  });

  it('shows the beginning of a text that nobody could read whole', () => {
    const element: HTMLElement = show(LinkedText, { text: 'a\n'.repeat(500_000) }).nativeElement;
    expect(element.textContent).toBe(`${'a\n'.repeat(10_000)}...`);
    // The line breaks are joined into one span instead of thousands.
    expect(element.children).toHaveLength(1);
  });
});
