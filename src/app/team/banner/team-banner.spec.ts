/*
 * Follows a chosen banner through `TeamBanner`: waiting for a team, being refused, being stored
 * and being removed. `open` builds the service on a real `NewTeam` and returns small actions,
 * while the network helpers answer or refuse the requests. Each action that ends adds 'done' or
 * its failure to `outcomes`.
 */
import { TestBed } from '@angular/core/testing';
import { UIRouterGlobals } from '@uirouter/angular';
import { allSent, answer, refuse } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { ApplicationEvents } from '../../core/events/application-events';
import { NewTeam, TeamRecords } from '../team-records';
import { TeamBanner } from './team-banner';

const address = 'teams/herons/banner';

describe('TeamBanner', () => {
  // `TeamRecords` is an alias of `NewTeam`, so what `exist` puts into the records is what
  // `TeamBanner` reads.
  function open() {
    TestBed.configureTestingModule({
      providers: [
        provideService(),
        NewTeam,
        { provide: TeamRecords, useExisting: NewTeam },
        { provide: UIRouterGlobals, useValue: { params: {} } },
        TeamBanner,
      ],
    });
    const records = TestBed.inject(NewTeam);
    const banner = TestBed.inject(TeamBanner);
    const outcomes: unknown[] = [];
    const follow = { next: () => outcomes.push('done'), error: (failure: unknown) => outcomes.push(failure) };
    return {
      banner,

      outcomes,
      stored: () => records.team().banner_file_path,
      exist: () => records.takeOver({ team: { token: 'herons', banner_file_path: 'old.png' } }),
      pick: () => {
        banner.choose('data:image/png;base64,AAAA');
        banner.crop('data:image/png;base64,AAAA');
      },
      save: () => banner.save().subscribe(follow),
      remove: () => banner.remove().subscribe(follow),
    };
  }

  // Each of the four calls completes without a request, for different reasons. The first two find
  // no token, and `remove` also drops the pick. The third has a token but no picture left, and the
  // last comes after `clear`.
  it('waits for its team, and sends nothing but what was chosen', () => {
    const { banner, outcomes, exist, pick, save, remove } = open();
    pick();
    save();
    remove();
    exist();
    save();
    pick();
    banner.clear();
    save();
    expect(allSent()).toEqual([]);
    expect(outcomes).toEqual(['done', 'done', 'done', 'done']);
  });

  it('is shown everywhere once it is stored, and can be sent again when it was refused', () => {
    const { outcomes, stored, exist, pick, save, remove } = open();
    const heard: unknown[] = [];
    TestBed.inject(ApplicationEvents).on('qz.team.updated', (team) => heard.push(team.banner_file_path));
    exist();
    pick();
    save();
    refuse(`POST ${address}`, 413);
    expect([outcomes, stored()]).toEqual([
      [expect.objectContaining({ message: 'Could not upload team banner.' })],
      'old.png',
    ]);
    // No new pick is needed: the crop is cleared only on success, so the refused one is still
    // there to send.
    save();
    answer(`POST ${address}`, { banner: 'new.png' });
    expect(stored()).toBe('new.png');
    remove();
    answer(`DELETE ${address}`, {});
    expect(stored()).toBe('');
    expect(heard).toEqual(['new.png', '']);
  });
});
