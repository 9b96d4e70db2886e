import { HttpTestingController, TestRequest } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { provideService } from '../../../testing/providers';
import { ApplicationEvents } from '../../core/events/application-events';
import { TeamStore } from '../../team/team-store';
import { Membership } from '../membership';
import { RosterStore } from '../roster-store';
import { MembershipTables } from './membership-tables';

const url = 'https://zave.test/api/v1/teams/herons/memberships';
const member = (id: number, player_name: string, status = 1): Membership => {
  return { id, player_name, status, type: 'Playership', is_manager: false, version: 1 };
};

describe('MembershipTables', () => {
  let network: HttpTestingController;
  let screen: ComponentFixture<MembershipTables>;

  const read = (address = url) => network.expectOne({ method: 'GET', url: address });
  const answer = (request: TestRequest, ok: unknown) => {
    request.flush({ ok });
    TestBed.tick();
  };
  const table = (name: string) => (screen.nativeElement as Element).querySelector(`[role=table][aria-label="${name}"]`);
  const rowsOf = (name: string) => [...(table(name)?.querySelectorAll('[role=row][aria-label]') ?? [])];
  const namesOf = (name: string) => rowsOf(name).map((row) => row.ariaLabel);
  const press = (text: string, within: ParentNode = document) => {
    const buttons = [...within.querySelectorAll('button')];
    buttons.find((button) => button.ariaLabel === text || button.textContent.trim() === text)?.click();
    TestBed.tick();
  };

  beforeEach(() => {
    vi.spyOn(Element.prototype, 'clientWidth', 'get').mockReturnValue(1200);
    const team = {
      token: 'herons',
      isManager: signal(true),
      positions: { hasValue: () => false },
      refreshMemberships: vi.fn(),
    };
    TestBed.configureTestingModule({
      providers: [provideService(), RosterStore, { provide: TeamStore, useValue: team }],
    });
    network = TestBed.inject(HttpTestingController);
    screen = TestBed.createComponent(MembershipTables);
    TestBed.tick();
  });
  afterEach(() => {
    network.verify();
    vi.restoreAllMocks();
  });

  it('changes the member whose button was pressed, wherever the rows are by then', async () => {
    answer(read(), [member(2, 'Bo'), member(3, 'Cleo')]);
    answer(read(`${url}/inactive`), [member(4, 'Dee', 0)]);
    press('Deactivate', rowsOf('Active Players')[0]);
    TestBed.inject(ApplicationEvents).announce('qz.team.membership.added', {
      team: 'herons',
      membership: member(1, 'Abe'),
    });
    TestBed.tick();
    expect(namesOf('Active Players')).toEqual(['Abe', 'Bo', 'Cleo']);
    press('Yes, Deactivate Player');
    const save = await vi.waitFor(() => network.expectOne({ method: 'POST', url: `${url}/2` }));
    expect(save.request.body).toEqual(member(2, 'Bo', 0));
    answer(save, { ...member(2, 'Bo', 0), version: 2 });
    expect([namesOf('Active Players'), namesOf('Inactive Players')]).toEqual([
      ['Abe', 'Cleo'],
      ['Bo', 'Dee'],
    ]);
  });

  it('reads the roster again when many were added, even while it is still on its way', () => {
    const events = TestBed.inject(ApplicationEvents);
    answer(read(`${url}/inactive`), []);
    const first = read();
    events.announce('qz.team.membership.bulkAdded', 'herons');
    events.announce('qz.team.membership.bulkAdded', 'ravens');
    TestBed.tick();
    expect(first.cancelled).toBe(true);
    answer(read(), [member(2, 'Bo'), member(3, 'Cleo')]);
    expect(namesOf('Active Players')).toEqual(['Bo', 'Cleo']);
  });

  it('keeps who was deactivated while the roster was on its way', () => {
    answer(read(), [member(2, 'Bo'), member(3, 'Cleo')]);
    answer(read(`${url}/inactive`), []);
    TestBed.inject(ApplicationEvents).announce('qz.team.membership.bulkAdded', 'herons');
    TestBed.tick();
    TestBed.inject(RosterStore)
      .find(2)
      ?.saver.take({ ...member(2, 'Bo', 0), version: 2 });
    answer(read(), [member(3, 'Cleo')]);
    expect([namesOf('Active Players'), namesOf('Inactive Players')]).toEqual([['Cleo'], ['Bo']]);
  });

  it('says when a list could not be loaded, and asks for it again', async () => {
    answer(read(`${url}/inactive`), []);
    read().flush({}, { status: 500, statusText: 'Error' });
    await screen.whenStable();
    expect((screen.nativeElement as Element).textContent).toContain('Active Players could not be loaded.');
    press('Try again');
    answer(read(), [member(2, 'Bo')]);
    expect(namesOf('Active Players')).toEqual(['Bo']);
  });
});
