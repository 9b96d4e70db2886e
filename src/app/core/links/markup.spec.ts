/*
 * Renders `Markup` and clicks a link in it, then hands addresses straight to `WindowOpener`. Both
 * routes end in the same `open` spy, which stands in for the browser's global function, so the
 * filtering in between runs as it does in the application.
 */
import { TestBed } from '@angular/core/testing';
import { show } from '../../../testing/screen';
import { Markup } from './markup';
import { WindowOpener } from './window-opener';

describe('Markup', () => {
  const open = vi.fn();

  beforeEach(() => {
    // One spy serves all tests; calls left from an earlier one would spoil the counts of 0 and 1
    // below.
    open.mockClear();
    vi.spyOn(console, 'warn').mockReturnValue();
    vi.stubGlobal('open', open);
  });

  afterEach(() => void vi.unstubAllGlobals());

  it('shows what the content service wrote, without scripts, and opens its links outside', async () => {
    const screen = TestBed.createComponent(Markup);
    screen.componentRef.setInput('markup', '<b>Bring</b> a <a href="/ball">ball</a><img src="x" onerror="alert()">');
    await screen.whenStable();
    const page: HTMLElement = screen.nativeElement;
    expect(page.querySelector('div')?.innerHTML).toBe('<b>Bring</b> a <a href="/ball">ball</a><img src="x">');
    // The listener sits on the host element, so the click must bubble up to it. Unless it is
    // cancelable, `preventDefault` does nothing and `defaultPrevented` stays false.
    const click = new MouseEvent('click', { bubbles: true, cancelable: true });
    page.querySelector('a')?.dispatchEvent(click);
    expect(click.defaultPrevented).toBe(true);
    expect(open.mock.calls).toEqual([['/ball', '_blank', 'noopener']]);
  });

  it.each([
    '<a class="starting" id="page" name="page" target="_self" accesskey="s" href="/ball">ball</a>',
    '<h1 class="card" style="position: fixed" role="alert" aria-live="assertive" tabindex="1">Sign in again</h1>',
    '<dialog open><form action="/login"><input name="password" autofocus>ball</form></dialog>',
    '<img src="/ball.png" usemap="#map" class="full-screen"><map name="map"><area href="/login"></map>',
  ])('lets nothing look or act like a part of the page: %s', (markup) => {
    const shown: HTMLElement = show(Markup, { markup }).nativeElement.querySelector('div');
    const attributes = [...shown.querySelectorAll('*')].flatMap((element) => element.getAttributeNames());
    // Stricter than `plainMarkup`, which also keeps attributes such as `alt`: a new sample that
    // has one would fail here.
    expect(attributes.filter((name) => !['href', 'src'].includes(name))).toEqual([]);
    // `plainMarkup` removes attributes only. The form and input elements go when Angular sanitizes
    // the `innerHTML` binding.
    expect(shown.querySelector('form, input, [open]')).toBeNull();
  });

  it.each([
    ['https://example.com/terms', true],
    ['webcal://example.com/teams/herons/ical', true],
    ['tel:+15550100', true],
    ['', false],
    ['javascript:alert(1)', false],
    [' java\nscript:alert(1)', false],
    ['data:text/html,<script>alert(1)</script>', false],
    ['https://', false],
  ])('opens %j: %s', (address, opened) => {
    TestBed.inject(WindowOpener).open(address);
    expect(open).toHaveBeenCalledTimes(opened ? 1 : 0);
  });
});
