/** The optional functions that a team can switch on. */
export const TeamFeatures = {
  EMAIL_TEAM: 'feature.team.email.enabled',
  HTML_EMAIL: 'feature.team.html.email',
  OBFUSCATE_MEMBER_INFO: 'feature.team.obfuscate_info',
  PAYMENTS: 'feature.payments.v2',
  PUSH_NOTIFICATIONS: 'feature.notifications.push',
  SEASONS: 'feature.team.seasons',
  SMS: 'feature.notifications.sms',
  STATS: 'feature.team.stats',
  TEAM_REFRESHMENTS_AND_GEAR: 'feature.team.refreshments_and_gear',
  TEAM_REFRESHMENTS_AND_GEAR_AUTO_ASSIGNMENT: 'feature.team.refreshments_and_gear.auto_assignment',
  TEAM_REFRESHMENTS_AND_GEAR_HISTORY: 'feature.team.refreshments_and_gear.history',
  TEAM_REFRESHMENTS_AND_GEAR_PLAYER_SELECTION: 'feature.team.refreshments_and_gear.player_selection',
  WEATHER: 'feature.event.weather',
} as const;
