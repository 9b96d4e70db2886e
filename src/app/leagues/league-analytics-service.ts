/*
 * Translates what people do with leagues into named analytics events with flat properties. Callers
 * pass whole leagues, schedules or applications, and each method picks out the fields its event
 * carries. The property names are part of what is recorded, so renaming one splits the data
 * between the old name and the new.
 */
import { Injectable, inject } from '@angular/core';
import { Analytics } from '../core/analytics/analytics';
import * as AnalyticsEvents from '../core/analytics/analytics-events';
import { ImportEventTemplateType, ImportEventTemplateTypes } from '../schedule/import/csv/template-types';
import { LeagueAdmin } from './admins/league-admin-repository';
import { LeagueAdminApplication } from './application/application-repository';
import { League } from './league';
import { LeagueSchedule } from './schedules/league-schedule-repository';

/**
 * Finds the event for a template type. A new template type needs an entry here, or
 * `trackDownloadedTemplate` would have no event to record.
 */
const downloads = {
  [ImportEventTemplateTypes.GOOGLE]: AnalyticsEvents.userDownloadedGoogleSheetsLeagueUploadTemplate,
  [ImportEventTemplateTypes.EXCEL]: AnalyticsEvents.userDownloadedExcelLeagueUploadTemplate,
  [ImportEventTemplateTypes.NUMBERS]: AnalyticsEvents.userDownloadedNumbersLeagueUploadTemplate,
};

@Injectable({ providedIn: 'root' })
export class LeagueAnalyticsService {
  private readonly analytics = inject(Analytics);

  /**
   * Uses `||` and not `??` for the optional fields, so an empty string is recorded as 'N/A' just
   * like a missing value.
   */
  trackUserCreatedLeagueAdminApplication(application: LeagueAdminApplication): void {
    this.analytics.record(AnalyticsEvents.userCreatedLeagueAdminApplication, {
      league: application.league_name,
      country: application.league_country,
      'state/province': application.league_state,
      city: application.league_city,
      'number of players': application.number_of_players,
      phone: application.phone_number,
      website: application.league_website || 'N/A',
      role: application.role || 'N/A',
    });
  }

  trackDeletedAdmin({ name }: League, { id }: LeagueAdmin): void {
    this.analytics.record(AnalyticsEvents.userDeletedLeagueAdmin, { league: name, 'admin id': id });
  }

  /**
   * Records the league by `id` alone, whereas the deletion event also carries its name.
   */
  trackUploadedSchedule({ id }: League, schedule: LeagueSchedule): void {
    this.analytics.record(AnalyticsEvents.userUploadedLeagueSchedule, { 'league id': id, schedule: schedule.name });
  }

  trackDeletedSchedule({ id, name }: League, schedule: LeagueSchedule): void {
    const properties = { league: name, 'league id': id, schedule: schedule.name };
    this.analytics.record(AnalyticsEvents.userDeletedLeagueSchedule, properties);
  }

  /**
   * The type selects the event itself and is not sent as a property.
   */
  trackDownloadedTemplate({ id, name }: League, type: ImportEventTemplateType): void {
    this.analytics.record(downloads[type], { league: name, 'league id': id });
  }
}
