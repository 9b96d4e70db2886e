/** Nobody is ever sent back to these. */
export const UserRegistrationInvalidTargetStates = [
  'vade',
  'login',
  'logout',
  'oauth_authorize',
  'register',
  'registrationComplete',
  'splash',
];
