/** Tweets that people send from here say that they came through it. */
export const TWITTER_ACCOUNT = 'VantreoApp';
