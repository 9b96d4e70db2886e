import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Observable } from 'rxjs';
import { provideService } from './providers';

/** For each request, written as "POST teams/T/positions", what sends it. */
export function itSends(cases: [string, () => Observable<unknown>][]): void {
  it.each(cases)('sends %s', (expected, send) => {
    TestBed.configureTestingModule({ providers: provideService() });
    send().subscribe();
    const { method, urlWithParams } = TestBed.inject(HttpTestingController).expectOne(() => true).request;
    expect(`${method} ${urlWithParams.replace('https://zave.test/api/v1/', '')}`).toBe(expected);
  });
}
