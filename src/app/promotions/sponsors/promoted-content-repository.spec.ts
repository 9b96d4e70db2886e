/*
 * Asks one repository three times per case, as each pick depends on the one before.
 */
import { TestBed } from '@angular/core/testing';
import { provideService } from '../../../testing/providers';
import { PromotedContentAds } from './promoted-content-ads';
import { PromotedContentRepository } from './promoted-content-repository';

afterEach(() => vi.restoreAllMocks());

/**
 * What findIndex gives when the repository returned undefined.
 */
const NONE = -1;

it.each([
  ['dev', ['', 'Canada'], 0, [0, 1, 0]],
  ['dev', ['Canada'], 0.99, [2, 1, 2]],
  ['stage', ['canada', 'Norway'], 0, [0, 2, 0]],
  ['stage', [], 0.99, [2, 0, 2]],
  ['prod', ['Canada'], 0, [NONE, NONE, NONE]],
  ['ios', ['Canada'], 0, [NONE, NONE, NONE]],
])('in "%s", for %j and by a chance of %d, the ads are %j', (env, countries, chance, expected) => {
  TestBed.configureTestingModule({ providers: provideService({ env }) });
  const repository = TestBed.inject(PromotedContentRepository);
  // With 0.99 and three candidates, floor(2.97) picks index 2; the next call has only ads 0 and 1
  // left, and floor(1.98) picks 1.
  vi.spyOn(Math, 'random').mockReturnValue(chance);
  const picked = expected.map(() => repository.getRandomPromotedContent(countries));
  expect(picked.map((ad) => PromotedContentAds.findIndex((one) => one === ad))).toEqual(expected);
});
