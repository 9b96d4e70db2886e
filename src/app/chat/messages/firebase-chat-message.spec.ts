/*
 * Renders messages through the real component and compares the text, pictures and links that end
 * up in the page. The first table covers what becomes a tag, a picture or a link; the second feeds
 * very long repetitive input, which must come out cut short.
 */
import { show } from '../../../testing/screen';
import { FirebaseChatMessage } from './firebase-chat-message';

const [A, B] = ['http://x.test/a.png', 'HTTPS://X.TEST/B.JPG'];

describe('a message', () => {
  // An address that occurs twice gets two marks and two pictures, and a message that is nothing
  // but one address leaves an empty text.
  it.each<[string, { text: string; pictures?: string[]; links?: string[] }]>([
    ['<b>Bold</b> {{ 1 + 1 }} <> &amp; a < b', { text: 'Bold {{ 1 + 1 }} <> &amp; a < b' }],
    [`Look ${A}`, { text: 'Look [IMAGE 1]', pictures: [A] }],
    [A, { text: '', pictures: [A] }],
    [`${A} ${B} ${A}`, { text: '[IMAGE 1] [IMAGE 2] [IMAGE 3]', pictures: [A, B, A] }],
    [`${A}?x=1`, { text: '[IMAGE 1]?x=1', pictures: [A] }],
    ['http://x.test/a"png', { text: '', pictures: ['http://x.test/a"png'] }],
    [`Gone<img src="${A}">`, { text: 'Gone' }],
    [
      'See https://x.com/a, www.x.com or kit@x.com.',
      {
        text: 'See https://x.com/a, www.x.com or kit@x.com.',
        links: ['https://x.com/a', 'http://www.x.com', 'mailto:kit@x.com'],
      },
    ],
    ['At 7.it file:///a.png javascript:alert(1)', { text: 'At 7.it file:///a.png javascript:alert(1)' }],
  ])('%s', (content, expected) => {
    const shown: HTMLElement = show(FirebaseChatMessage, { content }).nativeElement;
    // Reads the attribute and not the property, because the property would give the resolved
    // address, with the host of the second one in lower case.
    const attributes = (selector: string, name: string) =>
      [...shown.querySelectorAll(selector)].map((element) => element.getAttribute(name));

    // The defaults come before the expected values, so a case that names no pictures or links
    // demands that there are none.
    expect({
      text: shown.querySelector('p')?.textContent,
      pictures: attributes('a > img', 'src'),
      links: attributes('p a', 'href'),
    }).toEqual({ pictures: [], links: [], ...expected });
  });

  it.each([
    ['http://', 0, 1],
    ['<', 0, 0],
    [`${A} `, 10, 50],
  ])('is soon shown when it repeats "%s" without end', (part, pictures, links) => {
    const shown: HTMLElement = show(FirebaseChatMessage, { content: part.repeat(300_000 / part.length) }).nativeElement;
    expect(shown.querySelector('p')?.textContent).toMatch(/\.\.\.$/);
    expect([shown.querySelectorAll('img').length, shown.querySelectorAll('p a').length]).toEqual([pictures, links]);
  });
});
