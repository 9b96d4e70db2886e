/*
 * Checks which team the directive gives to its element, through a small component that prints the
 * team's name and token. Each row sets a token and an address, and the test looks first at the
 * requests that were sent and then at the text.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { Component, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { UIRouterGlobals } from '@uirouter/angular';
import { provideService } from '../../testing/providers';
import { TeamToken } from './team-token';

@Component({
  imports: [TeamToken],
  template: `<p [qzTeamToken]="token()" #its="qzTeamToken">{{ its.team.value()?.name }} {{ its.teamToken() }}</p>`,
})
class Greeting {
  readonly token = input('');
}

describe('An element with a team of its own', () => {
  // The element's own token wins, an empty one falls back to the address, and with neither there
  // is no team to ask for.
  it.each([
    ['lynx', 'herons', 'lynx'],
    ['', 'herons', 'herons'],
    ['', undefined, undefined],
  ])('with the token "%s" on a page of "%s" has the team "%s"', async (token, team_token, expected) => {
    const globals = { provide: UIRouterGlobals, useValue: { params: { team_token } } };
    TestBed.configureTestingModule({ providers: [provideService(), globals] });
    const screen = TestBed.createComponent(Greeting);
    screen.componentRef.setInput('token', token);
    TestBed.tick();
    // Takes whatever was sent, so the last row can show that there was no request at all.
    const asked = TestBed.inject(HttpTestingController).match(() => true);
    const address = `https://zave.test/api/v1/teams/${expected}`;
    expect(asked.map(({ request }) => request.url)).toEqual(expected ? [address, `${address}/discovery/profile`] : []);
    for (const one of asked) one.flush({ ok: { name: 'Our team' } });
    await screen.whenStable();
    // Without a token the team has no name and the token is undefined, so nothing but blanks is
    // printed.
    expect(screen.nativeElement.textContent.trim()).toBe(expected ? `Our team ${expected}` : '');
  });
});
