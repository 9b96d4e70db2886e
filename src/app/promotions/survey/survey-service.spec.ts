/*
 * Runs the survey service against a faked network, from the check at sign-in to the saved status.
 * The helpers build on each other: `arrive` makes the check and answers both requests, and `offer`
 * goes on to wait for the dialog. The two mocks are shared by the tests, so `beforeEach` clears
 * the calls of one and gives the other its default answer again.
 */
import { Injector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { allSent, answer, refuse, sent } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { press, textOf } from '../../../testing/screen';
import { closeDialogs } from '../../core/dialogs/close-dialogs';
import { WindowOpener } from '../../core/links/window-opener';
import { CurrentUser } from '../../identity/current-user';
import { Survey } from './survey-repository';
import { SurveyService } from './survey-service';

const CURRENT = 'GET surveys/current';
const STATUS = 'identity/self/survey-statuses/7';
const FORM = 'https://forms.test/to/7';
const open = vi.fn();
const isAuthenticated = vi.fn<() => Promise<boolean>>();

const check = () => TestBed.inject(SurveyService).initCurrentSurvey();
const signOut = () => TestBed.inject(CurrentUser).unload();
const dialog = () => document.querySelector('qz-survey-modal');
const untilClosed = () => vi.waitFor(() => expect(dialog()).toBeNull());

async function arrive(survey: Partial<Survey> = {}) {
  await check();
  answer(CURRENT, { id: 7, title: 'Your season', url: FORM, is_embeddable: true, ...survey });
  // `seen` is not a field of SurveyStatus. The test of closing expects it back in the saved body,
  // which shows that saving keeps fields the client doesn't know.
  answer(`GET ${STATUS}`, { should_show_survey: true, seen: 2 });
}

async function offer(survey?: Partial<Survey>) {
  await arrive(survey);
  await vi.dynamicImportSettled();
  await vi.waitFor(() => expect(textOf(dialog())).toContain('Your season'));
}

describe('the survey', () => {
  beforeEach(() => {
    open.mockClear();
    TestBed.configureTestingModule({ providers: [provideService(), { provide: WindowOpener, useValue: { open } }] });
    TestBed.inject(CurrentUser).isAuthenticated = isAuthenticated.mockResolvedValue(true);
  });

  it('is looked for once for each sign-in, whatever comes of it', async () => {
    isAuthenticated.mockResolvedValueOnce(false);
    await check();
    expect(allSent()).toEqual([]);
    // Both calls wait for the sign-in answer, but the second finds the check of the first, so
    // there is one request. Its refusal doesn't clear the check, and the next call sends nothing.
    await Promise.all([check(), check()]);
    refuse(CURRENT);
    await check();
    expect(allSent()).toEqual([]);
    signOut();
    await check();
    answer(CURRENT, { id: 0 });
    expect(allSent()).toEqual([]);
  });

  it('shows its form in a sandbox, and saves only when it is closed', async () => {
    await offer();
    press('Start');
    const frame = document.querySelector('iframe');
    expect(frame?.src).toBe(FORM);
    expect(frame?.getAttribute('sandbox')).toBe('allow-scripts allow-forms allow-popups allow-same-origin');
    expect(allSent()).toEqual([]);
    press('Close dialog');
    await untilClosed();
    const closed_at = expect.stringMatching(/T[\d:]{8}\.\d{3}Z$/);
    expect(sent(`POST ${STATUS}`).request.body).toEqual({ should_show_survey: true, seen: 2, closed_at });
  });

  // The form is handed to the window opener if it can't be embedded, if its address is a script,
  // or if the person presses the address itself.
  it.each([
    ['Start', { is_embeddable: false, url: FORM }],
    ['Start', { is_embeddable: true, url: 'javascript:alert(1)' }],
    [FORM, { is_embeddable: true, url: FORM }],
  ])('is left to the outside by "%s" of %o', async (name, survey) => {
    await offer(survey);
    press(name);
    expect(document.querySelector('iframe')).toBeNull();
    expect(open).toHaveBeenCalledExactlyOnceWith(survey.url);
    await untilClosed();
    expect(allSent()).toEqual([`POST ${STATUS}`]);
  });

  // The first sign-out comes before the dialog has opened, the second while it is open. Closing it
  // would otherwise save the status, but the sign-out has ended the subscription that does so.
  it('neither opens nor saves after a sign-out', async () => {
    await arrive();
    signOut();
    await vi.dynamicImportSettled();
    expect(dialog()).toBeNull();
    await offer();
    signOut();
    await closeDialogs(TestBed.inject(Injector));
    await untilClosed();
    expect(allSent()).toEqual([]);
  });
});
