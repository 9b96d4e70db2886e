import { TestBed } from '@angular/core/testing';
import { Observable } from 'rxjs';
import { allSent } from './network';
import { provideService } from './providers';

/** For each request, written as "POST teams/T/positions", what sends it. */
export function itSends(cases: [string, () => Observable<unknown>][]): void {
  it.each(cases)('sends %s', (expected, send) => {
    TestBed.configureTestingModule({ providers: provideService() });
    send().subscribe();
    expect(allSent()).toEqual([expected]);
  });
}
