/*
 * Checks what the player reports to analytics when it is destroyed, with the length and position
 * of the video set by hand.
 */
import { TestBed } from '@angular/core/testing';
import { show } from '../../../testing/screen';
import { Analytics } from '../../core/analytics/analytics';
import { TrainoraVideoPlayer } from './trainora-video-player';

describe('The video player', () => {
  // Tenths are rounded: 125.04 becomes 1250.4, then 1250, then 125, while 30.25 becomes 302.5,
  // then 303, then 30.3. NaN stands for a video that hasn't loaded and is reported as 0.
  it.each([
    [125.04, 65.03, 125, 65],
    [30.25, 30.25, 30.3, 30.3],
    [NaN, 0, 0, 0],
  ])('reports a video of %d seconds that is left at %d', (duration, currentTime, length, watched) => {
    const record = vi.fn();
    TestBed.configureTestingModule({ providers: [{ provide: Analytics, useValue: { record } }] });
    const player = show(TrainoraVideoPlayer, { activity: 'soccer', item: { src_id: 7, title: 'Rondo' } });
    // Must come before destroy(), which reads both times and calls load().
    Object.defineProperties(document.querySelector('video'), {
      duration: { value: duration },
      currentTime: { value: currentTime },
      load: { value: vi.fn() },
    });
    player.destroy();
    expect(record).toHaveBeenCalledExactlyOnceWith('Trainora: User played a video', {
      video: 'Rondo',
      'video id': 7,
      activity: 'soccer',
      'video length': length,
      'time watched': watched,
    });
  });
});
