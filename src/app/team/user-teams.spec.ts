/*
 * Checks that the list of a person's teams takes in announced events, whether they come before or
 * after the answer to its read.
 */
import { TestBed } from '@angular/core/testing';
import { sent } from '../../testing/network';
import { provideService } from '../../testing/providers';
import { ApplicationEvents } from '../core/events/application-events';
import { CurrentUser } from '../identity/current-user';
import { UserTeams } from './user-teams';

it('follows what happens to the teams, also while they are being read', async () => {
  TestBed.configureTestingModule({
    providers: [provideService(), UserTeams, { provide: CurrentUser, useValue: { isAuthenticated: async () => true } }],
  });
  const { list } = TestBed.inject(UserTeams);
  const events = TestBed.inject(ApplicationEvents);
  const names = () => list.value().map(({ name }) => name);
  TestBed.tick();

  const request = await vi.waitFor(() => sent('GET identity/self/teams'));

  // Gulls are gone while the answer, which still has them, is on its way. They must not come back
  // with it.
  events.announce('qz.team.deleted', 'gulls');
  request.flush({ ok: ['Gulls', 'Herons', 'Owls'].map((name) => ({ name, token: name.toLowerCase() })) });
  await vi.waitFor(() => expect(names()).toEqual(['Herons', 'Owls']));
  events.announce('qz.team.deleted', 'owls');
  events.announce('qz.team.updated', { token: 'herons', name: 'Grey Herons' });
  expect(names()).toEqual(['Grey Herons']);
  // Leaving makes the list read again, where a deletion is just filtered out.
  events.announce('qz.team.membership.left', 'herons');
  await vi.waitFor(() => sent('GET identity/self/teams'));
});
