/*
 * Shows the in and out counts of one event in one of three layouts, chosen by `type`. The inputs
 * form the parameters of a single read, and the computed values turn its result into texts for the
 * template. A failure notice appears only while there are no counts to show. Two application
 * events make the summary read again, so the numbers come from the service and are not adjusted
 * here.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { listenTo } from '../../core/events/application-events';
import { LoadFailed } from '../../core/loading/load-failed';
import { read } from '../../core/loading/read';
import { EventService } from '../../team/events/event-service';
import { AttendanceStore } from '../attendance-store';

/**
 * A missing number leaves its side blank, so that "undefined" is never printed. Zero counts as a
 * number: 0 of 12 gives "0 / 12", and before anything has loaded the text is just the slash.
 */
const fraction = (part?: number | null, whole?: number | string | null) => `${part ?? ''} / ${whole ?? ''}`;

/** How many come to an event, as the service counts them. It follows every answer and every position. */
@Component({
  selector: 'qz-event-attendance-summary',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [LoadFailed],
  template: `
    @let counts = summary.value();
    @if (summary.failure() && !counts) {
      <qz-load-failed what="The summary" [compact]="type() === 'table'" (again)="summary.reload()" />
    } @else if (type() === 'table') {
      <span class="totals">
        <span class="badge in" title="In">{{ counts?.total_in_count }}</span>
        <span class="visually-hidden">in</span>&nbsp;-&nbsp;<span class="badge out" title="Out">{{
          counts?.total_out_count
        }}</span>
        <span class="visually-hidden">out</span>
      </span>
    } @else if (type() === 'small') {
      <div class="lists">
        @if (positions().length > 0) {
          <dl>
            @for (position of positions(); track $index) {
              <dt>{{ position.name }}</dt>
              <dd>{{ position.filled }}</dd>
            }
          </dl>
        }
        @if (counts?.fulltime_members_in_count || counts?.spare_members_in_count) {
          <dl>
            <dt>Full Time</dt>
            <dd>{{ fullTime() }}</dd>
            <dt>Spares</dt>
            <dd>{{ spares() }}</dd>
          </dl>
        }
      </div>
    } @else {
      <ul>
        <li class="total">
          <b>{{ counts?.total_in_count }}</b>&ngsp;<span class="badge in">IN</span>
        </li>
        <li class="total">
          <b>{{ counts?.total_out_count }}</b>&ngsp;<span class="badge out">OUT</span>
        </li>
        <li>
          <b>{{ fullTime() }}</b> Full-time
        </li>
        <li>
          <b>{{ spares() }}</b> Spares
        </li>
        @for (position of positions(); track $index) {
          <li>
            <b>{{ position.filled }}</b> {{ position.name }}
          </li>
        }
      </ul>
    }
  `,
  styleUrl: './event-attendance-summary.scss',
})
export class EventAttendanceSummary {
  readonly eventId = input.required<number>();
  readonly teamToken = input.required<string>();
  readonly type = input<'full' | 'small' | 'table'>('full');

  private readonly service = inject(EventService);
  private readonly answers = inject(AttendanceStore);

  protected readonly summary = read({
    params: () => ({ teamToken: this.teamToken(), eventId: this.eventId() }),
    stream: ({ params }) => this.service.getEventAttendanceSummary(params.teamToken, params.eventId),
  });
  protected readonly fullTime = computed(() =>
    fraction(this.summary.value()?.fulltime_members_in_count, this.summary.value()?.total_fulltime_members),
  );
  protected readonly spares = computed(() =>
    fraction(this.summary.value()?.spare_members_in_count, this.summary.value()?.total_spare_members),
  );
  /**
   * A `max` that is null, zero or not numeric means no limit. With three people in, a `max` of "5"
   * gives "3 / 5", and a `max` of 0 gives "3 / ∞".
   */
  protected readonly positions = computed(() =>
    (this.summary.value()?.position_counts ?? []).map(({ name, in_count, max }) => ({
      name,
      filled: fraction(in_count, Number(max) || '∞'),
    })),
  );

  constructor() {
    listenTo('qz.attendance.updated', ({ event_id }) => {
      // Both ids pass through `Number`, so "12" and 12 count as the same event. Changes to other
      // events end here, and cost a page with many summaries no requests.
      if (Number(event_id) !== Number(this.eventId())) return;
      this.summary.reload();
      this.answers.readAgain(Number(event_id));
    });
    // This handler compares no event id, so a summary on screen reloads whichever event the
    // position was assigned for. The answers in the store are not read again here.
    listenTo('qz.attendance.positionAssigned', () => this.summary.reload());
  }
}
