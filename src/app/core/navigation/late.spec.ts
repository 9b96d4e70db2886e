import { ChangeDetectionStrategy, Component, Injectable, InjectionToken, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Ng2StateDeclaration, UIRouter, UIView, provideUIRouter } from '@uirouter/angular';
import { of } from 'rxjs';
import { lateGuard, lateResolve, lateStore, loadLateCode } from './late';
import { ScreenUnavailable, screen } from './screen';

const GREETING = new InjectionToken<string>('greeting');

@Injectable()
class Store {
  fills = 0;
}

@Component({ changeDetection: ChangeDetectionStrategy.OnPush, template: '{{ greeting }} {{ store.fills }}' })
class Page {
  readonly store = inject(Store);
  readonly greeting = inject(GREETING);
}

@Component({ changeDetection: ChangeDetectionStrategy.OnPush, imports: [UIView], template: '<ui-view />' })
class Frame {}

function open() {
  const greeting = { token: GREETING, deps: [Store], resolveFn: (store: Store) => `Hello ${store.fills}` };
  const gone = () => Promise.reject(new TypeError('No connection'));
  const states: Ng2StateDeclaration[] = [
    {
      name: 'area',
      resolve: [
        lateStore(
          async () => Store,
          (store) => of(store.fills++),
        ),
      ],
    },
    {
      name: 'area.page',
      resolve: [lateResolve(async () => greeting)],
      views: { '$default@': screen(async () => Page) },
    },
    { name: 'area.guarded', onEnter: lateGuard(async () => (move) => move.router.stateService.target('area.page')) },
    { name: 'store', resolve: [lateStore(gone)] },
    { name: 'guard', onEnter: lateGuard(gone) },
    { name: 'screen', views: { $default: screen(gone) } },
  ];
  TestBed.configureTestingModule({ providers: [provideUIRouter({ states })] });
  const { stateService, transitionService } = TestBed.inject(UIRouter);
  stateService.defaultErrorHandler(() => undefined);
  loadLateCode(transitionService);
  return { frame: TestBed.createComponent(Frame), stateService };
}

describe('Code that loads late', () => {
  it('makes the stores and values of a page only once, even if a guard leads to another page', async () => {
    const { frame, stateService } = open();
    await stateService.go('area.guarded');
    await frame.whenStable();
    expect(frame.nativeElement.textContent).toBe('Hello 1 1');
  });

  it.each(['store', 'guard', 'screen'])('calls the page unavailable if its %s cannot be loaded', async (name) => {
    await expect(open().stateService.go(name)).rejects.toMatchObject({ detail: expect.any(ScreenUnavailable) });
  });
});
