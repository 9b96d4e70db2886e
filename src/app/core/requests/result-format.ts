/*
 * Asks for JSON answers as text, parses them itself and hands on what stands under `ok`. A web
 * page counts as a failure even if its status is good. Errors from both ways meet in one
 * `catchError`, where an HTTP failure becomes a general error, a message with its status, messages
 * by field or, if nothing in the body is understood, the raw answer.
 */
import { HttpErrorResponse, HttpInterceptorFn, HttpResponse } from '@angular/common/http';
import { catchError, map, throwError } from 'rxjs';
import { ApiFieldErrors, Failure, GENERAL_FAILURE, RawAnswer } from './failure';

const HTML_PAGE = 'text/html; charset=UTF-8';

/** Unwraps successful answers and turns every failure into one of the few shapes that callers know. */
export const resultFormat: HttpInterceptorFn = (request, next) => {
  // Read as text: an answer that isn't JSON passes as it is, where the client itself would call it a failure.
  const asText = request.responseType === 'json' ? request.clone({ responseType: 'text' }) : request;
  // `catchError` has to follow `map`, because it also catches the `HtmlAnswer` that is thrown
  // there.
  return next(asText).pipe(
    map((event) => {
      if (!(event instanceof HttpResponse)) return event;
      if (event.headers.get('Content-Type') === HTML_PAGE) throw new HtmlAnswer();
      return request.responseType === 'json' ? event.clone({ body: payload(parsed(event.body)) }) : event;
    }),
    catchError((failure: unknown) => throwError(() => normalised(failure))),
  );
};

class HtmlAnswer extends Error {}

function normalised(failure: unknown): unknown {
  if (failure instanceof HtmlAnswer) return undefined;
  if (!(failure instanceof HttpErrorResponse)) return failure;
  return readFailure(failure.status, failure.statusText, parsed(failure.error));
}

function parsed(body: unknown): unknown {
  // If the connection fails, the error is a browser event. It holds no answer, so it counts as no
  // body.
  if (typeof body !== 'string') return body instanceof Event ? null : body;
  try {
    return JSON.parse(body) as unknown;
  } catch {
    return body === '' ? null : body;
  }
}

function payload(body: unknown): unknown {
  return own(body, 'ok') || body;
}

export function readFailure(status: number, statusText: string, body: unknown): Failure {
  if (status === 500) return { error: GENERAL_FAILURE, status };
  return understood(status, body) ?? new RawAnswer(status, statusText, body);
}

/**
 * `undefined` means that the body wasn't understood, and makes `readFailure` give a `RawAnswer`. A
 * list of errors goes before a message, and a message before `fail`.
 */
function understood(status: number, body: unknown): Failure {
  const errors = own(body, 'errors');
  if (Array.isArray(errors) && errors.length > 0) return fromList(status, errors);
  const message = own(own(body, 'error'), 'message');
  // With status 404, `{"error":{"message":"Gone"}}` gives `{ error: 'Gone', status: 404 }`. With
  // 403 it ends as a raw answer.
  if (message) return status === 401 || status === 403 ? undefined : { error: String(message), status };
  const fail = own(body, 'fail');
  return fail ? { error: String(fail), status } : undefined;
}

function fromList(status: number, errors: unknown[]): Failure {
  if (!isRecord(errors[0])) return undefined;
  if ([401, 403, 409].includes(status)) {
    return 'message' in errors[0] ? { error: String(errors[0]['message']), status } : undefined;
  }
  // If two errors name the same path, the later message stays. Entries without a path or a message
  // are skipped.
  const fields: ApiFieldErrors = {};
  for (const error of errors) {
    if (isRecord(error) && 'property_path' in error && 'message' in error) {
      fields[String(error['property_path'])] = String(error['message']);
    }
  }
  return Object.keys(fields).length > 0 ? fields : undefined;
}

function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

function own(value: unknown, name: string): unknown {
  return isRecord(value) ? value[name] : undefined;
}
