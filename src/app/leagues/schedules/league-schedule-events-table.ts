/*
 * Presents league events in a fixed set of columns, leaving the drawing to the general import
 * table. It serves both stored events and those just read from a file, so the two look alike.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { EventColumn, ShownEvent, placeAndTimeColumns, titleColumn } from '../../schedule/import/event-columns';
import { ImportEventsTable } from '../../schedule/import/import-events-table';

@Component({
  selector: 'qz-league-schedule-events-table',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ImportEventsTable],
  template: `<qz-import-events-table [events]="events()" [columns]="columns" />`,
  styles: `
    :host {
      @media (min-width: 600px) {
        font: var(--mat-sys-body-small);
      }
    }
  `,
})
export class LeagueScheduleEventsTable {
  readonly events = input.required<readonly ShownEvent[]>();

  /**
   * The order here is the order handed to the table. The shared place and time columns are spread
   * in between the division and the type.
   */
  protected readonly columns: EventColumn[] = [
    titleColumn,
    { title: 'Team 1', text: ({ team_one }) => team_one },
    { title: 'Team 2', text: ({ team_two }) => team_two },
    { title: 'Team 3', text: ({ team_three }) => team_three },
    { title: 'Division', text: ({ division }) => division },
    ...placeAndTimeColumns,
    { title: 'Type', text: ({ type }) => type },
  ];
}
