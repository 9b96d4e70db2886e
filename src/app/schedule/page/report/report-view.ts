/*
 * Renders score, stars and summary for reading only, from the same EventReport that the form
 * edits. Each part is paired with a qz-loading that gets its loading state and whether it is
 * empty, so one part can fail or be missing while the others show. What counts as empty is decided
 * here, because a record may exist without anything worth showing in it.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Loading } from '../../../core/loading/loading';
import { readable } from '../../../core/text/readable';
import { starTypes } from '../../../team/events/stars';
import { TeamStore } from '../../../team/team-store';
import { EventReport } from './event-report';

/** The report as players read it. */
@Component({
  selector: 'qz-report-view',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Loading],
  host: { class: 'stack' },
  template: `
    @let score = report.score.value();
    @if (hasScore()) {
      <dl>
        <div>
          <dt>{{ team.team().name }}</dt>
          <dd>{{ shown(score?.your_score) || 'N/A' }}</dd>
        </div>
        <div>
          <dt>Opponent</dt>
          <dd>{{ shown(score?.their_score) || 'N/A' }}</dd>
        </div>
      </dl>
    }
    <qz-loading [of]="report.score" what="The score" [isEmpty]="!hasScore()">
      No Score! Get your manager to update the Post Event Report!
    </qz-loading>

    @if (hasStars()) {
      <section>
        <h3>Stars</h3>
        <ol>
          @for (star of awarded(); track $index) {
            <li>{{ star?.member_name || 'N/A' }}</li>
          }
        </ol>
      </section>
    }
    <qz-loading [of]="report.stars" what="The stars" [isEmpty]="!hasStars()">No Stars!</qz-loading>

    @let summary = report.summary.value()?.summary;
    @if (summary) {
      <section>
        <h3>Post Event Summary</h3>
        <p>{{ readable(summary) }}</p>
      </section>
    }
    <qz-loading [of]="report.summary" what="The summary" [isEmpty]="!summary">No Post Event Summary</qz-loading>
  `,
  styles: `
    :host {
      overflow-wrap: anywhere;
    }

    dl {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: 16px;
      padding: 16px;
      border-radius: 12px;
      background: var(--mat-sys-surface-container-low);
      text-align: center;

      div {
        display: grid;
        align-content: space-between;
      }
    }

    dt {
      color: var(--mat-sys-on-surface-variant);
      font: var(--mat-sys-title-small);
    }

    dd {
      margin: 0;
      font: var(--mat-sys-display-small);
      font-weight: 600;
    }

    ol,
    p {
      margin: 4px 0 0;
      line-height: 1.7;
    }

    ol {
      padding-left: 20px;
    }

    p {
      white-space: pre-wrap;
    }

    qz-loading {
      margin-block: -8px !important;
    }
  `,
})
export class ReportView {
  protected readonly report = inject(EventReport);
  protected readonly team = inject(TeamStore);
  protected readonly readable = readable;

  /**
   * One entry for each star type, in their fixed order, undefined where none was awarded. The gaps
   * keep the numbers of the list right: if only the second is missing, it reads 'N/A' at 2 and the
   * third stays at 3.
   */
  protected readonly awarded = computed(() => starTypes.map((type) => this.report.starOf(type)));
  /**
   * A star with an id but no name still counts, and its line then says 'N/A'.
   */
  protected readonly hasStars = computed(() => this.awarded().some((star) => star?.member_id || star?.member_name));
  protected readonly hasScore = computed(() => {
    // The empty object stands in until a score is there, as taking fields out of undefined would
    // throw. One side is enough: 0 against nothing shows '0' and 'N/A'.
    const { your_score, their_score } = this.report.score.value() ?? {};
    return this.shown(your_score) !== '' || this.shown(their_score) !== '';
  });

  /** The service may send a number, and 0 is a score too. */
  protected shown(score: string | undefined): string {
    // As a string, '0' is truthy and gets past the || 'N/A' in the template, where the number 0
    // would not. Null and undefined both become ''.
    return String(score ?? '');
  }
}
