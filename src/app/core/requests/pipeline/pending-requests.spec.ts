import { HttpClient } from '@angular/common/http';
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideService } from '../../../../testing/providers';
import { HttpPendingRequestsService } from './pending-requests';

describe('readsEndWritesRun', () => {
  beforeEach(() => TestBed.configureTestingModule({ providers: provideService() }));

  it.each([
    ['GET', true],
    ['POST', false],
  ])('when the caller of a %s leaves, cancels it: %s', (method, cancelled) => {
    const caller = TestBed.inject(HttpClient).request(method, '/thing').subscribe();
    const sent = TestBed.inject(HttpTestingController).expectOne('/thing');
    caller.unsubscribe();
    expect(sent.cancelled).toBe(cancelled);
  });

  it('silences pending reads when the session ends', () => {
    const heard: string[] = [];
    const hear = (what: string) => () => void heard.push(what);
    TestBed.inject(HttpClient)
      .get('/thing')
      .subscribe({ next: hear('value'), error: hear('failure'), complete: hear('end') });
    const sent = TestBed.inject(HttpTestingController).expectOne('/thing');
    TestBed.inject(HttpPendingRequestsService).cancelAll();
    expect([sent.cancelled, heard]).toEqual([true, []]);
  });
});
