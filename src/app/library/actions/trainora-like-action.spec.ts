/*
 * Runs the like button against test answers and compares the visible count and the pressed state
 * after each step. The two requests that the button starts with are answered or refused by hand,
 * which lets a test press in between.
 */
import { TestBed } from '@angular/core/testing';
import { allSent, answer, refuse } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { control, press, show, textOf } from '../../../testing/screen';
import { TrainoraLikeAction } from './trainora-like-action';

const LIKE = 'identity/self/trainora/hockey/likes/7';
const COUNT = 'GET trainora/hockey/like-counts/7';

describe('The like button', () => {
  let element: HTMLElement;
  const shown = () => [textOf(element), control('Like').getAttribute('aria-pressed')];

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: provideService() });
    element = show(TrainoraLikeAction, { activity: 'hockey', srcId: 7 }).nativeElement;
  });

  it('waits for both answers, follows a press at once, and takes a refused one back', () => {
    answer(`GET ${LIKE}`, { id: 3, is_liked: true });
    // The count is still to come, so this press must do nothing. The empty list of requests below
    // confirms that it didn't start a save.
    press('Like');
    answer(COUNT, { like_count: '12' });
    expect(allSent()).toEqual([]);

    press('Like');
    // Falls into the save that the first press started and is ignored. If it counted, the like
    // would be back and the total would be 12, not 11.
    press('Like');
    expect(shown()).toEqual(['11', 'false']);
    refuse(`POST ${LIKE}`);
    expect(shown()).toEqual(['12', 'true']);

    press('Like');
    expect(answer(`POST ${LIKE}`, { id: 3, is_liked: false })).toEqual({ id: 3, is_liked: false });
    expect(shown()).toEqual(['11', 'false']);
  });

  it('never counts below zero', () => {
    answer(`GET ${LIKE}`, { is_liked: true });
    answer(COUNT, { like_count: 0 });
    // The two answers disagree here: an own like, but a count of 0. Taking the like back would
    // give -1, which is raised to 0.
    press('Like');
    expect(shown()).toEqual(['0', 'false']);
  });

  it('works without a count when nothing could be read', () => {
    refuse(`GET ${LIKE}`);
    refuse(COUNT);
    // Without a record the like starts as an empty object, which counts as not liked, so the press
    // turns it on. The total stays empty because there is no number to start from.
    press('Like');
    expect(answer(`POST ${LIKE}`, { is_liked: true })).toEqual({ is_liked: true });
    expect(shown()).toEqual(['', 'true']);
  });
});
