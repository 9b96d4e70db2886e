/*
 * Turns two marks in a link's parameters into a refusal that the sign-in page can show before
 * anything has been tried, or null if there is nothing to explain.
 */
import { Failure, refusal } from '../../core/failures/failure';

const INVALID_CONFIRMATION_TOKEN =
  'That confirmation token appears invalid. If it has already been used, then you will need to obtain a new one-- ' +
  'you can do that by clicking "I don\'t know my password", entering your e-mail address, and starting the password ' +
  'reset process.';

const FAILED_LINK =
  'The link you clicked on does not have the required permissions to do what you want to do. You must log in to ' +
  'Kestrune with your e-mail and password and manually perform the desired action. If you do not know your password, ' +
  'you can always reset it by clicking the "I forgot my password" link below.';

/** Explains to people why a link has brought them to the sign-in. */
export function openingMessage(params: { godont?: string; invalid_confirmation_token?: string }): Failure | null {
  // Only the exact text 'yep' counts. If both marks are set, this one wins and the token is not
  // mentioned.
  if (params.godont === 'yep') return refusal(FAILED_LINK);
  return params.invalid_confirmation_token === 'yep' ? refusal(INVALID_CONFIRMATION_TOKEN) : null;
}
