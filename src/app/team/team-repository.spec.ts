/*
 * Checks which requests the repository sends and what it makes of the replies. A testing
 * controller stands in for the network, so each test calls a method, catches the request by its
 * full address and, where the result matters, flushes a reply before it looks at what the
 * subscriber heard.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideService } from '../../testing/providers';
import { Team } from './team';
import { TeamRepository } from './team-repository';

describe('TeamRepository', () => {
  let teams: TeamRepository;
  let network: HttpTestingController;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: provideService() });
    teams = TestBed.inject(TeamRepository);
    network = TestBed.inject(HttpTestingController);
  });

  it('creates a team that has no token and updates one that has', () => {
    let stored: Partial<Team> = { name: 'Herons' };
    // The reply replaces the record, so the second save carries a token and goes to the team's own
    // address.
    teams.save(stored).subscribe((team) => (stored = team));
    network.expectOne('https://zave.test/api/v1/teams/').flush({ ok: { id: 7, token: 'h/7', name: 'Herons' } });
    teams.save(stored).subscribe();
    // The slash in "h/7" has to arrive as %2F; as a plain slash it would split the token into two
    // segments of the path.
    expect(network.expectOne('https://zave.test/api/v1/teams/h%2F7').request.body).toBe(stored);
  });

  it.each([
    ['its record', { ok: { id: 12 } }, 200, { id: 12 }],
    ['its record, though without an id', { ok: { title: 'Game' } }, 200, { title: 'Game' }],
    ['none', { error: { message: 'None' } }, 404, null],
    ['none for a refusal by field', { errors: [{ message: 'None', property_path: 'event' }] }, 404, null],
    ['none for an answer that is no event', { ok: { status: 404 } }, 200, null],
    ['a failure when the service is broken', {}, 500, 'failed'],
  ])('has for the next event %s', (_, body, status, told) => {
    // Values and failures go into one list, so the comparison also shows that exactly one of them
    // came.
    const heard: unknown[] = [];
    teams.getNextEvent('herons').subscribe({ next: (event) => heard.push(event), error: () => heard.push('failed') });
    network.expectOne('https://zave.test/api/v1/teams/herons/nextEvent').flush(body, { status, statusText: 'As told' });
    expect(heard).toEqual([told]);
  });

  it('sends the banner as a file of the form', () => {
    const picture = new Blob(['png'], { type: 'image/png' });
    teams.uploadBanner(picture, 'herons').subscribe();
    const { body } = network.expectOne('https://zave.test/api/v1/teams/herons/banner').request;
    // A blob that is appended to a form with a file name comes back from it as a File.
    expect((body as FormData).get('banner')).toBeInstanceOf(File);
  });

  it('gives the calendar address for calendar programs', () => {
    expect(teams.calendarAddress('herons')).toBe('webcal://zave.test/teams/herons/ical');
  });
});
