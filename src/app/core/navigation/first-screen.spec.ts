import { TestBed } from '@angular/core/testing';
import { StateService, TransitionService, provideUIRouter } from '@uirouter/angular';
import { afterFirstScreen } from './first-screen';

it('begins once, and not while the address contains a sign-in token', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  TestBed.configureTestingModule({ providers: [provideUIRouter({ states: [{ name: 'a' }, { name: 'b' }] })] });
  const begin = vi.fn();
  afterFirstScreen(TestBed.inject(TransitionService), begin);
  const openAt = async (address: string, state: string) => {
    history.replaceState(null, '', address);
    await TestBed.inject(StateService).go(state);
    await vi.runAllTimersAsync();
    return begin.mock.calls.length;
  };
  expect([await openAt('/vade/secret?pl=x', 'a'), await openAt('/home', 'b'), await openAt('/', 'a')]).toEqual([
    0, 1, 1,
  ]);
});
