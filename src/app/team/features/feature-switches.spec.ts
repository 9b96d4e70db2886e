/*
 * Runs the section of switches with its real store and a fake network, from the first loading to
 * taps that are saved, refused or left without a clear answer. `open` answers the first requests
 * and returns a finder for switches. The tests then tap, answer the POST and compare the screen
 * with the store. Labels change with the position, so a switch must be looked up again after each
 * change.
 */
import { TestBed } from '@angular/core/testing';
import { Transition } from '@uirouter/angular';
import { allSent, answer, refuse, sent } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { show } from '../../../testing/screen';
import { ApplicationEvents } from '../../core/events/application-events';
import { TeamFeature } from '../team';
import { TeamStore } from '../team-store';
import { FeatureSwitches } from './feature-switches';
import { TeamFeaturesSection } from './team-features-section';

const address = 'teams/herons/features';
/**
 * The value is true on purpose: the switches must show the team's own value, not the one on the
 * list of offers.
 */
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
    show(TeamFeaturesSection);
    answer(`GET ${address}`, [{ name: 'stats', value: false }]);
    answer(`GET ${address}/available`, [offered('stats'), offered('seasons')]);
    answer(`GET ${address}/event_defaults`, [offered('stats')]);
    // Takes this request off the network without answering it, so that later checks of what was
    // sent see only what a tap causes.
    sent('GET teams/herons/positions');
    const toggle = (label: string) =>
      vi.waitFor(() => {
        // Renders pending changes before each look. A missing label throws, which makes `waitFor`
        // try again until the switch shows the expected position.
        TestBed.tick();
        const found = [...document.querySelectorAll('mat-slide-toggle')].find(
          (one) => one.textContent.trim() === label,
        );
        return found?.querySelector('button') ?? expect.fail(`There is no "${label}"`);
      });
    return { toggle, store: TestBed.inject(TeamStore) };
  }

  const isOn = (toggle: HTMLButtonElement) => toggle.getAttribute('aria-checked') === 'true';

  // 'stats' is stored as false and 'seasons' isn't stored at all; both are offered as true, yet
  // both must be off.
  it('show the team’s own positions, and off for what it has no record of', async () => {
    const { toggle } = open();
    expect(isOn(await toggle('stats: Off'))).toBe(false);
    expect(isOn(await toggle('seasons: Off'))).toBe(false);
  });

  it('save a tap once, and go back by themselves when it is refused', async () => {
    const { toggle, store } = open();
    const announced: TeamFeature[] = [];
    TestBed.inject(ApplicationEvents).on('qz.feature.toggled', ({ feature }) => announced.push(feature));

    (await toggle('stats: Off')).click();
    const refused = sent(`POST ${address}/stats`);
    expect(refused.request.body).toMatchObject({ name: 'stats', value: true });
    // While the first save is under way the switch already reads "On" but is disabled, so this
    // second tap must send nothing.
    (await toggle('stats: On')).click();
    expect(allSent()).toEqual([]);
    refuse(refused, 409);
    const back = await toggle('stats: Off');
    // The store never took the new value, so removing the pending position is enough to turn the
    // switch back.
    expect([isOn(back), store.hasFeature('stats')]).toEqual([false, false]);
    await vi.waitFor(() => expect(document.body.textContent).toContain('stats could not be switched.'));
    expect(announced).toEqual([]);

    back.click();
    answer(`POST ${address}/stats`, { name: 'stats', value: true });
    expect(isOn(await toggle('stats: On'))).toBe(true);
    expect([store.hasFeature('stats'), announced.length]).toEqual([true, 1]);

    // It is an event setting too, which the team's record repeats.
    expect(allSent()).toEqual(['GET teams/herons']);
  });

  // After a 504 nobody knows whether the change was stored, so the team's features are read again
  // instead of trusting the old value. The service did store it here, and the switch ends up on
  // without a second tap.
  it('show what is stored when the answer to a tap got lost', async () => {
    const { toggle } = open();
    (await toggle('seasons: Off')).click();
    refuse(`POST ${address}/seasons`, 504);
    TestBed.tick();
    // The switches stay in view during that second reading.
    expect(document.body.textContent).not.toContain('Loading');
    answer(`GET ${address}`, [{ name: 'seasons', value: true }]);
    expect(isOn(await toggle('seasons: On'))).toBe(true);
  });
});
