import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideService } from '../../../testing/providers';
import { TeamStore } from '../../team/team-store';
import { MembershipStatTotals } from './membership-stat-totals';

const team = 'https://zave.test/api/v1/teams/herons';

it('shows what a member achieved, also in a season, each time the button opens it', async () => {
  TestBed.configureTestingModule({
    providers: [provideService(), { provide: TeamStore, useValue: { token: 'herons', hasFeature: () => true } }],
  });
  const screen = TestBed.createComponent(MembershipStatTotals);
  screen.componentRef.setInput('membership', 7);
  const element: HTMLElement = screen.nativeElement;
  const network = TestBed.inject(HttpTestingController);
  const answer = async (url: string, ok: unknown) => {
    TestBed.tick();
    network.expectOne(url).flush({ ok });
    await Promise.resolve();
    TestBed.tick();
  };
  const cells = () => [...element.querySelectorAll('th, td')].map(({ textContent }) => textContent);
  TestBed.tick();
  const button = element.querySelector('button') as HTMLButtonElement;

  button.click();
  await answer(`${team}/seasons`, [{ id: 3, name: 'Winter' }]);
  await answer(`${team}/memberships/7/statTotals`, { name: 'Avery', Goals: 1234, Average: '2.5', Left: null });
  expect(cells()).toEqual(['Goals', '1,234', 'Average', '2.50', 'Left', '']);

  const choice = element.querySelector('select') as HTMLSelectElement;
  choice.selectedIndex = 1;
  choice.dispatchEvent(new Event('change'));
  await answer(`${team}/memberships/7/statTotals/seasons/3`, { name: 'Avery', Goals: 2 });
  expect(cells()).toEqual(['Goals', '2']);

  button.click();
  TestBed.tick();
  expect(cells()).toEqual([]);
  network.verify();
});
