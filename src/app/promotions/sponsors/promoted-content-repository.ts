/*
 * Picks a random ad that suits the given countries, remembering the last pick for the whole
 * application.
 */
import { Injectable } from '@angular/core';
import { Environment, injectSettings } from '../../core/settings/settings';
import { PromotedContentAd, PromotedContentAds } from './promoted-content-ads';

@Injectable({ providedIn: 'root' })
export class PromotedContentRepository {
  private readonly env = injectSettings().env;
  private lastShown: PromotedContentAd | undefined;

  /** Gives an ad for these countries, if possible not the last one. There are none in production yet. */
  getRandomPromotedContent(countries: readonly string[]): PromotedContentAd | undefined {
    if (this.env !== Environment.DEV && this.env !== Environment.STAGING) return undefined;
    // One shared country is enough, and the spelling must match exactly: "canada" doesn't get the
    // ad for "Canada".
    const suits = (ad: PromotedContentAd) => ad.country_restrictions?.some((one) => countries.includes(one)) ?? true;
    const candidates = PromotedContentAds.filter((ad) => ad !== this.lastShown && suits(ad));
    // Without candidates, `at(0)` gives undefined and the last ad is repeated.
    this.lastShown = candidates.at(Math.floor(Math.random() * candidates.length)) ?? this.lastShown;
    return this.lastShown;
  }
}
