/*
 * Checks what callers get for each kind of answer, and which lines a person sees for a failure.
 * Each row of the tables describes an answer, which is flushed to a real `HttpClient` request; the
 * value or failure that comes out is compared with the expected one. The same answer can mean
 * different things for a GET and a POST, so one table sends it as both. The last group hands
 * failures straight to the functions that turn them into text.
 */
import { HttpClient } from '@angular/common/http';
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideService } from '../../../../testing/providers';
import { GENERAL_FAILURE, RawAnswer, failureLines, fieldErrors, mayBeDone } from '../failure';

/**
 * What is left out counts as a usual success: status 200 with JSON.
 */
interface Answer {
  status?: number;
  type?: string;
  body: unknown;
}

interface Outcome {
  value?: unknown;
  failure?: unknown;
}

/**
 * `flush` answers synchronously, so the outcome is filled in by the time it is returned. Strings
 * are sent as they stand, which allows bodies that aren't JSON; anything else is sent as JSON
 * text.
 */
function answer({ status = 200, type = 'application/json', body }: Answer, method = 'GET'): Outcome {
  const outcome: Outcome = {};
  TestBed.inject(HttpClient)
    .request(method, 'https://elsewhere.test/api')
    .subscribe({ next: (value) => (outcome.value = value), error: (failure) => (outcome.failure = failure) });
  TestBed.inject(HttpTestingController)
    .expectOne('https://elsewhere.test/api')
    .flush(typeof body === 'string' ? body : JSON.stringify(body), {
      status,
      statusText: 'Status',
      headers: { 'Content-Type': type },
    });
  return outcome;
}

describe('resultFormat', () => {
  beforeEach(() => TestBed.configureTestingModule({ providers: provideService() }));

  // In the row with names, `team_name` is changed because the pattern also matches the end of a
  // longer key, while `count` stays a number. The note keeps its 7: inside a JSON string the quote
  // is escaped, so a backslash stands between `name` and the quote, and the pattern doesn't match.
  it.each<[string, Answer, unknown]>([
    ['the payload', { body: { ok: { id: 1 } } }, { id: 1 }],
    ['an empty payload', { body: { ok: [] } }, []],
    ['a body without an envelope, as sent', { body: { id: 1 } }, { id: 1 }],
    [
      'names as texts, also numbers',
      { body: { team_name: 7, title: -1.5, count: 7, note: '"name":7' } },
      { team_name: '7', title: '-1.5', count: 7, note: '"name":7' },
    ],
    ['text that is not JSON, as sent', { body: 'Done', type: 'text/plain' }, 'Done'],
  ])('gives %s', (_, given, value) => expect(answer(given)).toEqual({ value }));

  const one = { message: 'One' };
  // Neither entry has words to show. The null must not turn into the text "null" for field `a`.
  const blank = { errors: [{ message: '' }, { message: null, property_path: 'a' }] };
  // The status decides how the same body is read: a list of errors gives its first message with
  // 409, but messages by field with 422. Where no usable words are found, the failure is the bare
  // answer with its status and body.
  it.each<[string, Answer, unknown]>([
    ['a refusal’s message', { status: 409, body: { errors: [one] } }, { error: 'One', status: 409 }],
    [
      'field messages, the last of each field',
      {
        status: 422,
        body: {
          errors: [
            { ...one, property_path: 'a' },
            { message: 'Two', property_path: 'a' },
          ],
        },
      },
      { a: 'Two' },
    ],
    ['an error object’s message', { status: 400, body: { error: one } }, { error: 'One', status: 400 }],
    ['a fail text', { status: 403, body: { fail: 'No' } }, { error: 'No', status: 403 }],
    ['the fixed text', { status: 500, body: { errors: [one] } }, { error: GENERAL_FAILURE, status: 500 }],
    ['the bare answer', { status: 401, body: { error: one } }, new RawAnswer(401, 'Status', { error: one })],
    ['the bare answer', { status: 422, body: { errors: [one] } }, new RawAnswer(422, 'Status', { errors: [one] })],
    ['the status of a refusal without words', { status: 401, body: blank }, new RawAnswer(401, 'Status', blank)],
    ['no "null" for a field', { status: 422, body: blank }, new RawAnswer(422, 'Status', blank)],
    ['nothing for a page', { body: '<html>', type: 'text/html; charset=UTF-8' }, undefined],
    ['nothing for a page without tags', { body: 'Please sign in', type: 'text/html' }, undefined],
  ])('fails with %s', (_, given, failure) => expect(answer(given)).toEqual({ failure }));

  // After a write, a status of 500 or more, or a page, leaves open whether it was carried out. A
  // 409 or 422 is a clear refusal, so its own words are shown.
  it.each<[string, Answer, boolean, string]>([
    ['the service’s own failure', { status: 500, body: { errors: [one] } }, true, GENERAL_FAILURE],
    ['a gateway’s', { status: 504, body: { errors: [one] } }, true, 'The service gave no clear answer'],
    ['a page in place of an answer', { body: '<html>' }, true, 'The service gave no clear answer'],
    ['a refusal', { status: 409, body: { errors: [one] } }, false, 'One'],
    ['a refusal of a field', { status: 422, body: { errors: [{ ...one, property_path: 'a' }] } }, false, 'One'],
  ])('knows whether a write may be done after %s', (_, given, expected, line) => {
    const { failure } = answer(given, 'POST');
    const lines = failureLines(failure, 'Please try again.');
    expect([mayBeDone(failure), lines]).toEqual([expected, [expect.stringContaining(line)]]);
    // The same answer to a GET never counts as maybe done, as a read changes nothing.
    expect(mayBeDone(answer(given).failure)).toBe(false);
  });
});

describe('failureLines', () => {
  // Failures of an unknown shape give the general text, so the content of a bare answer, such as
  // the token here, doesn't reach the screen.
  it.each([
    [{ error: 'One', status: 409 }, ['One']],
    [{ name: 'Too long', email: 'In use' }, ['Too long', 'In use']],
    [new RawAnswer(422, 'Status', { token: 'secret' }), [GENERAL_FAILURE]],
    [undefined, [GENERAL_FAILURE]],
    [new Error('inner'), [GENERAL_FAILURE]],
  ])('turns %o into the lines to show', (failure, lines) => expect(failureLines(failure)).toEqual(lines));

  // A field may itself be called `error`. The status beside the message is what marks a single
  // message.
  it('keeps single messages apart from those of fields', () => {
    expect(fieldErrors({ error: 'One', status: 409 })).toEqual({});
    expect(fieldErrors({ error: 'Field named error' })).toEqual({ error: 'Field named error' });
  });
});
