/** The account that tweets from here name as their source. */
export const TWITTER_ACCOUNT = 'VantreoApp';
