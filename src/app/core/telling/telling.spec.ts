/*
 * Runs form tasks that fail and checks who tells of it: the list, to which the page then scrolls,
 * or a toast that names what failed. Both the toasts and the scrolling are replaced by recorders.
 * Outside a sign-out, the render after the failure decides, so a test has to tick before it looks.
 */
import { Component, EnvironmentInjector, createEnvironmentInjector, runInInjectionContext } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject, throwError } from 'rxjs';
import { Failure } from '../failures/failure';
import { UnsavedEdits } from '../saving/unsaved-edits';
import { formTask } from '../tasks/task';
import { ToastService } from '../toasts/toast-service';
import { FailureList } from './failure-list';
import { Telling } from './telling';

@Component({
  imports: [FailureList],
  template: `
    <form [hidden]="isHidden">
      <input id="own" />
      <qz-failure-list [failure]="saving.failure()" />
    </form>
    <input id="other" />
    <button id="button">Save</button>
  `,
})
class Screen {
  isHidden = false;
  readonly saving = formTask('The fee', 'saved', () => throwError(() => new Failure('refused', 400, 'Too long.')));
}

describe('Telling', () => {
  const scrolledTo: Element[] = [];

  beforeEach(() => {
    scrolledTo.length = 0;
    // Needs a function with its own `this`, which is the element that is scrolled to.
    vi.spyOn(Element.prototype, 'scrollIntoView').mockImplementation(function (this: Element) {
      scrolledTo.push(this);
    });
  });
  afterEach(() => vi.restoreAllMocks());

  // Call it before the task runs, as it records only the toasts that come later.
  function toasts(): string[] {
    const told: string[] = [];
    vi.spyOn(TestBed.inject(ToastService), 'toast').mockImplementation((notice) => told.push(notice));
    return told;
  }

  // The boolean says whether the list keeps the failure. A focused button is no place to write, so
  // it doesn't count as being busy elsewhere. The input #other does: the alert's place is the
  // form, which doesn't contain it.
  it.each<[string, boolean, (page: HTMLElement, screen: Screen) => void]>([
    ['stands on the page', true, () => undefined],
    ['stands in the form where the person types', true, (page) => page.querySelector<HTMLElement>('#own')?.focus()],
    ['stands where the button was pressed', true, (page) => page.querySelector<HTMLElement>('#button')?.focus()],
    ['stands on a page that another one replaces', false, () => (TestBed.inject(Telling).isLeaving = true)],
    ['is hidden', false, (_, screen) => (screen.isHidden = true)],
    ['stands apart from where the person types', false, (page) => page.querySelector<HTMLElement>('#other')?.focus()],
    [
      'lies below a dialog',
      false,
      (page) => page.insertAdjacentHTML('beforeend', '<i class="cdk-overlay-backdrop-showing"></i>'),
    ],
  ])('leaves it to the list if that %s: %s', (_, isLeft, arrange) => {
    const told = toasts();
    const screen = TestBed.createComponent(Screen);
    // Draws the page first, so that the inputs exist when the case puts the focus on one.
    TestBed.tick();
    arrange(screen.nativeElement as HTMLElement, screen.componentInstance);
    screen.componentInstance.saving.run();
    // A plain field such as isHidden tells Angular of no change, so the view is marked for the
    // next tick.
    screen.changeDetectorRef.markForCheck();
    // In this one render, the alert can take the failure in the write phase, before the toast
    // looks for it in the read phase.
    TestBed.tick();
    expect(told).toEqual(isLeft ? [] : ['The fee could not be saved. Too long.']);
    expect(scrolledTo.map(({ textContent }) => textContent.trim())).toEqual(isLeft ? ['Too long.'] : []);
  });

  it('names in a toast what has failed if the person has left the page', () => {
    const told = toasts();
    const page = createEnvironmentInjector([], TestBed.inject(EnvironmentInjector));
    const answer = new Subject<void>();
    const saving = runInInjectionContext(page, () =>
      formTask(
        (name: string) => `The note on ${name}`,
        'saved',
        (_: string) => answer,
      ),
    );
    saving.run('Avery');
    // The task took its DestroyRef from this injector. Its subscription doesn't end with it, so
    // the answer still arrives, and the subject was worked out when the run began.
    page.destroy();
    answer.error(new Failure('refused', 400, 'Too long.'));
    TestBed.tick();
    expect(told).toEqual(['The note on Avery could not be saved. Too long.']);
  });

  it('shows a toast during a sign-out, when nobody can read the list any more', () => {
    const told = toasts();
    const screen = TestBed.createComponent(Screen);
    const unsaved = TestBed.inject(UnsavedEdits);
    void unsaved.flush();
    // No tick follows, because during a sign-out the toast must not wait for a render.
    screen.componentInstance.saving.run();
    unsaved.forget();
    expect(told).toEqual(['The fee could not be saved. Too long.']);
  });
});
