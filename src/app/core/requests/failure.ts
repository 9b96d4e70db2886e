/** A refusal with one message. After a 500, the message is always the same. */
export interface ApiErrorMessage {
  error: string;
  status: number;
}

/** A refusal of a form's fields: from each field's path to its message. */
export type ApiFieldErrors = Record<string, string>;

/** An answer that we can't read. It never holds the request, because its headers contain the session's token. */
export class RawAnswer {
  constructor(
    readonly status: number,
    readonly statusText: string,
    readonly body: unknown,
  ) {}
}

/** For a write that may have been done although it failed: no answer came, or one that says neither yes nor no. */
export class UnclearAnswer extends RawAnswer {
  /** After a 500 people have always read this text, although it asks them to try again. */
  readonly error = this.status === 500 ? GENERAL_FAILURE : undefined;
}

/** What a failed request gives its caller: undefined if a read brought a web page. */
export type Failure = ApiErrorMessage | ApiFieldErrors | RawAnswer | undefined;

/** That something failed, and why. Without this object, nobody could tell an unknown reason from a success. */
export interface Failed {
  reason: unknown;
}

export const GENERAL_FAILURE = 'An unrecoverable error has occured. Sorry please try again.';

export const NO_CONNECTION = 'The service could not be reached. Please check your connection and try again.';
const UNCLEAR = 'The service gave no clear answer, so please check whether it was done.';

/** The lines to show for any failure. */
export function failureLines(failure: unknown, general = GENERAL_FAILURE): string[] {
  if (isErrorMessage(failure)) return [failure.error];
  if (failure instanceof UnclearAnswer) return [UNCLEAR];
  if (failure instanceof RawAnswer) return [failure.status === 0 ? NO_CONNECTION : general];
  const lines = Object.values(fieldErrors(failure));
  return lines.length > 0 ? lines : [general];
}

/** "Avery could not be saved. The name is too long." Or "... may not have been saved", if no clear answer came. */
export function notDone(what: string, done: string, failure: unknown): string {
  if (mayBeDone(failure)) return `${what} may not have been ${done}. ${UNCLEAR}`;
  return [`${what} could not be ${done}.`, ...failureLines(failure)].join(' ');
}

/** The message of a failure that has a single one. For those of a form, see `fieldErrors`. */
export const failureMessage = (failure: unknown): string | undefined =>
  isErrorMessage(failure) ? failure.error : undefined;

/** The messages of a refused form by field; empty for every other failure. */
export function fieldErrors(failure: unknown): ApiFieldErrors {
  if (typeof failure !== 'object' || failure === null) return {};
  if (failure instanceof Error || failure instanceof RawAnswer || isErrorMessage(failure)) return {};
  return Object.fromEntries(Object.entries(failure).filter(([, message]) => typeof message === 'string' && message));
}

/** Whether the failure brings a message, so that no general text is needed. */
export const hasMessage = (failure: unknown): boolean =>
  isErrorMessage(failure) || Object.keys(fieldErrors(failure)).length > 0;

/** The answer's status; undefined for the messages of a form's fields, which don't include it. */
export const failureStatus = (failure: unknown): number | undefined =>
  failure instanceof RawAnswer || isErrorMessage(failure) ? failure.status : undefined;

/** Whether the service refused. If not, `mayBeDone` tells whether a write may have been done all the same. */
export function isRefusal(failure: unknown): boolean {
  const status = failureStatus(failure);
  // Only a refusal has messages for fields, and they don't include the status.
  return status === undefined ? hasMessage(failure) : status >= 400 && status < 500;
}

/** Whether a failed write may have been done. It wasn't if it was refused or never sent, or if only a read failed. */
export const mayBeDone = (failure: unknown): boolean => failure instanceof UnclearAnswer;

function isErrorMessage(failure: unknown): failure is ApiErrorMessage {
  const { error, status } = (failure ?? {}) as Partial<ApiErrorMessage>;
  return typeof error === 'string' && error !== '' && typeof status === 'number';
}
