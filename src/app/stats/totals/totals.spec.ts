import { TestBed } from '@angular/core/testing';
import { allSent, answer } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { fill, press, show, textsOf } from '../../../testing/screen';
import { provideTeam } from '../../../testing/team';
import { TeamFeatures } from '../../team/features/team-features';
import { MembershipStatTotals } from './membership-stat-totals';

it('shows what a member achieved, also in a season, each time the button opens it', () => {
  TestBed.configureTestingModule({ providers: [provideService(), provideTeam({ features: [TeamFeatures.SEASONS] })] });
  show(MembershipStatTotals, { membership: 7 });

  press('Stats');
  answer('GET teams/herons/seasons', [{ id: 3, name: 'Winter' }]);
  answer('GET teams/herons/memberships/7/statTotals', { name: 'Avery', Goals: 1234, Average: '2.5', Left: null });
  expect(textsOf('th, td')).toEqual(['Goals', '1,234', 'Average', '2.50', 'Left', '']);

  fill('Season', '3');
  answer('GET teams/herons/memberships/7/statTotals/seasons/3', { name: 'Avery', Goals: 2 });
  expect(textsOf('th, td')).toEqual(['Goals', '2']);

  press('Stats');
  expect([textsOf('th, td'), allSent()]).toEqual([[], []]);
});
