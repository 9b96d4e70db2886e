import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Busy } from '../../core/loading/busy';
import { LoadFailed } from '../../core/loading/load-failed';
import { UpcomingEvent } from '../user-event-repository';
import { AnswerLine } from './answer-line';
import { OwnAnswers } from './own-answers';

/** The person's answers for an event. It has its height from the start, so that nothing jumps when they arrive. */
@Component({
  selector: 'qz-event-answers',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AnswerLine, Busy, LoadFailed],
  template: `
    @let answers = held();
    @if (answers === 'failed') {
      <qz-load-failed what="Your answer" (again)="own.load(event())" />
    } @else if (answers === 'loading') {
      <qz-busy class="hint" label="Loading your answer" />
    } @else if (answers) {
      @for (attendance of answers; track attendance) {
        <qz-answer-line [event]="event()" [attendance]="attendance" />
      } @empty {
        @if (isAtRest()) {
          <span class="hint">Coaches do not require an attendance.</span>
        }
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      align-items: center;
      gap: 8px;
      min-height: 48px;
      padding: 8px var(--inset, 16px);
      background: var(--mat-sys-surface-container-low);
    }
  `,
})
export class EventAnswers {
  readonly event = input.required<UpcomingEvent>();
  /** False while its slide moves. Then it doesn't say that coaches needn't answer. */
  readonly isAtRest = input(true);

  protected readonly own = inject(OwnAnswers);
  protected readonly held = computed(() => this.own.of(this.event()));
}
