/** When the service's own program fails, people have always read this, whatever the service says. */
const BROKEN = 'An unrecoverable error has occured. Sorry please try again.';

const NO_CONNECTION = 'The service could not be reached. Please check your connection and try again.';
const UNCLEAR = 'The service gave no clear answer, so please check whether it was done.';

/**
 * What became of the request:
 *
 * - `refused`: the service said no, or this program did without asking it.
 * - `unsent`: it didn't reach the service, or it only reads something. So nothing has changed.
 * - `unclear`: no clear answer came. It may have been done, also if the answer has words: "We are down for maintenance."
 */
type Kind = 'refused' | 'unsent' | 'unclear';

/** Why something failed. It never holds the request, because its headers contain the session's token. */
export class Failure {
  /** What the service or this program says about it as a whole. */
  readonly message: string | undefined;

  constructor(
    readonly kind: Kind,
    readonly status = 0,
    message?: string,
    /** What the service says about the form's fields, by the path of each. */
    readonly fields: Readonly<Record<string, string>> = {},
  ) {
    this.message = status === 500 ? BROKEN : message;
  }

  /** All that anybody says about it. */
  get words(): readonly string[] {
    return this.message ? [this.message] : Object.values(this.fields);
  }

  /**
   * Whether nobody knows if it was done. Then no text may suggest another try, which might do it twice. People know the
   * words for a broken service, though they do suggest it.
   */
  get isLost(): boolean {
    return this.kind === 'unclear' && this.status !== 500;
  }

  /** The lines to show: the words, or else a general text. */
  get lines(): readonly string[] {
    if (this.words.length > 0) return this.words;
    if (this.kind === 'unclear') return [UNCLEAR];
    return [this.kind === 'unsent' && (this.status === 0 || this.status > 500) ? NO_CONNECTION : BROKEN];
  }

  /** "Avery could not be saved. The name is too long." Or "... may not have been saved", if that isn't clear. */
  notice(what: string, done: string): string {
    if (this instanceof OwnRefusal) return this.lines.join(' ');
    const outcome = this.kind === 'unclear' ? 'may not have been' : 'could not be';
    return [`${what} ${outcome} ${done}.`, ...this.lines].join(' ');
  }
}

class OwnRefusal extends Failure {}

/** For what this program refuses itself. A toast shows these words alone, so they must name what failed. */
export const refusal = (words: string): Failure => new OwnRefusal('refused', 0, words);

/** Whatever was thrown, as a failure. An error of the program itself gets the general text. */
export const failureOf = (thrown: unknown): Failure =>
  thrown instanceof Failure ? thrown : new Failure('unsent', 0, BROKEN);
