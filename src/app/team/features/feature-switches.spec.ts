import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Transition } from '@uirouter/angular';
import { provideService } from '../../../testing/providers';
import { ApplicationEvents } from '../../core/events/application-events';
import { TeamFeature } from '../team';
import { TeamStore } from '../team-store';
import { FeatureSwitches } from './feature-switches';
import { TeamFeaturesSection } from './team-features-section';

const address = 'https://zave.test/api/v1/teams/herons/features';
const offered = (name: string): TeamFeature => ({ name, value: true, display_name: name, description: 'What it does' });

describe('The switches of a team’s features', () => {
  function open() {
    TestBed.configureTestingModule({
      providers: [
        provideService(),
        { provide: Transition, useValue: { params: () => ({ team_token: 'herons' }) } },
        TeamStore,
        FeatureSwitches,
      ],
    });
    const fixture = TestBed.createComponent(TeamFeaturesSection);
    const network = TestBed.inject(HttpTestingController);
    TestBed.tick();
    network.expectOne(address).flush({ ok: [{ name: 'stats', value: false }] });
    network.expectOne(`${address}/available`).flush({ ok: [offered('stats'), offered('seasons')] });
    network.expectOne(`${address}/event_defaults`).flush({ ok: [offered('stats')] });
    const page = fixture.nativeElement as HTMLElement;
    const toggle = (label: string) =>
      vi.waitFor(() => {
        TestBed.tick();
        const found = [...page.querySelectorAll('mat-slide-toggle')].find((one) => one.textContent.trim() === label);
        return found?.querySelector('button') ?? expect.fail(`There is no "${label}"`);
      });
    return { network, toggle, store: TestBed.inject(TeamStore) };
  }

  const isOn = (toggle: HTMLButtonElement) => toggle.getAttribute('aria-checked') === 'true';

  it('show the team’s own positions, and off for what it has no record of', async () => {
    const { toggle } = open();
    expect(isOn(await toggle('stats: Off'))).toBe(false);
    expect(isOn(await toggle('seasons: Off'))).toBe(false);
  });

  it('save a tap once, and go back by themselves when it is refused', async () => {
    const { network, toggle, store } = open();
    const announced: TeamFeature[] = [];
    TestBed.inject(ApplicationEvents).on('qz.feature.toggled', (feature) => announced.push(feature));

    (await toggle('stats: Off')).click();
    const refused = network.expectOne(`${address}/stats`);
    expect(refused.request.body).toMatchObject({ name: 'stats', value: true });
    (await toggle('stats: On')).click();
    network.expectNone(`${address}/stats`);
    refused.flush({}, { status: 500, statusText: 'Broken' });
    const back = await toggle('stats: Off');
    expect([isOn(back), store.hasFeature('stats')]).toEqual([false, false]);
    await vi.waitFor(() => expect(document.body.textContent).toContain('stats could not be switched.'));
    expect(announced).toEqual([]);

    back.click();
    network.expectOne(`${address}/stats`).flush({ ok: { name: 'stats', value: true } });
    expect(isOn(await toggle('stats: On'))).toBe(true);
    expect([store.hasFeature('stats'), announced.length]).toEqual([true, 1]);
    network.expectNone(`${address}/stats`);
    // It is an event setting too, which the team's record repeats.
    network.expectOne('https://zave.test/api/v1/teams/herons');
  });
});
