import { HttpTestingController, TestRequest } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { provideService } from '../../../testing/providers';
import { CurrentUser } from '../../identity/current-user';
import { TeamStore } from '../../team/team-store';
import { Membership } from '../membership';
import { RosterMember } from '../roster-member';
import { RosterStore } from '../roster-store';
import { MembershipTableDetails } from './membership-table-details';

const roster = 'https://zave.test/api/v1/teams/herons/memberships';
const parts = 'https://zave.test/api/v1/team/herons/memberships/7';

const listed = { id: 7, type: 'Playership', status: 1, is_manager: false, player_name: 'Avery', version: 1 };
const whole = {
  ...listed,
  users: [
    { id: 1, email: 'avery@example.com', dob_string: '05/21/1994', is_activated: true },
    { id: 2, email: 'dana@example.com', is_activated: true },
  ],
  telephones: [
    { id: 11, name: 'Work', number: '555 0190' },
    { id: 12, name: 'Home', number: '555 0191' },
  ],
  emergency_contacts: [],
  public_note: { id: 21, text: 'Has a car.', is_private: false, version: 3 },
  private_note: null,
};

describe('MembershipTableDetails', () => {
  let network: HttpTestingController;
  let screen: ComponentFixture<MembershipTableDetails>;

  const read = (url: string) => network.expectOne({ method: 'GET', url });
  const write = (url: string) => network.expectOne({ method: 'POST', url });
  const answer = (request: TestRequest, ok: unknown) => {
    request.flush({ ok });
    TestBed.tick();
  };
  const refuse = (request: TestRequest, message: string) => {
    request.flush({ errors: [{ message }] }, { status: 409, statusText: 'Conflict' });
    TestBed.tick();
  };
  const element = (): HTMLElement => screen.nativeElement;
  const field = (selector: string) => element().querySelector(selector) as HTMLInputElement;
  const type = (selector: string, text: string) => {
    field(selector).value = text;
    field(selector).dispatchEvent(new Event('input', { bubbles: true }));
    TestBed.tick();
  };
  const buttons = (list: string) => [
    ...element().querySelectorAll<HTMLButtonElement>(`${list} button[aria-label="Remove"]`),
  ];

  async function open(membership: Partial<Membership> = {}) {
    vi.useFakeTimers();
    const team = {
      token: 'herons',
      isManager: signal(true),
      positions: { hasValue: () => false },
      hasFeature: () => false,
      refreshMemberships: () => undefined,
    };
    TestBed.configureTestingModule({
      providers: [
        provideService(),
        RosterStore,
        { provide: TeamStore, useValue: team },
        { provide: CurrentUser, useValue: { user: signal({ is_activated: true }) } },
      ],
    });
    network = TestBed.inject(HttpTestingController);
    const store = TestBed.inject(RosterStore);
    TestBed.tick();
    answer(read(roster), [listed]);
    answer(read(`${roster}/inactive`), []);
    screen = TestBed.createComponent(MembershipTableDetails);
    screen.componentRef.setInput('member', store.find(7));
    TestBed.tick();
    answer(read(`${roster}/7`), { ...whole, ...membership });
    await vi.advanceTimersByTimeAsync(0);
    return store.find(7) as RosterMember;
  }

  afterEach(() => {
    network.verify();
    vi.useRealTimers();
  });

  it('replaces the changed telephone by the answer, and sends an emptied field as missing', async () => {
    const member = await open();
    type('qz-edit-entry [aria-label="Number"]', ' ');
    vi.advanceTimersByTime(2000);
    const save = write(`${parts}/telephones/11`);
    expect(save.request.body).toEqual({ id: 11, name: 'Work' });
    answer(save, { id: 11, name: 'Work', number: 'none' });
    expect(member.saver.record().telephones).toEqual([{ id: 11, name: 'Work', number: 'none' }, whole.telephones[1]]);
  });

  it('drops the text that waits in a telephone that is removed', async () => {
    const member = await open();
    type('qz-edit-entry [aria-label="Number"]', '555');
    buttons('qz-edit-membership-telephones')[0].click();
    answer(network.expectOne({ method: 'DELETE', url: `${parts}/telephones/11` }), {});
    vi.advanceTimersByTime(5000);
    expect(member.saver.record().telephones).toEqual([whole.telephones[1]]);
  });

  it('always leaves one account, also while another is being removed', async () => {
    const member = await open();
    buttons('qz-edit-membership-users')[0].click();
    TestBed.tick();
    expect(buttons('qz-edit-membership-users').map(({ disabled }) => disabled)).toEqual([true, true]);
    refuse(network.expectOne({ method: 'DELETE', url: `${parts}/users/1` }), 'Not now');
    expect(element().textContent).toContain('Not now');
    buttons('qz-edit-membership-users')[1].click();
    answer(network.expectOne({ method: 'DELETE', url: `${parts}/users/2` }), {});
    expect(member.saver.record().users).toEqual([whole.users[0]]);
    expect(buttons('qz-edit-membership-users').map(({ disabled }) => disabled)).toEqual([true]);
  });

  it('sends a stored note back with its version, also with the whole record', async () => {
    const member = await open();
    const note = { id: 21, text: 'Has a van.', is_private: false, version: 4 };
    type('qz-member-note textarea', 'Has a van.');
    vi.advanceTimersByTime(2000);
    const save = write(`${parts}/notes/21`);
    expect(save.request.body).toEqual({ ...note, version: 3 });
    answer(save, note);
    member.saver.edit({ rating: 5 });
    expect(write(`${roster}/7`).request.body).toMatchObject({ rating: 5, public_note: note });
  });

  it('creates a note with its first text, which is sent when the details close', async () => {
    const member = await open();
    type('qz-member-note:last-of-type textarea', 'Captain');
    screen.destroy();
    const save = write(`${parts}/notes`);
    expect(save.request.body).toEqual({ text: 'Captain', is_private: true });
    answer(save, { id: 22, text: 'Captain', is_private: true, version: 1 });
    expect(member.saver.record().private_note?.id).toBe(22);
  });

  it("shows the first account's birthdate without ever saving it as the member's", async () => {
    await open();
    const birthdate = '[placeholder="MM/DD/YYYY"]';
    expect(field(birthdate).value).toBe('05/21/1994');
    type(birthdate, '05/21/1994 ');
    vi.advanceTimersByTime(2000);
    type(birthdate, '05/22/1994');
    vi.advanceTimersByTime(2000);
    expect(write(`${roster}/7`).request.body).toMatchObject({ dob_string: '05/22/1994' });
  });
});
