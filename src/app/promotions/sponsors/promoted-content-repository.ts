import { Injectable } from '@angular/core';
import { Environment, injectSettings } from '../../core/settings/settings';
import { PromotedContentAd, PromotedContentAds } from './promoted-content-ads';

@Injectable({ providedIn: 'root' })
export class PromotedContentRepository {
  private readonly env = injectSettings().env;
  private lastShown: PromotedContentAd | undefined;

  /** Another ad than the last, where another suits these countries. Only for trying out: none in production. */
  getRandomPromotedContent(countries: readonly string[]): PromotedContentAd | undefined {
    if (this.env !== Environment.DEV && this.env !== Environment.STAGING) return undefined;
    const suits = (ad: PromotedContentAd) => ad.country_restrictions?.some((one) => countries.includes(one)) ?? true;
    const candidates = PromotedContentAds.filter((ad) => ad !== this.lastShown && suits(ad));
    this.lastShown = candidates.at(Math.floor(Math.random() * candidates.length)) ?? this.lastShown;
    return this.lastShown;
  }
}
