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
const SEND = 'POST /admin/mailer/users/email';
const UPLOAD = 'POST /admin/mailer/upload';

async function settle(): Promise<void> {
  await new Promise((resolve) => setTimeout(resolve));
  TestBed.tick();
}

/** Gives the body that was sent. */
async function reply(line: string, answer: object | string): Promise<unknown> {
  await settle();
  const waiting = sent(line);
  waiting.flush(typeof answer === 'string' ? answer : JSON.stringify(answer));
  await settle();
  return waiting.request.body;
}

function choosePicture(place: number): void {
  const chooser = document.querySelectorAll('input[type=file]')[place];
  Object.defineProperty(chooser, 'files', { value: [new File([''], 'picture.png')], configurable: true });
  chooser.dispatchEvent(new Event('change'));
}

const outcomes = () => textsOf('.notice, .failures');

describe('the mass mailer', () => {
  beforeEach(async () => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(withInterceptors([plainAnswers])),
        provideHttpClientTesting(),
        { provide: LOAD_EDITOR, useValue: () => new Promise(() => undefined) },
      ],
    });
    const screen = show(MassMailer);
    fill('Subject', 'News');
    screen.debugElement.query(By.directive(RichTextEditor)).componentInstance.content.set('<p>Hello</p>');
    await reply('GET /admin/mailer/dropdown', {
      activities: [{ id: 7, name: 'Curling' }, { name: 'Chess' }],
      countries: null,
    });
    await reply('GET /admin/mailer/getrecentemails', []);
    expect(await reply('POST /admin/mailer/query', [{ count: '12' }])).toBeNull();
  });

  it('never takes an entry without an id for everybody', () => {
    const options = [...document.querySelectorAll<HTMLOptionElement>('option:disabled')];
    expect(options.map(textOf)).toEqual(['Chess']);
  });

  it("never shows the former filter's count under a new one", async () => {
    expect(textOf()).toContain('Matching users: 12');
    fill('Sport', 'Curling');
    expect(await reply('POST /admin/mailer/query', [])).toEqual({ activity: 7 });
    expect(textOf()).not.toContain('Matching users');
    expect(textOf()).toContain('The number of users could not be loaded.');
  });

  it('sends once, keeps an e-mail that failed, and forgets the failure with the next try', async () => {
    for (const button of ['Send Email', 'Send Email', 'Export CSV']) press(button);
    await reply(SEND, SIGN_IN_PAGE);
    expect([allSent(), outcomes()]).toEqual([[], ['The email could not be sent.']]);

    press('Send Email');
    expect(outcomes()).toEqual([]);
    expect(await reply(SEND, [{ subject: 'News' }])).toEqual([
      { subject: 'News', content: '<p>Hello</p>', content2: '', bannerImgPath: '', bodyImgPath: false },
      {},
    ]);
    expect([outcomes(), field('Subject').value]).toEqual([['The email was sent.'], '']);
  });

  it('waits for a running upload, and does not send without its picture', async () => {
    choosePicture(1);
    press('Send Email');
    await reply(UPLOAD, SIGN_IN_PAGE);
    expect(allSent()).toEqual([]);
    expect(outcomes()).toEqual(['The picture could not be uploaded.', 'The email could not be sent.']);

    choosePicture(1);
    press('Send Email');
    await reply(UPLOAD, '/pictures/1.png');
    expect(await reply(SEND, [])).toMatchObject([{ bannerImgPath: '', bodyImgPath: '/pictures/1.png' }, {}]);
  });
});
