/*
 * Checks that TeamArea leads someone to their home page once their last active membership is gone,
 * and not before. The memberships are changed directly in the TeamStore and the call to the router
 * is caught by a spy, so no real move takes place.
 */
import { TestBed } from '@angular/core/testing';
import { StateService, UIView, provideUIRouter } from '@uirouter/angular';
import { provideService } from '../../../testing/providers';
import { show } from '../../../testing/screen';
import { aMember, provideTeam } from '../../../testing/team';
import { FOR_GOOD } from '../../core/navigation/back-steps';
import { TeamStore } from '../../team/team-store';
import { TeamArea } from './team-area';

it('leads home from any page of the team whoever has no active place there any more', () => {
  const view = { provide: UIView, useValue: { state: { name: 'team' } } };
  TestBed.configureTestingModule({ providers: [provideService(), provideUIRouter(), provideTeam(), view] });
  const go = vi.spyOn(TestBed.inject(StateService), 'go').mockReturnValue(Promise.resolve() as never);
  const { membershipsRead } = TestBed.inject(TeamStore);
  show(TeamArea);
  // With status 1, Mia keeps one active place and nothing may happen; with status 0 both members
  // are inactive, which must cause the single move.
  for (const status of [1, 0]) {
    expect(go).not.toHaveBeenCalled();
    membershipsRead.update(() => [aMember(1, 'Mia', { status }), aMember(2, 'Leo', { status: 0 })]);
    TestBed.tick();
  }
  expect(go).toHaveBeenCalledExactlyOnceWith('user.home', {}, FOR_GOOD);
});
