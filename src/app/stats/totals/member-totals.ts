/*
 * Shows a button that opens a small table of one member's totals, with its own choice of season.
 * The parent supplies how to load the totals and how to turn them into rows, so nothing here
 * depends on what is being counted. Opening the table or choosing a season changes the params of a
 * single read, which calls load and maps the answer through format.
 */
import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { Observable, map } from 'rxjs';
import { Loading } from '../../core/loading/loading';
import { read } from '../../core/loading/read';
import { MembershipTotals } from '../../team/members/membership-repository';
import { SeasonSelect } from '../../team/seasons/season-select';

/**
 * The table tracks its rows by name, so names within one answer should differ.
 */
export interface Total {
  name: string;
  value: string | number | null;
}

/** A button that opens a member's totals, for all time or for one season. */
@Component({
  selector: 'qz-member-totals',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Loading, MatButton, SeasonSelect],
  host: { class: 'contents' },
  template: `
    <button
      type="button"
      [matButton]="isOpen() ? 'tonal' : 'outlined'"
      [attr.aria-expanded]="isOpen()"
      (click)="toggle()"
    >
      {{ label() }}
    </button>
    @if (wasOpened()) {
      <div class="opened" [hidden]="!isOpen()">
        <div class="heading">
          <strong>{{ label() }}</strong>
          <qz-season-select allTime="All-Time" [(season)]="season" />
        </div>
        <qz-loading [of]="totals" [what]="label()" />
        @if (totals.isKnown()) {
          <table class="table" [attr.aria-label]="label()">
            @for (total of totals.value(); track total.name) {
              <tr>
                <th scope="row">{{ total.name }}</th>
                <td class="number">{{ total.value }}</td>
              </tr>
            }
          </table>
        }
      </div>
    }
  `,
  styles: `
    /* The buttons stay together in their host's wrapping row, and what they open follows below. */
    .opened {
      flex-basis: 100%;
      order: 1;
      margin-block: 8px;

      > * {
        max-width: 360px;
      }
    }

    th {
      overflow-wrap: anywhere;
    }
  `,
})
export class MemberTotals {
  readonly label = input.required<string>();
  /**
   * Called with a season's id, or with undefined for all time.
   */
  readonly load = input.required<(season?: number) => Observable<MembershipTotals>>();
  /** Turns the service's answer into the table's rows. */
  readonly format = input.required<(totals: MembershipTotals) => Total[]>();

  protected readonly isOpen = signal(false);
  /**
   * Never goes back to false. The section is created at the first opening and afterwards merely
   * hidden, so the season select and its choice outlast a closing.
   */
  protected readonly wasOpened = signal(false);
  protected readonly season = signal<number | undefined>(undefined);

  protected readonly totals = read({
    // While closed this is undefined, and the season isn't read. Opened with season 3 it is {
    // season: 3 }, from which the stream below passes 3 to load.
    params: () => (this.isOpen() ? { season: this.season() } : undefined),
    stream: ({ params: { season } }) => this.load()(season).pipe(map(this.format())),
    defaultValue: [],
  });

  protected toggle(): void {
    this.isOpen.update((isOpen) => !isOpen);
    this.wasOpened.set(true);
  }
}
