/*
 * Shows one item as a card that switches between a form and the item's history. One signal drives
 * the switch: the button below the form sets it, and the table's `back` output clears it. The form
 * is only hidden, while the table exists just as long as it shows.
 */
import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { keepFocus } from '../../core/fields/keep-focus';
import { Duty } from '../../team/duty-repository';
import { TeamRefreshmentsGearItemAssignmentCountsTable } from './assignment-counts-table';
import { TeamRefreshmentsGearItemForm } from './team-refreshments-gear-item-form';

/** An item's card: its form, or its history. While the history shows, the form keeps what was typed. */
@Component({
  selector: 'qz-team-refreshments-gear-item',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MatButton, TeamRefreshmentsGearItemAssignmentCountsTable, TeamRefreshmentsGearItemForm],
  host: { class: 'card stack', role: 'region', '[attr.aria-label]': 'item().name' },
  template: `
    <qz-team-refreshments-gear-item-form [hidden]="showHistory()" [item]="item()" />
    @if (showHistory()) {
      <qz-team-refreshments-gear-item-assignment-counts-table [item]="item()" (back)="showHistory.set(false)" />
    } @else {
      <button matButton="tonal" type="button" class="history" (click)="showHistory.set(true)">See History</button>
    }
  `,
  styles: `
    .history {
      align-self: start;
    }
  `,
})
export class TeamRefreshmentsGearItem {
  readonly item = input.required<Duty>();

  protected readonly showHistory = signal(false);

  constructor() {
    // The button just pressed leaves the page with each switch, so the focus needs a new place: a
    // button in `.heading` while the history shows, otherwise the `.history` button.
    keepFocus(() => (this.showHistory() ? '.heading button' : '.history'));
  }
}
