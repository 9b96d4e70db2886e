import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { StateService, UIView, provideUIRouter } from '@uirouter/angular';
import { show } from '../../../testing/screen';
import { injectLeadOn } from './lead-on';

@Component({ template: '' })
class DeletedEvent {
  readonly leadOn = injectLeadOn();
}

@Component({ imports: [UIView], template: '<ui-view />' })
class Frame {}

it.each([
  ['nowhere', '.', 'events'],
  ['another page', 'players', 'players'],
  ['a page that can’t be loaded', 'missing', 'events'],
  ['something beside the page', 'event.chat', 'events'],
])('leads someone who is on the way to %s (%s) to "%s" in the end', async (_, way, expected) => {
  let arrive: () => void = () => undefined;
  const loaded = new Promise<void>((resolve) => (arrive = resolve));
  const slow = { token: 'data', resolveFn: () => loaded };
  const gone = { token: 'data', resolveFn: () => loaded.then(() => Promise.reject(new Error('Gone'))) };
  const states = [
    { name: 'event', component: DeletedEvent },
    { name: 'event.chat', resolve: [slow] },
    { name: 'players', component: Frame, resolve: [slow] },
    { name: 'missing', resolve: [gone] },
    { name: 'events' },
  ];
  TestBed.configureTestingModule({ providers: [provideUIRouter({ states })] });
  const frame = show(Frame);
  const router = TestBed.inject(StateService);
  router.defaultErrorHandler(() => undefined);
  await router.go('event');
  const page: DeletedEvent = frame.debugElement.query(
    ({ componentInstance }) => componentInstance instanceof DeletedEvent,
  ).componentInstance;

  void router.go(way);
  const end = page.leadOn('events');
  arrive();
  await end;
  expect(router.current.name).toBe(expected);
});
