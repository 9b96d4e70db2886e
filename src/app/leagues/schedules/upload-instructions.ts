/*
 * Explains how to upload a league's schedule and offers sample files to start from. The addresses
 * of the Numbers and Sheets templates and of the support article come from the settings, while the
 * Excel sample is named in the template. When a template is taken, its type goes to the analytics
 * together with the loaded league.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { OutsideLinks } from '../../core/links/outside-links';
import { injectSettings } from '../../core/settings/settings';
import { TemplateLinks } from '../../schedule/import/csv/template-links';
import { ImportEventTemplateType } from '../../schedule/import/csv/template-types';
import { LeagueAnalyticsService } from '../league-analytics-service';
import { LeagueStore } from '../league-store';

@Component({
  selector: 'qz-upload-instructions',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [OutsideLinks, TemplateLinks],
  host: { class: 'card stack' },
  template: `
    <h2>Upload League Schedule Instructions</h2>
    <p>
      The upload schedule feature does its best to grab as much information as we can. Once the schedule has been
      uploaded, teams will be able to import these events into their own team schedule.
    </p>
    <p>
      All events added will be shown whether you have uploaded them before or not. You may need to delete old schedules
      if you are intending to replace or edit them. Schedule names must be unique. No overwrites are permitted.
    </p>
    <qz-template-links
      excel="Kestrune_League_Schedule_Sample.xlsx"
      [numbers]="settings.leagueNumbersTemplateURL"
      [sheets]="settings.leagueSheetsTemplateURL"
      (taken)="trackDownloadedLeagueUploadTemplate($event)"
    />
    <p qzOutsideLinks>
      <a title="League Schedule FAQ" [href]="settings.leagueScheduleArticleURL">League Schedule Support FAQ.</a>
    </p>
    <p>
      <b>Note:</b> Schedules must be exported from Excel or Numbers into CSV (Comma Separated Value) file formats to
      successfully import!
    </p>
  `,
  styles: `
    :host {
      gap: 12px;
    }

    p {
      max-width: 800px;
    }
  `,
})
export class UploadInstructions {
  /**
   * This is a stream and not the league itself, so the instructions can be shown before the league
   * is there.
   */
  private readonly league = inject(LeagueStore).loaded;
  private readonly analytics = inject(LeagueAnalyticsService);

  /**
   * Protected and not private, because the template reads the addresses from it.
   */
  protected readonly settings = injectSettings();

  protected trackDownloadedLeagueUploadTemplate(type: ImportEventTemplateType): void {
    // The league is asked for at the moment of the download, and the event is recorded once it
    // arrives. Nothing waits for that, so the tracking doesn't hold up the download. Each value
    // that `loaded` emits records one event, so this counts on a stream that gives the league
    // once.
    this.league.subscribe((league) => this.analytics.trackDownloadedTemplate(league, type));
  }
}
