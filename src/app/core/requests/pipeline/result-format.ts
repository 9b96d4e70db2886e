/*
 * Stands between the service and all callers of `HttpClient`: it parses each answer, unwraps its
 * content and sorts failures into a few shapes. A successful answer is parsed, checked for being a
 * web page and stripped of its envelope. Pages and HTTP errors both end in `normalised`, which
 * first asks whether a write may have been carried out and only then looks for words to show. The
 * readers below it give undefined when they find none, and the bare answer takes their place.
 */
import { HttpErrorResponse, HttpInterceptorFn, HttpResponse } from '@angular/common/http';
import { catchError, map, throwError } from 'rxjs';
import { ApiFieldErrors, Failure, GENERAL_FAILURE, RawAnswer, UnclearAnswer } from '../failure';
import { HARMLESS, isWrite } from '../request-options';

const HTML_PAGE = 'text/html; charset=UTF-8';

/** What someone has named "7" may come as a number. */
const NUMBER_FOR_NAME = /(name|title|text)":\s*(-?\d[\d.eE+-]*)/g;

/** Gives callers the content of successful answers, and each failure as one of the few kinds in `failure.ts`. */
export const resultFormat: HttpInterceptorFn = (request, next) => {
  // Settled before sending: a write begun while the browser is offline can't have arrived, so its
  // failure is not unclear.
  const mayArrive = isWrite(request) && !request.context.get(HARMLESS) && navigator.onLine;
  // Read as text: Angular itself would fail if a successful answer isn't JSON.
  return next(request.clone({ responseType: 'text' })).pipe(
    map((event) => {
      // Other events, such as those of progress, have no final body and pass unchanged.
      if (!(event instanceof HttpResponse)) return event;
      const body = parsed(event.body);
      // Thrown inside `map`, this reaches the `catchError` below and so takes the same way as a
      // failed request.
      if (isPage(body, event.headers.get('Content-Type') ?? '')) throw new HtmlAnswer();
      return event.clone({ body: payload(body) });
    }),
    catchError((failure: unknown) => throwError(() => normalised(failure, mayArrive))),
  );
};

class HtmlAnswer extends Error {}

/** Whether a web page came, such as the sign-in of a hotel's network. Its content type may be wrong. */
function isPage(body: unknown, type: string): boolean {
  // The exact type is enough by itself. Any other HTML type counts only if the body is still a
  // string: `{"ok":[]}` sent as `text/html` has been parsed to an object and is accepted.
  return type === HTML_PAGE || (typeof body === 'string' && (/^\s*</.test(body) || /html/i.test(type)));
}

function normalised(failure: unknown, mayArrive: boolean): unknown {
  if (failure instanceof HtmlAnswer) return mayArrive ? new UnclearAnswer(200, 'A page', null) : undefined;
  if (!(failure instanceof HttpErrorResponse)) return failure;
  const { status, statusText } = failure;
  const body = parsed(failure.error);
  // Status 0 means that no response was received. A 504 to a POST is therefore unclear, while the
  // same 504 to a GET goes to `readFailure`.
  const isUnclear = mayArrive && (status === 0 || status >= 500);
  return isUnclear ? new UnclearAnswer(status, statusText, body) : readFailure(status, statusText, body);
}

function parsed(body: unknown): unknown {
  // When the network fails, the error is a progress event, which says nothing about an answer.
  if (typeof body !== 'string') return body instanceof Event ? null : body;
  try {
    // `"name": 7` becomes `"name":"7"` before parsing; afterwards, a number such as 1.50 would
    // have lost its last digit.
    return JSON.parse(body.replace(NUMBER_FOR_NAME, '$1":"$2"')) as unknown;
  } catch {
    return body === '' ? null : body;
  }
}

function payload(body: unknown): unknown {
  // Asks for the key, not for its value, so `{ ok: [] }` gives the empty list and `{ ok: null }`
  // gives null.
  return isRecord(body) && 'ok' in body ? body['ok'] : body;
}

function readFailure(status: number, statusText: string, body: unknown): Failure {
  if (status === 500) return { error: GENERAL_FAILURE, status };
  return understood(status, body) ?? new RawAnswer(status, statusText, body);
}

/**
 * Looks in a fixed order: a filled `errors` list, then `error.message`, then `fail`. A filled list
 * decides alone, even if it yields nothing. With 401 and 403, the words of an error object are
 * passed over, but a `fail` text is used.
 */
function understood(status: number, body: unknown): Failure {
  const errors = valueIn(body, 'errors');
  if (Array.isArray(errors) && errors.length > 0) return fromList(status, errors);
  const message = valueIn(valueIn(body, 'error'), 'message');
  if (message) return status === 401 || status === 403 ? undefined : { error: String(message), status };
  const fail = valueIn(body, 'fail');
  return fail ? { error: String(fail), status } : undefined;
}

/**
 * For 401, 403 and 409 only the first entry counts. Otherwise messages are gathered by field: a
 * later one replaces an earlier one of the same field, and entries without a field or message are
 * skipped.
 */
function fromList(status: number, errors: unknown[]): Failure {
  if (!isRecord(errors[0])) return undefined;
  if ([401, 403, 409].includes(status)) {
    return errors[0]['message'] ? { error: String(errors[0]['message']), status } : undefined;
  }
  const fields: ApiFieldErrors = {};
  for (const error of errors) {
    if (isRecord(error) && 'property_path' in error && error['message']) {
      fields[String(error['property_path'])] = String(error['message']);
    }
  }
  return Object.keys(fields).length > 0 ? fields : undefined;
}

export function isRecord(value: unknown): value is Record<string, unknown> {
  // `typeof` gives 'object' for null and arrays too, so both are ruled out.
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

/**
 * Takes anything, so lookups can be nested: if `error` is absent or a plain text, asking it for
 * `message` gives undefined and doesn't throw.
 */
function valueIn(value: unknown, name: string): unknown {
  return isRecord(value) ? value[name] : undefined;
}
