import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Transition } from '@uirouter/angular';
import { provideService } from '../../../testing/providers';
import { EventDefaults } from '../team';
import { TeamStore } from '../team-store';
import { EventDefaultsForm } from './event-defaults-form';

const team = 'https://zave.test/api/v1/teams/herons';

describe('The form of a team’s event defaults', () => {
  function open(defaults: object) {
    TestBed.configureTestingModule({
      providers: [
        provideService(),
        { provide: Transition, useValue: { params: () => ({ team_token: 'herons' }) } },
        TeamStore,
      ],
    });
    const fixture = TestBed.createComponent(EventDefaultsForm);
    fixture.componentRef.setInput('defaults', defaults as EventDefaults);
    TestBed.tick();
    const page = fixture.nativeElement as HTMLElement;
    const type = (label: string, text: string) => {
      const field = [...page.querySelectorAll('mat-form-field')].find((one) => one.textContent.includes(label));
      const input = field?.querySelector('input') ?? expect.fail(`There is no "${label}"`);
      input.value = text;
      input.dispatchEvent(new Event('input'));
    };
    const submit = (answer?: string) => {
      page.querySelector<HTMLElement>('.actions button')?.click();
      TestBed.tick();
      const buttons = [...document.querySelectorAll<HTMLElement>('mat-dialog-actions button')];
      buttons.find((button) => button.textContent.trim() === answer)?.click();
      return buttons.length > 0;
    };
    return { page, type, submit, network: TestBed.inject(HttpTestingController) };
  }

  it('asks nothing while a number is out of its limits', () => {
    const { type, submit } = open({ reminder_interval: 2 });
    for (const [label, text] of [
      ['Event Reminder', '0'],
      ['Min Players', '-1'],
      ['Max Players', '2.5'],
    ]) {
      type(label, text);
      expect(submit(), label).toBe(false);
      type(label, '');
    }
  });

  it('sends the whole record back, and keeps what was typed when that is refused', async () => {
    const { page, type, submit, network } = open({ invite_interval: 3, invite_unit: 'moons', later: 'kept' });
    type('Full-Time Invitation', '');
    type('Min Players', '0');
    submit('No');
    const refused = await vi.waitFor(() => network.expectOne(`${team}/event_defaults`));
    expect(refused.request.body).toMatchObject({
      invite_interval: null,
      invite_unit: 'moons',
      min_players: 0,
      later: 'kept',
      propagate: false,
    });
    refused.flush({ errors: [{ message: 'Not today' }] }, { status: 409, statusText: 'Conflict' });
    await vi.waitFor(() =>
      expect([...page.querySelectorAll('li')].map((line) => line.textContent.trim())).toEqual(['Not today', '409']),
    );

    submit('Yes, update all events');
    const stored = await vi.waitFor(() => network.expectOne(`${team}/event_defaults`));
    expect(stored.request.body).toMatchObject({ invite_interval: null, min_players: 0, propagate: true });
    stored.flush({ ok: {} });
    await vi.waitFor(() => expect(page.querySelector('li')).toBeNull());
    network.expectOne(team);
  });
});
