/*
 * Takes the contest banner through entering, sharing and the server's answers, with spies for
 * analytics, Facebook, the window opener and toasts. `open` shows the banner and returns the
 * spies, and `enter` goes through the form until the entry is sent. In the entries, platform 0 is
 * the form itself, 1 is Twitter and 2 is Facebook. The list of latest entries is requested on
 * opening, and each test chooses when, or whether, to answer it.
 */
import { TestBed } from '@angular/core/testing';
import { allSent, answer, refuse } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { control, field, press, show, textOf, textsOf } from '../../../testing/screen';
import { Analytics } from '../../core/analytics/analytics';
import { WindowOpener } from '../../core/links/window-opener';
import { ToastService } from '../../core/toasts/toast-service';
import { FacebookService } from '../../identity/social/facebook-service';
import { ContestBanner } from './contest-banner';

const LATEST = 'GET contest/entry/latest';
const ENTER = 'POST contest/entry';
/**
 * The default date, far in the future, counts as today and the one in 2020 does not, so the
 * results don't depend on the day of the run.
 */
const entry = (platform: number, entered_date = '2999-01-01T00:00:00Z') => ({
  platform,
  timezone: 'UTC',
  entered_date,
});
const line = () => textOf(document.querySelector('.wide-only'));

function open() {
  const told = {
    analytics: { record: vi.fn(), setUserProperties: vi.fn(), incrementUserProperty: vi.fn() },
    network: { prepare: vi.fn(), share: vi.fn<() => Promise<unknown>>() },
    opener: { open: vi.fn() },
    toast: vi.fn(),
  };
  TestBed.configureTestingModule({
    providers: [
      provideService({ publicSiteURL: 'https://www.zave.test', twitterURL: 'https://tweets.test' }),
      { provide: Analytics, useValue: told.analytics },
      { provide: FacebookService, useValue: told.network },
      { provide: WindowOpener, useValue: told.opener },
      { provide: ToastService, useValue: { toast: told.toast } },
    ],
  });
  show(ContestBanner);
  return told;
}

function enter() {
  press('Enter Now');
  // Pressed before the terms are accepted, which must not send an entry.
  press('Enter The Contest');
  field('Terms & Conditions').click();
  TestBed.tick();
  press('Enter The Contest');
  // Pressed again while the entry is on its way, which must not send or count a second one.
  press('Enter The Contest');
}

describe('the contest banner', () => {
  // In the first row, the form's entry is from an earlier day, so the shares of today and the
  // unknown platform 9 don't matter and the banner still invites to enter. In the third, 0 and 2
  // are used up, which leaves Twitter. In the last, nothing is left for today.
  it.each([
    [[entry(0, '2020-01-01T00:00:00Z'), entry(1), entry(2), entry(9)], 'Enter to win a $30,000'],
    [[entry(0), entry(0, '2020-01-01T00:00:00Z')], 'Share your entry on Facebook or Twitter & enter again today!'],
    [[entry(0), entry(2)], 'Share your entry on Twitter & enter again today!'],
    [[entry(0), entry(1), entry(2)], 'Come back tomorrow'],
  ])('follows the entries of today (%#)', (entries, text) => {
    open();
    answer(LATEST, entries);
    expect(line()).toContain(text);
  });

  it('enters once the terms are accepted, and a slower list does not undo that', () => {
    const { analytics } = open();
    enter();
    expect(answer(ENTER, true)).toEqual({ platform: 0, hasAcceptedTAC: true });
    // This list was requested before the entry and lacks it. The entry must stand all the same,
    // while the tweet in the list still counts and disables Twitter.
    answer(LATEST, [entry(1)]);
    expect(textOf()).toContain("You've entered the contest!");
    expect(textsOf('li')).toEqual(['Share on Facebook', '+1 Entry!']);
    expect(control('Twitter').disabled).toBe(true);
    expect(analytics.incrementUserProperty).toHaveBeenCalledExactlyOnceWith('Number of times contest entered', 1);
    expect(analytics.record).toHaveBeenCalledExactlyOnceWith('Contest: User entered contest', { platform: 0 });
  });

  it('shows a refusal in place of the form, and begins anew when it is opened again', async () => {
    open();
    enter();
    refuse(ENTER, 409, 'The contest is over.');
    expect(textsOf('li')).toEqual(['The contest is over.', '409']);
    press('Close');
    // The old dialog has to be gone first, or `enter` would find its buttons instead of those of a
    // new one.
    await vi.waitFor(() => expect(document.querySelector('qz-contest-modal')).toBeNull());
    enter();
    // The request succeeds here, but an empty list as its answer is shown as a problem.
    answer(ENTER, []);
    expect(textOf()).toContain('Uhoh! There was a problem!');
  });

  it('gives the bonus for a tweet at once, and tells when that fails', () => {
    const { opener, toast } = open();
    answer(LATEST, [entry(0)]);
    press('Twitter');
    // The bonus already counts before the server has answered, so a second press opens no second
    // window.
    press('Twitter');
    // The `%26` shows that an ampersand within the text is encoded. A bare one would end the text
    // early.
    expect(opener.open).toHaveBeenCalledExactlyOnceWith(
      expect.stringMatching(/\/intent\/tweet\?url=https%3A.+contest&via=\w+&text=I%20just.+%26.+&hashtags=30K\w+&$/),
    );
    refuse(ENTER);
    expect(toast).toHaveBeenCalledExactlyOnceWith(
      expect.stringContaining('Your contest entry may not have been sent.'),
    );
    // The refusal took the bonus back, so Twitter can be pressed again.
    press('Twitter');
    expect(answer(ENTER, {})).toMatchObject({ platform: 1 });
    expect(line()).toContain('on Facebook & enter');
  });

  // Any answer from the dialog, even an empty list, counts as shared. Undefined or a rejection
  // means that nothing was, so no entry is sent.
  it.each([
    [() => Promise.resolve([]), [ENTER]],
    [() => Promise.resolve(undefined), []],
    [() => Promise.reject('Cancelled'), []],
  ])('gives the bonus for Facebook only when something was shared (%#)', async (share, requests) => {
    const { network, toast } = open();
    answer(LATEST, [entry(0)]);
    network.share.mockImplementation(share);
    press('Facebook');
    // Waits for the very promise that the banner was given, whether it is fulfilled or rejected.
    await Promise.allSettled([network.share.mock.results[0].value]);
    expect(allSent()).toEqual(requests);
    // A cancelled dialog is the person's choice, so no error is shown.
    expect(toast).not.toHaveBeenCalled();
  });
});
