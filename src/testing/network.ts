import { HttpTestingController, TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';

const lineOf = ({ method, urlWithParams }: TestRequest['request']) =>
  `${method} ${urlWithParams.replace(/^https:\/\/zave\.test(\/api\/v1\/)?/, '')}`;

/** The one request that waits, written as "POST teams/herons/positions" or "GET /api/v3/teams/herons/events". */
export const sent = (line: string): TestRequest =>
  TestBed.inject(HttpTestingController).expectOne((request) => lineOf(request) === line, line);

/** The lines of all requests that are waiting. They can't be answered afterwards. */
export const allSent = (): string[] =>
  TestBed.inject(HttpTestingController)
    .match(() => true)
    .map(({ request }) => lineOf(request));

/** Answers as the service does, lets the screen follow, and gives the body that was sent. */
export function answer(request: string | TestRequest, ok: unknown): unknown {
  const waiting = typeof request === 'string' ? sent(request) : request;
  waiting.flush({ ok });
  TestBed.tick();
  return waiting.request.body;
}

export function refuse(request: string | TestRequest, status = 500, message = 'Refused.'): void {
  const waiting = typeof request === 'string' ? sent(request) : request;
  waiting.flush({ error: { message } }, { status, statusText: 'Refused' });
  TestBed.tick();
}
