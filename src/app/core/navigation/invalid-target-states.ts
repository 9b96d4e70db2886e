/** After a sign-in, nobody is led to one of these states. */
export const UserRegistrationInvalidTargetStates = [
  'vade',
  'login',
  'logout',
  'oauth_authorize',
  'register',
  'registrationComplete',
  'splash',
];
