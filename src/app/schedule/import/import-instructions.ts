/*
 * Explains the chosen way to import, with one block of text for each `source`. For a CSV file it
 * also offers the templates, and reports to analytics which of them was taken. The addresses come
 * from the settings, except for the link to the team's own configuration, which the router makes.
 * Nothing here starts an import or affects the importers.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { StateService } from '@uirouter/angular';
import { Analytics } from '../../core/analytics/analytics';
import * as AnalyticsEvents from '../../core/analytics/analytics-events';
import { OutsideLinks } from '../../core/links/outside-links';
import { injectSettings } from '../../core/settings/settings';
import { TeamStore } from '../../team/team-store';
import { TemplateLinks } from './csv/template-links';
import { ImportEventTemplateType, ImportEventTemplateTypes } from './csv/template-types';

/**
 * These texts serve three purposes: they label the buttons of `ImportPage`, select the block of
 * instructions here and decide which importer is visible. A changed text has to change in all
 * these places.
 */
export type ImportSource = 'Leagues' | 'ASHL' | 'WebCal' | 'Upload CSV';

/**
 * Keyed by the texts of the types, such as "Excel", because `taken` emits those. A new type of
 * template needs an entry here as well.
 */
const downloads = {
  [ImportEventTemplateTypes.GOOGLE]: AnalyticsEvents.userDownloadedGoogleSheetsImportEventsTemplate,
  [ImportEventTemplateTypes.EXCEL]: AnalyticsEvents.userDownloadedExcelImportEventsTemplate,
  [ImportEventTemplateTypes.NUMBERS]: AnalyticsEvents.userDownloadedNumbersImportEventsTemplate,
};

/**
 * `qzOutsideLinks` stands only around links that leave the site. The link to the configuration
 * goes without it and picks its own target: the same window in the mobile app, a new tab in the
 * browser. The list hides its markers because each step already begins with its number.
 */
@Component({
  selector: 'qz-import-instructions',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [OutsideLinks, TemplateLinks],
  host: { class: 'stack' },
  template: `
    @switch (source()) {
      @case ('Leagues') {
        <p>
          <b>League Events:</b> This will add all the events shown whether you have imported them before or not. You may
          need to delete old events if you are replacing them.
        </p>
      }
      @case ('ASHL') {
        <p>
          Easily import your ASHL schedule into Vantreo Zave by uploading your downloaded .ICS file by following the
          instructions below.
        </p>
        <ol class="hint" qzOutsideLinks>
          <li>
            Step 1: Visit the ASHL schedules page here
            <a [href]="settings.ashlSchedulesURL">{{ settings.ashlSchedulesURL }}</a>.
          </li>
          <li>Step 2: On the ASHL website press on the <b>facility</b> name where your team plays.</li>
          <li>Step 3: From the faclities page, use the dropdowns to select your <b>division</b> and <b>team</b>.</li>
          <li>Step 4: Press the calendar icon button next to submit to download your event calendar.</li>
          <li>
            Step 5: Once downloaded, switch back to Vantreo Zave and press the "Choose ICS File" button below and select
            the downloaded file from your device.
          </li>
          <li>Step 6: If the file is valid your events will automatically load.</li>
          <li>Step 7: Review and add any event information and then once satisfied press "Import".</li>
          <li>Step 8: You will be redirected on success to your events list page!</li>
        </ol>
      }
      @case ('WebCal') {
        <p>
          <b>WebCal Events:</b> This tool allows you to import your schedule from a <b>WebCal, iCal URL or file</b>.
        </p>
        <p qzOutsideLinks>
          Don't know what a WebCal or iCAL is?
          <a title="Tutorial: WebCal Integration" [href]="settings.onlineCalendarArticleURL">Follow our Tutorial!</a>
        </p>
        <p>
          Want your schedule to automatically update? Add your WebCal or iCal URL to your
          <a title="Team Configuration" [href]="configuration" [target]="settings.isMobile ? '_self' : '_blank'"
            >team configuration</a
          >
          and Vantreo Zave will update your feeds schedule daily!
        </p>
      }
      @case ('Upload CSV') {
        <p><b>Upload Events:</b> This tool allows you to upload your schedule from a CSV file.</p>
        <p>To get started and simply download one of our templates below:</p>
        <qz-template-links
          excel="Kestrune_Team_Sample.xlsx"
          [numbers]="settings.teamNumbersTemplateURL"
          [sheets]="settings.teamSheetsTemplateURL"
          (taken)="trackDownloadedImportEventsTemplate($event)"
        />
        <p>IMPORTANT: You must export your schedule as a .CSV file NOT as a .XSLX or .NUMBERS.</p>
        <p qzOutsideLinks><a [href]="settings.importEventsArticleURL">Import Events Support FAQ.</a></p>
      }
    }
  `,
  styles: `
    :host {
      gap: 8px;
      max-width: 800px;
      overflow-wrap: anywhere;
    }

    ol {
      display: grid;
      gap: 4px;
      padding: 0;
      list-style: none;
    }
  `,
})
export class ImportInstructions {
  readonly source = input.required<ImportSource>();

  private readonly store = inject(TeamStore);
  private readonly analytics = inject(Analytics);

  protected readonly settings = injectSettings();
  /**
   * Made once, with the token at the time the component is created. It is a plain string, so it
   * would not follow a later change of team.
   */
  protected readonly configuration = inject(StateService).href('team.edit', { team_token: this.store.token });

  /**
   * Reads the team at the moment of the click. Taking the Excel template, for example, records
   * `userDownloadedExcelImportEventsTemplate` with the team's id and name.
   */
  protected trackDownloadedImportEventsTemplate(type: ImportEventTemplateType): void {
    const { id, name } = this.store.team();
    this.analytics.record(downloads[type], { 'team id': id, team: name });
  }
}
