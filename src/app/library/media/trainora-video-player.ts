/*
 * Lays a play button or a failure notice over a native video and reports to analytics when it is
 * destroyed. What lies on top depends on one state signal, which follows the video's own events: a
 * press only asks for playback, and the play event then sets 'started'. The native controls
 * therefore have the same effect as the button. On destruction the report comes first, and then
 * the source is released.
 */
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  OnDestroy,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import play from 'icons/play_arrow-fill.svg';
import { Analytics } from '../../core/analytics/analytics';
import { trainoraUserPlayedVideo } from '../../core/analytics/analytics-events';
import { Icon } from '../../core/icons/icon';
import { LoadFailed } from '../../core/loading/load-failed';
import { TrainoraMediaItem } from '../library-item';

/** Plays an item's video. At the end it tells analytics how much was watched. */
@Component({
  selector: 'qz-trainora-video-player',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon, LoadFailed],
  template: `
    <video
      #video
      controls
      playsinline
      preload="auto"
      [attr.aria-label]="item().title"
      [attr.poster]="item().thumbs?._720p"
      (play)="state.set('started')"
      (error)="state.set('failed')"
    >
      <source
        [src]="item().publish_uri"
        [type]="'video/' + item().primary_file_container"
        (error)="state.set('failed')"
      />
    </video>
    @switch (state()) {
      @case ('waiting') {
        <button type="button" aria-label="Play" (click)="start()"><mat-icon [svg]="icons.play" /></button>
      }
      @case ('failed') {
        <qz-load-failed what="The video" (again)="state.set('waiting'); video.load()" />
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      place-items: center;

      > * {
        grid-area: 1 / 1;
      }
    }

    video {
      width: 100%;
      /* Below the bars, also on a phone held sideways. */
      max-height: calc(100dvh - 120px);
      aspect-ratio: 16 / 9;
      background: var(--mat-sys-surface-container-low);
    }

    button {
      z-index: 1;
      padding: 12px;
      border: 0;
      border-radius: 50%;
      background: var(--mat-sys-primary);
      color: var(--mat-sys-on-primary);
      box-shadow: var(--mat-sys-level3);
      line-height: 0;
      cursor: pointer;
    }

    mat-icon {
      width: 48px;
      height: 48px;
    }

    qz-load-failed {
      z-index: 1;
      padding: 4px 4px 4px 16px;
      border-radius: 12px;
      background: var(--mat-sys-surface);
    }
  `,
})
export class TrainoraVideoPlayer implements OnDestroy {
  readonly item = input.required<TrainoraMediaItem>();
  readonly activity = input.required<string>();

  private readonly analytics = inject(Analytics);
  /**
   * Can be read only once the view exists, so it is used in handlers and on destruction, not in
   * field initializers.
   */
  private readonly video = viewChild.required<ElementRef<HTMLVideoElement>>('video');
  /**
   * Pausing doesn't lead back to 'waiting'; after the start the native controls take over. Trying
   * again after a failure does, and so brings the play button back. Both the video and its source
   * can set 'failed', because an error event on a source element doesn't bubble to the video.
   */
  protected readonly state = signal<'waiting' | 'started' | 'failed'>('waiting');
  protected readonly icons = { play };

  /**
   * Doesn't look at the state, so a player that was never started reports too, with the position
   * 0.
   */
  ngOnDestroy(): void {
    const video = this.video().nativeElement;
    // Has to be read before the source is removed, as load() then resets the position to 0 and the
    // length to NaN. The position is where the video stands at this moment.
    this.analytics.record(trainoraUserPlayedVideo, {
      video: this.item().title,
      'video id': this.item().src_id,
      activity: this.activity(),
      'video length': toTenths(video.duration),
      'time watched': toTenths(video.currentTime),
    });
    // Otherwise the video would go on loading after it has left the page.
    video.replaceChildren();
    // Removing the source doesn't touch a video that is already loading. Only load() makes the
    // element choose again, find no source and drop the old one.
    video.load();
  }

  protected start(): void {
    const video = this.video().nativeElement;
    // The play button disappears as soon as the video starts, and keyboard focus would be lost
    // with it.
    video.focus();
    // Without the catch, a refused start would surface as an unhandled rejection.
    video.play().catch(() => undefined); // It was paused at once, or it fails and says so.
  }
}

/** Until the video has loaded, its length is NaN. */
const toTenths = (seconds: number) => (Number.isFinite(seconds) ? Math.round(seconds * 10) / 10 : 0);
