/*
 * Runs the mass mailer with its real repository and interceptor against a simulated network, and
 * checks what is sent and what the page then says. Before each test the form is filled and the
 * three first requests are answered, so a test starts with a subject, a body and a count of 12.
 * Each request waits until reply() answers it, which lets a test look at the page between two
 * steps.
 */
import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { allSent, sent } from '../../../testing/network';
import { field, fill, press, show, textOf, textsOf } from '../../../testing/screen';
import { LOAD_EDITOR } from './editor-library';
import { MassMailer } from './mass-mailer';
import { plainAnswers } from './plain-answers';
import { RichTextEditor } from './rich-text-editor';

const SIGN_IN_PAGE = '<html>Sign in</html>';
const COUNT = 'POST /admin/mailer/query';
const RECENT = 'GET /admin/mailer/getrecentemails';
const SEND = 'POST /admin/mailer/users/email';
const UPLOAD = 'POST /admin/mailer/upload';

/**
 * The timeout lets waiting promise callbacks run first, and the tick then brings their results to
 * the page.
 */
async function settle(): Promise<void> {
  await new Promise((resolve) => setTimeout(resolve));
  TestBed.tick();
}

/** Gives the body that was sent. */
async function reply(line: string, answer: object | string, status = 200): Promise<unknown> {
  await settle();
  const waiting = sent(line);
  // Objects go out as JSON text, because the interceptor asks for text and parses it itself.
  waiting.flush(typeof answer === 'string' ? answer : JSON.stringify(answer), { status, statusText: 'Status' });
  await settle();
  return waiting.request.body;
}

/**
 * The place is 0 for the banner and 1 for the body picture. A script can't fill a file input with
 * a plain array, so the property is replaced, and configurable lets a test do so twice.
 */
function choosePicture(place: number): void {
  const chooser = document.querySelectorAll('input[type=file]')[place];
  Object.defineProperty(chooser, 'files', { value: [new File([''], 'picture.png')], configurable: true });
  chooser.dispatchEvent(new Event('change'));
}

const outcomes = () => textsOf('.notice, .failures');

describe('the mass mailer', () => {
  // Sets the body through the editor's model, since the editor's own library never finishes
  // loading here.
  let write: (markup: string) => void;

  afterEach(() => vi.restoreAllMocks());
  beforeEach(async () => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(withInterceptors([plainAnswers])),
        provideHttpClientTesting(),
        { provide: LOAD_EDITOR, useValue: () => new Promise(() => undefined) },
      ],
    });
    const editor = show(MassMailer).debugElement.query(By.directive(RichTextEditor));
    write = (markup) => editor.componentInstance.content.set(markup);
    fill('Subject', 'News');
    write('<p>Hello</p>');
    await reply('GET /admin/mailer/dropdown', {
      activities: [{ id: 7, name: 'Curling' }, { name: 'Chess' }],
      countries: null,
    });
    await reply(RECENT, []);
    // Before anything is chosen, the filter is sent as null. The count comes as a text here, and
    // must still be shown as 12.
    expect(await reply(COUNT, [{ count: '12' }])).toBeNull();
  });

  it('never takes an entry without an id for everybody', () => {
    const options = [...document.querySelectorAll<HTMLOptionElement>('option:disabled')];
    expect(options.map(textOf)).toEqual(['Chess']);
  });

  it("never shows the former filter's count under a new one", async () => {
    expect(textOf()).toContain('Matching users: 12');
    fill('Sport', 'Curling');
    // The empty list holds no count, so this answer must end as a failure and not as 0.
    expect(await reply(COUNT, [])).toEqual({ activity: 7 });
    expect(textOf()).not.toContain('Matching users');
    expect(textOf()).toContain('The number of users could not be loaded.');
  });

  it('sends once, keeps an e-mail that failed, and forgets the failure with the next try', async () => {
    // The first press starts the sending. The second one and the export must then do nothing,
    // which the empty list of requests below confirms.
    for (const button of ['Send Email', 'Send Email', 'Export CSV']) press(button);
    await reply(COUNT, [{ count: 12 }]);
    await reply(SEND, 'Too long', 413);
    expect([allSent(), outcomes()]).toEqual([[], ['The email could not be sent.']]);

    press('Send Email');
    expect(outcomes()).toEqual([]);
    await reply(COUNT, [{ count: 12 }]);
    // The body is a pair of e-mail and filter. The filter is {} although nothing was chosen, and a
    // missing body picture is false, unlike the banner's empty text.
    expect(await reply(SEND, [{ subject: 'News' }])).toEqual([
      { subject: 'News', content: '<p>Hello</p>', content2: '', bannerImgPath: '', bodyImgPath: false },
      {},
    ]);
    expect([outcomes(), field('Subject').value]).toEqual([['The email was sent.'], '']);
  });

  it.each([
    ['Gateway Timeout', 504],
    [SIGN_IN_PAGE, 200],
  ])('says after "%s" that everybody may have it, and asks before it sends it again', async (answer, status) => {
    // dispatchEvent gives false if a listener cancelled the event, so false means that the browser
    // would ask before the page is left.
    const losesNothing = () => dispatchEvent(new Event('beforeunload', { cancelable: true }));
    // The user declines, so the second press may ask once but must not even request a count.
    const confirm = vi.spyOn(window, 'confirm').mockReturnValue(false);
    press('Send Email');
    expect(losesNothing()).toBe(false);
    await reply(COUNT, [{ count: 12 }]);
    await reply(SEND, answer, status);
    await reply(RECENT, [{ subject: 'News', count: 12 }]);
    expect(outcomes()).toEqual([expect.stringContaining('The email may have been sent.')]);
    // The list was read again and shows the mailing, while the subject stays in the form for
    // another try.
    expect([textsOf('th.subject'), field('Subject').value, losesNothing()]).toEqual([['News'], 'News', true]);

    press('Send Email');
    await settle();
    expect([confirm.mock.calls.length, allSent()]).toEqual([1, []]);
  });

  it('sends nothing to nobody, nor without a word', async () => {
    press('Send Email');
    await reply(COUNT, [{ count: 0 }]);
    expect([allSent(), outcomes()]).toEqual([[], ['No user matches, so the email was not sent.']]);

    const alert = vi.spyOn(window, 'alert').mockReturnValue();
    // A space that doesn't break and a rule are markup without words, so this counts as an empty
    // e-mail.
    write('<p>&nbsp;</p><hr>');
    press('Send Email');
    await settle();
    expect([alert.mock.calls, allSent(), field('Subject').value]).toEqual([[['Please Fill Out Email']], [], 'News']);
  });

  it('waits for a running upload, and does not send without its picture', async () => {
    choosePicture(1);
    // The upload has no answer yet, so the sending has to wait for it before it asks for the
    // count.
    press('Send Email');
    await reply(UPLOAD, SIGN_IN_PAGE);
    // No count was requested either: the failed upload ended the sending before that.
    expect(allSent()).toEqual([]);
    expect(outcomes()).toEqual(['The picture could not be uploaded.', 'The email could not be sent.']);

    choosePicture(1);
    press('Send Email');
    // The path is plain text and not JSON, and has to reach the e-mail unchanged.
    await reply(UPLOAD, '/pictures/1.png');
    await reply(COUNT, [{ count: 12 }]);
    expect(await reply(SEND, [])).toMatchObject([{ bannerImgPath: '', bodyImgPath: '/pictures/1.png' }, {}]);
  });
});
