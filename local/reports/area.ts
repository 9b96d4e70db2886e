/*
 * Gives each club an empty list of reports and points the client's analytics and crash reporting
 * at this server.
 */
import { Area } from '../area';
import { Reported, reportRoutes } from './reports';

declare module '../club' {
  interface Club {
    reported: Reported[];
  }
}

export const reportsArea: Area = {
  clubData: () => ({ reported: [] }),
  routes: [reportRoutes],
  // For crash reports, "local@" goes in front of the host as a user name, and "/local/1" is
  // appended as the path.
  settings: (address) => ({
    mixpanel_tracker: 'local',
    productAnalyticsURL: `${address}/local/analytics`,
    webAnalyticsURL: `${address}/local/pages`,
    webAnalyticsProperty: 'local',
    crashReportsURL: address.replace('//', '//local@') + '/local/1',
  }),
};
