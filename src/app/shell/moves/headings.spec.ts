/*
 * Runs `followHeadings` with a real router and a small page, and follows one person through
 * several moves. After each step, `seen` renders and returns the tab's title and what has the
 * focus. The steps build on each other: each one starts with the heading, team and focus that the
 * step before has left.
 */
import { CUSTOM_ELEMENTS_SCHEMA, ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { StateService, provideUIRouter } from '@uirouter/angular';
import { show } from '../../../testing/screen';
import { followHeadings } from './headings';

/**
 * The covered heading stands first, so a search that forgot to skip hidden ones would find it
 * instead of the real one.
 */
@Component({
  changeDetection: ChangeDetectionStrategy.OnPush,
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  template: `
    <qz-top-bar><i [attr.data-team]="team()"></i></qz-top-bar>
    <main>
      <div hidden><h1>Covered</h1></div>
      @for (heading of headings(); track heading) {
        <h1>{{ heading }}</h1>
      }
      <input />
    </main>
  `,
})
class Page {
  readonly team = signal<string | undefined>(undefined);
  readonly headings = signal(['Dashboard']);
}

describe('followHeadings', () => {
  // The document outlives the test, so its title is put back afterwards.
  const title = document.title;
  afterEach(() => {
    vi.restoreAllMocks();
    document.title = title;
  });

  it('names a new page by its heading, and reads that out unless someone is at work', async () => {
    // Must come before `followHeadings`, which reads the product's name from the title once.
    document.title = 'Zave';
    TestBed.configureTestingModule({
      providers: [provideUIRouter({ states: ['home', 'players', 'fees'].map((name) => ({ name })) })],
    });
    TestBed.runInInjectionContext(followHeadings);
    const { componentInstance: page, nativeElement } = show(Page);
    const field: HTMLInputElement = nativeElement.querySelector('input');
    // A tick runs the render hook that does the work. A field has no text, so its tag name stands
    // for it.
    const seen = () => {
      TestBed.tick();
      return [document.title, document.activeElement?.textContent || document.activeElement?.tagName];
    };
    // The heading changes only after the move has ended, like that of a page whose content comes
    // late.
    const go = async (state: string, headings: string[]) => {
      await TestBed.inject(StateService).go(state);
      page.headings.set(headings);
      return seen();
    };
    document.body.focus();
    // The router's first move starts from the state without a name and doesn't count, so the focus
    // stays on the body.
    await TestBed.inject(StateService).go('home');
    expect(seen()[0]).toBe('Dashboard – Zave');
    expect(document.activeElement).toBe(document.body);

    page.team.set('Herons');
    expect(await go('players', ['Players'])).toEqual(['Players – Herons', 'Players']);
    field.focus();
    expect(await go('fees', ['Players'])).toEqual(['Players – Herons', 'INPUT']);

    // Without a heading, the team alone is the title. The move still waits for one, so the heading
    // that comes later gets the focus. It contains "Herons" already, so the team isn't added
    // again.
    field.blur();
    expect((await go('home', []))[0]).toBe('Herons');
    page.headings.set(['Herons Statistics']);
    expect(seen()).toEqual(['Herons Statistics', 'Herons Statistics']);

    await go('fees', []);
    field.focus();
    // A key press ends the wait for a heading: "Fees" changes the title but doesn't take the
    // focus.
    field.dispatchEvent(new KeyboardEvent('keydown', { bubbles: true }));
    page.headings.set(['Fees']);
    expect(seen()).toEqual(['Fees – Herons', 'INPUT']);
    page.team.set('Cranes');
    expect(seen()).toEqual(['Fees – Cranes', 'INPUT']);
  });
});
