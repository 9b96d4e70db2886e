/*
 * Checks what a caller gets for a given status, content type and body: the unwrapped content or a
 * `Failure`. Each case runs through `answer`, which sends one request, flushes the reply and
 * returns what the subscriber heard. The first two tables use GET and the last uses POST, because
 * the kind of failure depends on whether the request may have changed something.
 */
import { HttpClient } from '@angular/common/http';
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideService } from '../../../testing/providers';
import { Failure } from '../failures/failure';

interface Answer {
  status?: number;
  type?: string;
  body: unknown;
}

interface Outcome {
  value?: unknown;
  failure?: unknown;
}

function answer({ status = 200, type = 'application/json', body }: Answer, method = 'GET'): Outcome {
  // Flushing calls the subscriber synchronously, so this is filled before the function returns. It
  // stays empty if nothing was heard, which no case accepts.
  const outcome: Outcome = {};
  TestBed.inject(HttpClient)
    .request(method, 'https://elsewhere.test/api')
    .subscribe({ next: (value) => (outcome.value = value), error: (failure) => (outcome.failure = failure) });
  // A body given as a string is sent as it is, so that a case can hold text that is not JSON.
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

  // In the case with names, 7 becomes "7" for `team_name`, but `count` doesn't end in a word the
  // pattern knows. The note keeps its 7 because its inner quotes are escaped in the JSON and don't
  // match. Nulls are dropped as entries of a list, while a property such as `name` may stay null.
  it.each<[string, Answer, unknown]>([
    ['the payload', { body: { ok: { id: 1 } } }, { id: 1 }],
    ['an empty payload', { body: { ok: [] } }, []],
    ['a body without an envelope, as sent', { body: { id: 1 } }, { id: 1 }],
    [
      'names as texts, also numbers',
      { body: { team_name: 7, title: -1.5, count: 7, note: '"name":7' } },
      { team_name: '7', title: '-1.5', count: 7, note: '"name":7' },
    ],
    [
      'every list without nulls',
      { body: { ok: [null, { users: [{ id: 1, name: null }, null], note: '[null]' }] } },
      [{ users: [{ id: 1, name: null }], note: '[null]' }],
    ],
    ['text that is not JSON, as sent', { body: 'Done', type: 'text/plain' }, 'Done'],
  ])('gives %s', (_, given, value) => expect(answer(given)).toEqual({ value }));

  const one = { message: 'One' };
  const pathed = { ...one, property_path: 'a' };
  // Errors with an empty or null message are filtered out before words are picked, so neither an
  // empty text nor "null" reaches a person.
  const blank = { errors: [{ message: '' }, { message: null, property_path: 'a' }] };
  // At status 500 the service's own words are not passed on, and this text is expected in their
  // place.
  const BROKEN = 'An unrecoverable error has occured. Sorry please try again.';
  // For a GET, statuses from 500 up and web pages give `unsent`, since trying again does no harm.
  // A 403 gives `refused` with a JSON body but `unsent` with plain text, which is taken to come
  // from something in between. Of two messages for field `a`, the later one replaces the earlier.
  it.each<[string, Answer, Failure]>([
    ['a refusal’s message', { status: 409, body: { errors: [one] } }, new Failure('refused', 409, 'One')],
    [
      'field messages, the last of each field',
      { status: 422, body: { errors: [pathed, { message: 'Two', property_path: 'a' }, null] } },
      new Failure('refused', 422, undefined, { a: 'Two' }),
    ],
    [
      'a message that belongs to no field',
      { status: 422, body: { errors: [one] } },
      new Failure('refused', 422, 'One'),
    ],
    ['an error object’s message', { status: 400, body: { error: one } }, new Failure('refused', 400, 'One')],
    ['a fail text', { status: 403, body: { fail: 'No' } }, new Failure('refused', 403, 'No')],
    ['the fixed text', { status: 500, body: { errors: [pathed] } }, new Failure('unsent', 500, BROKEN)],
    ['the service’s words', { status: 503, body: { error: one } }, new Failure('unsent', 503, 'One')],
    ['no words about a token', { status: 401, body: { error: one } }, new Failure('refused', 401)],
    ['no words where none came', { status: 401, body: blank }, new Failure('refused', 401)],
    ['no "null" for a field', { status: 422, body: blank }, new Failure('refused', 422)],
    ['no refusal by the service after a proxy’s', { status: 403, body: 'No' }, new Failure('unsent', 403)],
    ['nothing for a page', { body: '<html>', type: 'text/html; charset=UTF-8' }, new Failure('unsent')],
    ['nothing for a page without tags', { body: 'Please sign in', type: 'text/html' }, new Failure('unsent')],
  ])('fails with %s', (_, given, failure) => expect(answer(given)).toEqual({ failure }));

  // The same replies to a POST give `unclear`, as the write may have been done before the answer
  // was lost. A 409 in JSON stays `refused`. The page here is sent as JSON with status 200 and is
  // known by its leading `<`.
  it.each<[string, Answer, Failure]>([
    ['the service’s own failure', { status: 500, body: { errors: [one] } }, new Failure('unclear', 500, BROKEN)],
    ['an answer that asks to wait', { status: 503, body: { error: one } }, new Failure('unclear', 503, 'One')],
    ['a gateway’s', { status: 504, body: 'Timeout' }, new Failure('unclear', 504)],
    ['a page in place of an answer', { body: '<html>' }, new Failure('unclear')],
    ['a refusal', { status: 409, body: { errors: [one] } }, new Failure('refused', 409, 'One')],
  ])('knows whether a write may be done after %s', (_, given, failure) =>
    expect(answer(given, 'POST')).toEqual({ failure }),
  );
});
