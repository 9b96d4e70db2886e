import { ChangeDetectionStrategy, Component, computed, input, signal } from '@angular/core';
import { formatOnDevice, fromNow } from './dates';

/** "3 hours ago", or the time itself after a click. */
@Component({
  selector: 'qz-fancy-time-from-now',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<button type="button" class="plain-button" (click)="isAbsolute.set(!isAbsolute())">{{ text() }}</button>`,
})
export class FancyTimeFromNow {
  /** In milliseconds. */
  readonly timestamp = input.required<number>();
  /** How far the clock that gave the time stamp is ahead, in milliseconds. */
  readonly offset = input(0);

  protected readonly isAbsolute = signal(false);
  protected readonly text = computed(() => {
    const time = this.timestamp() - this.offset();
    return this.isAbsolute() ? formatOnDevice(time, 'MMM d, yyyy h:mm a') : fromNow(time);
  });
}
