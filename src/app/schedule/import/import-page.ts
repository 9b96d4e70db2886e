import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { MatButtonToggleModule } from '@angular/material/button-toggle';
import calendarAddOn from 'icons/calendar_add_on.svg';
import { Icon } from '../../core/icons/icon';
import { WebCalImporter } from './calendar/web-cal-importer';
import { CsvEventImporter } from './csv/csv-event-importer';
import { ImportInstructions, ImportSource } from './import-instructions';
import { LeagueEventImporter } from './league/league-event-importer';

/** All importers stay on the page, mostly hidden, so that each keeps what was entered. */
@Component({
  selector: 'qz-import-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CsvEventImporter, Icon, ImportInstructions, LeagueEventImporter, MatButtonToggleModule, WebCalImporter],
  host: { class: 'page stack' },
  template: `
    <h1 class="with-icon"><mat-icon [svg]="icons.calendarAddOn" />Import Events</h1>
    <qz-import-instructions [source]="source()" />
    <mat-button-toggle-group aria-label="Import from" hideSingleSelectionIndicator [(value)]="source">
      @for (one of sources; track one) {
        <mat-button-toggle [value]="one">{{ one }}</mat-button-toggle>
      }
    </mat-button-toggle-group>
    <qz-league-event-importer [hidden]="source() !== 'Leagues'" />
    <qz-web-cal-importer [hidden]="source() !== 'ASHL' && source() !== 'WebCal'" [ashl]="source() === 'ASHL'" />
    <qz-csv-event-importer [hidden]="source() !== 'Upload CSV'" />
  `,
  styles: `
    mat-button-toggle-group {
      --mat-button-toggle-background-color: var(--mat-sys-surface);
      max-width: 560px;
    }

    mat-button-toggle {
      flex: auto;

      @media (max-width: 359px) {
        --mat-button-toggle-label-text-size: 12px;
      }
    }
  `,
})
export class ImportPage {
  protected readonly icons = { calendarAddOn };
  /**
   * Four sources share three importers, as the calendar importer serves both "ASHL" and "WebCal".
   * A new source needs a case in the instructions and an importer whose `hidden` condition knows
   * it.
   */
  protected readonly sources: ImportSource[] = ['Leagues', 'ASHL', 'WebCal', 'Upload CSV'];
  protected readonly source = signal<ImportSource>('Leagues');
}
