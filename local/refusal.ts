/** An answer that refuses, in one of the forms that the service uses. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    readonly body: unknown,
  ) {
    super(`Refused with ${status}`);
  }
}

/** Refuses with one message. The status decides where that stands in the answer. */
export const refuse = (status: number, message: string): Refusal =>
  new Refusal(status, [401, 403, 409].includes(status) ? { errors: [{ message }] } : { error: { message } });

/** Refuses a form, field by field. */
export const refuseFields = (messages: Record<string, string>): Refusal =>
  new Refusal(422, {
    errors: Object.entries(messages).map(([property_path, message]) => ({ property_path, message })),
  });

/** Refuses with the messages of all fields that are wrong, if any are. */
export function requireFields(checks: Record<string, string | false | undefined | null>): void {
  const wrong = Object.entries(checks).filter((check): check is [string, string] => Boolean(check[1]));
  if (wrong.length > 0) throw refuseFields(Object.fromEntries(wrong));
}
