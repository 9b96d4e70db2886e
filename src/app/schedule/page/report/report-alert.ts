/*
 * Shows the outcome of sending and saving above the report, from two sources: the failure kept by
 * EventReport and the sent mark of the event in EventStore. Either one opens it, the close button
 * hides it, and a change in them opens it again. Once the report counts as sent, the failure is
 * cleared and the notice is scrolled into view.
 */
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  afterRenderEffect,
  computed,
  effect,
  inject,
  linkedSignal,
} from '@angular/core';
import close from 'icons/close.svg';
import { isStillAt } from '../../../core/fields/lost-focus';
import { Icon } from '../../../core/icons/icon';
import { FailureList } from '../../../core/telling/failure-list';
import { EventStore } from '../event-store';
import { EventReport } from './event-report';

/** Says that the report was sent, or why something failed. After closing, it comes back with the next news. */
@Component({
  selector: 'qz-report-alert',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FailureList, Icon],
  host: { '[hidden]': '!isShown()' },
  template: `
    @if (isShown()) {
      @if (isSent()) {
        <p class="notice" role="status" [class.good]="report.isSentAsSeen()">
          {{
            report.isSentAsSeen()
              ? 'Your report has been successfully sent!'
              : 'The report was sent before. Changes saved since then were not sent.'
          }}
        </p>
      }
      <qz-failure-list [failure]="failure()" withStatus />
      <button type="button" class="plain-icon" aria-label="Close" (click)="isShown.set(false)">
        <mat-icon [svg]="icons.close" />
      </button>
    }
  `,
  styles: `
    :host(:not([hidden])) {
      position: relative;
      scroll-margin-top: 8px;
      display: grid;
      gap: 4px;
    }

    .notice,
    qz-failure-list {
      padding-right: 48px;
    }

    qz-failure-list {
      border-radius: 8px;
      background: var(--mat-sys-error-container);
    }

    button {
      position: absolute;
      top: 22px;
      right: 2px;
      translate: 0 -50%;
    }
  `,
})
export class ReportAlert {
  private readonly store = inject(EventStore);

  protected readonly icons = { close };
  protected readonly report = inject(EventReport);
  protected readonly failure = this.report.failure;
  protected readonly isSent = computed(() => Boolean(this.store.event().was_post_event_summary_sent));
  /**
   * Closing sets this to false, which lasts until failure() or isSent() changes and the function
   * runs again. A second refusal after a closed one therefore shows, though both times the result
   * is true.
   */
  protected readonly isShown = linkedSignal(() => this.failure() !== null || this.isSent());

  constructor() {
    // Until then, nobody may have known whether it was sent.
    effect(() => this.isSent() && this.failure.clear());
    // "Send To Team" may be a screen further down, so this scrolls into view, unless someone is writing a text.
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // It runs after rendering, when the host is no longer hidden and has a place to scroll to.
    afterRenderEffect(() => {
      const report = element.nextElementSibling as HTMLElement | null;
      if (!this.isSent() || !report || !isStillAt(report)) return;
      const written = document.activeElement?.closest('textarea');
      // With 'nearest', whatever is fully in view stays put, so a person in the middle of a text
      // is not moved away from it.
      (written ?? element).scrollIntoView?.({ block: 'nearest' });
    });
  }
}
