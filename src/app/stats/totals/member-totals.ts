import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { MatButton } from '@angular/material/button';
import { Observable } from 'rxjs';
import { LoadFailed } from '../../core/loading/load-failed';
import { MembershipTotals } from '../../roster/membership-repository';
import { SeasonRepository } from '../../team/seasons/season-repository';
import { TeamFeatures } from '../../team/features/team-features';
import { TeamStore } from '../../team/team-store';

export interface Total {
  name: string;
  value: string | number | null;
}

/** A button that opens a member's totals, for all time or for one season. */
@Component({
  selector: 'qz-member-totals',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [LoadFailed, MatButton],
  template: `
    <div class="row">
      <button matButton="tonal" type="button" [attr.aria-expanded]="isOpen()" (click)="isOpen.set(!isOpen())">
        {{ label() }}
      </button>
      @if (isOpen() && hasSeasons()) {
        <select class="plain-field" aria-label="Season" #choice (change)="season.set(+choice.value || undefined)">
          <option value="">All-Time</option>
          @for (season of seasons.hasValue() ? seasons.value() : []; track season.id) {
            <option [value]="season.id">{{ season.name }}</option>
          }
        </select>
      }
    </div>
    @if (totals.error()) {
      <qz-load-failed [what]="label()" (again)="totals.reload()" />
    } @else if (totals.isLoading()) {
      <p class="hint">Loading...</p>
    } @else if (isOpen()) {
      <table>
        @for (total of rows(); track total.name) {
          <tr>
            <th scope="row">{{ total.name }}</th>
            <td>{{ total.value }}</td>
          </tr>
        }
      </table>
    }
  `,
  styles: `
    table {
      margin-top: 8px;
      border-collapse: collapse;
    }

    th {
      padding: 4px 24px 4px 0;
      color: var(--mat-sys-on-surface-variant);
      font-weight: normal;
      text-align: start;
    }

    td {
      font-weight: 600;
      text-align: end;
    }
  `,
})
export class MemberTotals {
  readonly label = input.required<string>();
  readonly load = input.required<(season?: number) => Observable<MembershipTotals>>();
  /** What the table shows of an answer. */
  readonly format = input.required<(totals: MembershipTotals) => Total[]>();

  private readonly team = inject(TeamStore);
  private readonly seasonList = inject(SeasonRepository).of(this.team.token);

  protected readonly isOpen = signal(false);
  protected readonly season = signal<number | undefined>(undefined);
  protected readonly hasSeasons = computed(() => this.team.hasFeature(TeamFeatures.SEASONS));
  protected readonly seasons = rxResource({
    params: () => (this.isOpen() && this.hasSeasons()) || undefined,
    stream: () => this.seasonList.all(),
  });
  protected readonly totals = rxResource({
    params: () => (this.isOpen() ? { season: this.season() } : undefined),
    stream: ({ params: { season } }) => this.load()(season),
  });
  protected readonly rows = computed(() => (this.totals.hasValue() ? this.format()(this.totals.value()) : []));
}
