/*
 * Tests an event's training content with requests that are answered or refused by hand, checking
 * the rows, toasts and analytics that follow. Items are attached through the repository itself, so
 * its announcements have to reach the list on the screen.
 */
import { TestBed } from '@angular/core/testing';
import { StateService } from '@uirouter/angular';
import { answer, refuse } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { press, show, textOf, textsOf } from '../../../testing/screen';
import { provideTeam } from '../../../testing/team';
import { Analytics } from '../../core/analytics/analytics';
import { ToastService } from '../../core/toasts/toast-service';
import { SrcId } from '../library-item';
import { EventContentRepository } from './event-content-repository';
import { EventTrainoraContent } from './event-trainora-content';

const MEDIA = 'teams/herons/events/5/media';
const PLANS = 'teams/herons/events/5/practice-plans';

describe("An event's training content", () => {
  const [toast, record] = [vi.fn(), vi.fn()];
  const sportsAre = (name: string) => answer('GET trainora/activities', [{ name, short_name: name }]);

  beforeEach(() => {
    // The two spies are shared by all tests, so calls of an earlier one would spoil the counts.
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        provideService(),
        provideTeam(),
        { provide: StateService, useValue: {} },
        { provide: ToastService, useValue: { toast } },
        { provide: Analytics, useValue: { record } },
      ],
    });
    // The id is a number here, while the announcements carry '5'. The rows only follow if the
    // component turns it into a string.
    show(EventTrainoraContent, { event: { id: 5, title: 'Practice' } });
  });

  it('shows and tells nothing for a sport that the library lacks', () => {
    // The failure comes before the sports are known, and must stay untold once the sport turns out
    // to be missing.
    refuse(`GET ${MEDIA}`);
    sportsAre('Curling');
    expect(textOf()).toBe('');
    expect(toast).not.toHaveBeenCalled();
  });

  it('tells a failure once, and reads again only what failed', () => {
    sportsAre('Soccer');
    refuse(`GET ${MEDIA}`);
    // The same src_id as the media item below: the two lists don't mix, so both rows are expected.
    answer(`GET ${PLANS}`, [{ src_id: 1, theme: 'Wings' }]);
    expect(toast).toHaveBeenCalledExactlyOnceWith('There was a problem loading attached Trainora Content.');
    expect(textsOf('li strong')).toEqual(['Wings']);
    press('Try again');
    // Only the media are answered again. The plans keep their row from the first answer.
    answer(`GET ${MEDIA}`, [{ src_id: 1, title: 'Rondo' }]);
    expect(textsOf('li strong')).toEqual(['Rondo', 'Wings']);
  });

  it('takes what is attached to its own event, once, and each row is removed by itself, or stays', () => {
    sportsAre('Soccer');
    answer(`GET ${MEDIA}`, [{ src_id: 12, title: 'Rondo', activity: 'soccer' }]);
    answer(`GET ${PLANS}`, []);
    const attach = (eventId: string, src_id: SrcId, title: string) => {
      const list = { teamToken: 'herons', eventId, kind: 'mediaItem' } as const;
      TestBed.inject(EventContentRepository).attach(list, { src_id, title }).subscribe();
      // The body that is sent has to be the item itself.
      expect(answer(`POST teams/herons/events/${eventId}/media`, {})).toEqual({ src_id, title });
    };
    // The first is a duplicate of 12 and adds no row, the second belongs to event 6, and the third
    // has the string '12', which differs from the number and gets a row.
    attach('5', 12, 'Again');
    attach('6', 13, 'Elsewhere');
    attach('5', '12', 'Gates');

    const removal = `DELETE ${MEDIA}?activity=soccer&src_id=12`;
    press('Delete Content');
    refuse(removal);
    // Exactly one toast also shows that the three attachments told nothing.
    expect(toast).toHaveBeenCalledExactlyOnceWith('An error occured while removing that item, please try again later.');
    expect(textsOf('li strong')).toEqual(['Rondo', 'Gates']);
    const [rondo, gates] = document.querySelectorAll('li');
    // Both removals are under way together, then answered one by one, so a running one mustn't
    // block the other row.
    for (const row of [rondo, gates]) press('Delete Content', row);
    answer(removal, {});
    expect(textsOf('li strong')).toEqual(['Gates']);
    expect(record).toHaveBeenLastCalledWith('Event: Manager unattached a Trainora Media Item', {
      activity: 'soccer',
      'event id': '5',
      title: 'Rondo',
    });
    // Gates was attached without an activity, so its address has only the src_id.
    answer(`DELETE ${MEDIA}?src_id=12`, {});
    expect(textsOf('li strong')).toEqual([]);
  });
});
