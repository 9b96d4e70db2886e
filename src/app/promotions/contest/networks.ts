import { inject } from '@angular/core';
import facebook from 'theme/images/facebook-share-icon.svg';
import twitter from 'theme/images/twitter-share-icon.svg';
import { ContestStore } from './contest-store';

/** The networks that give a bonus entry, for the banner and the dialog. */
export function injectNetworks() {
  const store = inject(ContestStore);
  return [
    {
      name: 'Facebook',
      icon: facebook,
      isEntered: store.hasEnteredContestForFacebookToday,
      share: store.facebookShare,
    },
    { name: 'Twitter', icon: twitter, isEntered: store.hasEnteredContestForTwitterToday, share: store.twitterShare },
  ];
}
