/*
 * Runs the sports service against a faked backend, with real session storage. Each `open()` resets
 * the injector, so it stands for a page reload: the service's signal and shared request start
 * anew, and only the session storage carries over.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideService } from '../../../testing/providers';
import { ActivityService } from './activity-service';

describe('ActivityService', () => {
  function open() {
    TestBed.resetTestingModule();
    TestBed.configureTestingModule({ providers: provideService({ cdnBaseURL: 'https://cdn.test/content' }) });
    const service = TestBed.inject(ActivityService);
    const found: string[][] = [];
    return {
      service,
      found,
      type: (text: string) =>
        service.getActivityMatches(text).subscribe({ next: (names) => found.push(names), error: () => found.push([]) }),
      list: () => TestBed.inject(HttpTestingController).expectOne('https://cdn.test/content/../static/sports.json'),
    };
  }

  beforeEach(() => sessionStorage.clear());

  it('reads the list once, again after a failure, and knows it after a reload', () => {
    const { service, found, type, list } = open();
    type('');
    list().flush('', { status: 503, statusText: 'Busy' });
    // With no list loaded the known names are empty, and then any text passes.
    expect(service.isExactMatch('Quidditch')).toBe(true);

    type('ice');
    list().flush('["Ice Hockey", "Cricket"]');
    type('criket');
    // 'criket' got its answer without a second `list()` call: the finished request is replayed.
    expect(found).toEqual([[], ['Ice Hockey'], ['Cricket']]);
    expect(['Cricket', 'cricket'].map((sport) => service.isExactMatch(sport))).toEqual([true, false]);

    expect(open().service.isExactMatch('Quidditch')).toBe(false);
  });
});
