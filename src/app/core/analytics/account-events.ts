/** Those of `analytics-events.ts` that the first load needs: with them apart, it goes without all the others. */

export const userLoggedIn = 'Login: User logged in';
export const loggedInWithFacebook = 'Login: User logged in with Facebook';
export const userForgotPassword = 'Login: User forgot password';
export const userCreatedInitialProfile = 'Onboarding: User created initial profile';
export const userVerifiedAccount = 'Onboarding: User verified account (c)';
export const userUnsubscribedFromEmailLink = 'Profile: User UNSUBSCRIBED from EMAIL LINK';
