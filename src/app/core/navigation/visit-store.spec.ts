import { Injectable, OnDestroy, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Ng2StateDeclaration, StateService, Transition, provideUIRouter } from '@uirouter/angular';
import { visitStore } from './visit-store';

const ended: string[] = [];

@Injectable()
class Visit implements OnDestroy {
  readonly place: string = inject(Transition).params()['place'];
  ngOnDestroy = () => ended.push(this.place);
}

const states: Ng2StateDeclaration[] = [
  { name: 'area', url: '/{place}', resolve: [visitStore(Visit)], params: { place: 'none' } },
  { name: 'area.inside' },
  { name: 'area.forward', redirectTo: 'area.inside' },
  { name: 'area.closed', resolve: [{ token: 'data', resolveFn: () => Promise.reject(new Error()) }] },
  { name: 'area.slow', resolve: [{ token: 'data', resolveFn: () => new Promise(() => undefined) }] },
  { name: 'outside' },
];

describe('visitStore', () => {
  it('lasts as long as the visit that it was made for', async () => {
    TestBed.configureTestingModule({ providers: [provideUIRouter({ states })] });
    const service = TestBed.inject(StateService);
    service.defaultErrorHandler(() => undefined);
    const go = async (name: string, place?: string, reload = false) => {
      ended.length = 0;
      await service.go(name, place ? { place } : {}, { reload }).catch(() => undefined);
      return ended.join();
    };
    expect(await go('area.forward', 'a')).toBe('');
    expect(await go('area')).toBe('');
    expect(await go('area.closed', 'b')).toBe('b');
    expect(await go('area.inside')).toBe('');
    expect(await go('area', undefined, true)).toBe('a');
    void go('area.slow', 'c');
    await new Promise((resolve) => setTimeout(resolve));
    expect(await go('area', 'd')).toBe('a,c');
    expect(await go('outside')).toBe('d');
  });
});
