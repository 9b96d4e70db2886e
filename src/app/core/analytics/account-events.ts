/** The events that the first load needs: apart from `analytics-events.ts`, so that it doesn't load all the others. */

export const userLoggedIn = 'Login: User logged in';
export const loggedInWithFacebook = 'Login: User logged in with Facebook';
export const userForgotPassword = 'Login: User forgot password';
export const userCreatedInitialProfile = 'Onboarding: User created initial profile';
export const userVerifiedAccount = 'Onboarding: User verified account (c)';
export const userUnsubscribedFromEmailLink = 'Profile: User UNSUBSCRIBED from EMAIL LINK';
