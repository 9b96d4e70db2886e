import { HttpErrorResponse, HttpInterceptorFn, HttpResponse } from '@angular/common/http';
import { catchError, map, throwError } from 'rxjs';
import { Failure } from '../failures/failure';
import { HARMLESS, isWrite } from './request-options';

const HTML_PAGE = 'text/html; charset=UTF-8';

/** What someone has named "7" may come as a number. */
const NUMBER_FOR_NAME = /(name|title|text)":\s*(-?\d[\d.eE+-]*)/g;

/** The service may have nulls among the entries of any list. As it's rare and takes time, they are only dropped then. */
const NULL_IN_LIST = /[[,]\s*null/;
const withoutNulls = (_: string, value: unknown): unknown =>
  Array.isArray(value) ? value.filter((entry) => entry !== null) : value;

/** Gives callers the content of successful answers, and a `Failure` for all others. */
export const resultFormat: HttpInterceptorFn = (request, next) => {
  const mayArrive = isWrite(request) && !request.context.get(HARMLESS) && navigator.onLine;
  // Read as text: Angular itself would fail if a successful answer isn't JSON.
  return next(request.clone({ responseType: 'text' })).pipe(
    map((event) => {
      if (!(event instanceof HttpResponse)) return event;
      const body = parsed(event.body);
      if (isPage(body, event.headers.get('Content-Type') ?? '')) throw new Failure(mayArrive ? 'unclear' : 'unsent');
      return event.clone({ body: payload(body) });
    }),
    catchError((thrown: unknown) => throwError(() => (isAnswer(thrown) ? failureFrom(thrown, mayArrive) : thrown))),
  );
};

const isAnswer = (thrown: unknown): thrown is HttpErrorResponse => thrown instanceof HttpErrorResponse;

/** Whether a web page came, such as the sign-in of a hotel's network. Its content type may be wrong. */
function isPage(body: unknown, type: string): boolean {
  return type === HTML_PAGE || (typeof body === 'string' && (/^\s*</.test(body) || /html/i.test(type)));
}

function failureFrom({ status, error }: HttpErrorResponse, mayArrive: boolean): Failure {
  const body = parsed(error);
  const { message, fields } = status === 500 ? {} : wordsOf(status, body);
  return new Failure(kindOf(status, body, mayArrive), status, message, fields);
}

function kindOf(status: number, body: unknown, mayArrive: boolean): Failure['kind'] {
  if (status === 0 || status >= 500) return mayArrive ? 'unclear' : 'unsent';
  // A text that isn't the service's JSON comes from something in between, which didn't let the request through.
  return typeof body === 'string' ? 'unsent' : 'refused';
}

function parsed(body: unknown): unknown {
  if (typeof body !== 'string') return body instanceof Event ? null : body;
  try {
    return JSON.parse(
      body.replace(NUMBER_FOR_NAME, '$1":"$2"'),
      NULL_IN_LIST.test(body) ? withoutNulls : undefined,
    ) as unknown;
  } catch {
    return body === '' ? null : body;
  }
}

function payload(body: unknown): unknown {
  return isRecord(body) && 'ok' in body ? body['ok'] : body;
}

interface Words {
  message?: string;
  fields?: Record<string, string>;
}

function wordsOf(status: number, body: unknown): Words {
  const errors = valueIn(body, 'errors');
  if (Array.isArray(errors) && errors.length > 0) return fromList(status, errors.filter(isRecord));
  // With these, the service tells programs of the token, and not people.
  const isAboutToken = status === 401 || status === 403;
  const message = valueIn(valueIn(body, 'error'), 'message');
  if (message) return isAboutToken ? {} : { message: String(message) };
  const fail = valueIn(body, 'fail');
  return fail ? { message: String(fail) } : {};
}

function fromList(status: number, errors: Record<string, unknown>[]): Words {
  const told = errors.filter(({ message }) => message);
  const ofFields = [401, 403, 409].includes(status) ? [] : told.filter((error) => 'property_path' in error);
  if (ofFields.length === 0) return told.length > 0 ? { message: String(told[0]['message']) } : {};
  return { fields: Object.fromEntries(ofFields.map((error) => [error['property_path'], String(error['message'])])) };
}

export function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

function valueIn(value: unknown, name: string): unknown {
  return isRecord(value) ? value[name] : undefined;
}
