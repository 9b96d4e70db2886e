/** A refusal with one message. */
export interface ApiErrorMessage {
  error: string;
  status: number;
}

/** A refusal of a form's fields: from each field's path to its message. */
export type ApiFieldErrors = Record<string, string>;

/** An answer that says nothing we understand. It never holds the request, whose headers carry the session's token. */
export class RawAnswer {
  constructor(
    readonly status: number,
    readonly statusText: string,
    readonly body: unknown,
  ) {}
}

/** The same for a write that the service may have got: nobody knows whether it was done. */
export class UnclearAnswer extends RawAnswer {}

/** What a failed request gives its caller. An answer in HTML gives nothing at all. */
export type Failure = ApiErrorMessage | ApiFieldErrors | RawAnswer | undefined;

/** That something failed, and why. The reason alone couldn't say so: it may be undefined. */
export interface Failed {
  reason: unknown;
}

export const GENERAL_FAILURE = 'An unrecoverable error has occured. Sorry please try again.';

const NO_CONNECTION = 'The service could not be reached. Please check your connection and try again.';
const UNCLEAR = 'No answer came from the service, so please check whether it was done.';

/** The lines to show for any failure. */
export function failureLines(failure: unknown, general = GENERAL_FAILURE): string[] {
  if (failure instanceof UnclearAnswer) return [general === GENERAL_FAILURE ? UNCLEAR : general];
  if (failure instanceof RawAnswer) return [failure.status === 0 ? NO_CONNECTION : general];
  if (isErrorMessage(failure)) return [failure.error];
  const lines = Object.values(fieldErrors(failure));
  return lines.length > 0 ? lines : [general];
}

/** "Avery could not be saved. The name is too long." Without an answer, nobody knows whether that is so. */
export function notDone(what: string, done: string, failure: unknown): string {
  const outcome = failure instanceof UnclearAnswer ? 'may not have been' : 'could not be';
  return [`${what} ${outcome} ${done}.`, ...failureLines(failure)].join(' ');
}

/** The service's one message, where it refused with one. */
export const failureMessage = (failure: unknown): string | undefined =>
  isErrorMessage(failure) ? failure.error : undefined;

/** The messages of a refused form by field; empty for every other failure. */
export function fieldErrors(failure: unknown): ApiFieldErrors {
  if (typeof failure !== 'object' || failure === null) return {};
  if (failure instanceof Error || failure instanceof RawAnswer || isErrorMessage(failure)) return {};
  return Object.fromEntries(Object.entries(failure).filter(([, message]) => typeof message === 'string' && message));
}

/** Whether the service said in words why it refused. */
export const hasMessage = (failure: unknown): boolean =>
  isErrorMessage(failure) || Object.keys(fieldErrors(failure)).length > 0;

/** The answer's status, where the failure has one: a form's field messages come without. */
export const failureStatus = (failure: unknown): number | undefined =>
  failure instanceof RawAnswer || isErrorMessage(failure) ? failure.status : undefined;

/** Whether the service said no. After any other failure it may have done what it was asked. */
export function isRefusal(failure: unknown): boolean {
  const status = failureStatus(failure);
  // Field messages come without the status, but only with a refusal.
  return status === undefined ? hasMessage(failure) : status >= 400 && status < 500;
}

/** Whether a write may have been done all the same. It wasn't when it was refused, or never reached the service. */
export function mayBeDone(failure: unknown): boolean {
  const isUnsent =
    failure instanceof RawAnswer &&
    !(failure instanceof UnclearAnswer) &&
    (failure.status === 0 || failure.status > 500);
  return !isUnsent && !isRefusal(failure);
}

function isErrorMessage(failure: unknown): failure is ApiErrorMessage {
  const { error, status } = (failure ?? {}) as Partial<ApiErrorMessage>;
  return typeof error === 'string' && error !== '' && typeof status === 'number';
}
