/*
 * Shows mailings as a table, in the order in which they are given. A mailing with a file's address
 * becomes a download link, named "CSV export" if it has no subject; others show their subject as
 * text. A count of null leaves its cell empty, while 0 is shown.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { Mailing } from './mailing';

@Component({
  selector: 'qz-recent-mailings',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <table class="table stacks">
      <thead>
        <tr>
          <th scope="col">Subject</th>
          <th scope="col" class="number">Users</th>
          <th scope="col">Date</th>
        </tr>
      </thead>
      <tbody>
        @for (mailing of mailings(); track $index) {
          <tr>
            <th scope="row" class="subject">
              @if (mailing.csv_url) {
                <a [href]="mailing.csv_url" download>{{ mailing.subject || 'CSV export' }}</a>
              } @else {
                {{ mailing.subject }}
              }
            </th>
            <td class="number tight" data-label="Users">{{ mailing.count?.toLocaleString() }}</td>
            <td class="tight" data-label="Date">{{ mailing.created }}</td>
          </tr>
        }
      </tbody>
    </table>
  `,
  styles: `
    .subject {
      overflow-wrap: anywhere;
    }
  `,
})
export class RecentMailings {
  /**
   * Mailings have no id, so rows are tracked by their place in this list.
   */
  readonly mailings = input.required<Mailing[]>();
}
