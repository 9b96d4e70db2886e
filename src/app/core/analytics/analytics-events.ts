/**
 * The names under which people's actions are reported. The services file them by these exact texts, so a corrected one
 * would start a new history. Names that no screen uses yet are part of the same contract. With `import * as
 * AnalyticsEvents`, a build keeps only those in use.
 */

export * from './account-events';

/**
 * The part before the colon groups the events. A constant can be renamed freely, as only its text
 * is reported. A new one must not take a name from account-events.ts: a local export silently wins
 * over one that comes in through the star.
 */
export const userUpdatedMembership = 'Players: User updated Membership';
export const userRemovedMembership = 'Players: User removed Membership';
/**
 * Decisions on an application are filed under "Players", but the application itself,
 * openTeamApplication, under "User".
 */
export const openTeamApplicationApproved = 'Players: Manager approved a Pending Membership Application';
export const openTeamApplicationDenied = 'Players: Manager denied a Pending Membership Application';
/**
 * The text of the single addition doesn't say "single", so the two are told apart by "bulk" and
 * the plural.
 */
export const managerBulkAdd = 'Players: Manager bulk added Memberships';
export const managerSingleAdd = 'Players: Manager added Membership';
export const managerAddedUser = 'Players: Manager added User to Membership';
export const managerRemovedUser = 'Players: Manager removed User from Membership';
/**
 * The small words differ with the action: "to", "for" and "from". The same goes for emergency
 * contacts below, so these texts can't be put together from a verb and a noun.
 */
export const managerAddedTelephone = 'Players: Manager added Telephone to Membership';
export const managerUpdatedTelephone = 'Players: Manager updated Telephone for Membership';
export const managerRemovedTelephone = 'Players: Manager removed Telephone from Membership';
export const managerUpdatedMembership = 'Players: Manager updated Membership';
export const managerRemovedMembership = 'Players: Manager removed Membership';
export const managerActivatedMembership = 'Players: Manager set Membership to Active';
export const managerDeactivatedMembership = 'Players: Manager set Membership to Inactive';
export const managerResendVerification = 'Players: Manager resent User Verification';
/**
 * Edits of notes have two sets of names, here and under "Manager Tools". A total over both places
 * has to add them up.
 */
export const managerUpdatedPublicNote = 'Players: Manager updated Membership Public Note';
export const managerUpdatedPrivateNote = 'Players: Manager updated Membership Private Note';
export const managerAddedEmergencyContact = 'Players: Manager added Emergency Contact to Membership';
export const managerUpdatedEmergencyContact = 'Players: Manager updated Emergency Contact for Membership';
export const managerRemovedEmergencyContact = 'Players: Manager removed Emergency Contact from Membership';

export const managerToolsUpdatedPublicNote = 'Manager Tools: Manager updated Membership Public Note';
export const managerToolsUpdatedPrivateNote = 'Manager Tools: Manager updated Membership Private Note';

/**
 * Checking in and out comes back under "Events" and "Home", and for invite e-mails further down,
 * each time in other words. Choose the constant by the place where the person acts, since the text
 * is what tells these places apart.
 */
export const checkIn = 'Event: User checked IN to an Event';
export const checkOut = 'Event: User checked OUT of an Event';
export const attendanceResponseFailed = 'Event: User was unable to respond to event';
/**
 * A constant can't be called delete, as that is a reserved word, but an export can. Callers write
 * AnalyticsEvents.delete, which is about an event; AnalyticsEvents.deleted is about a team.
 */
const deleteWithoutNotice = 'Event: Manager deleted the Event without notifying Team';
export { deleteWithoutNotice as delete };
export const deleteAndNotify = 'Event: Manager deleted the Event and notified the Team';
export const createEvent = 'Event: User created an event';
export const editEvent = 'Event: User edited an event';
/**
 * These two count clicks on the RSVP itself. The answers that people give are checkIn and
 * checkOut.
 */
export const rsvpOpen = 'Event: User clicked to open an Event RSVP';
export const rsvpClose = 'Event: User clicked to close an Event RSVP';
export const sendInvites = 'Event: User sent invites to Team';
export const forceInvite = 'Event: User invited a Player';
/**
 * The text without "on Mobile" doesn't name a device, so only the second of these says where the
 * change was made.
 */
export const changePosition = 'Event: Manager changed Membership Position';
export const changePositionMobile = 'Event: Manager changed Membership Position on Mobile';
export const eventUpdatedSummary = 'Event: Manager updated Event Summary';
export const eventUpdatedScore = 'Event: Manager updated Event Score';
export const eventUpdatedStar = 'Event: Manager updated Event Star';
export const postEventReportSent = 'Event: User sent a Post Game Report';
/**
 * This stands for the click on "Print Roster" and says nothing of whether anything was printed.
 */
export const eventPrinted = 'Event: Manager clicked Print Roster';
export const eventTrainoraPracticePlanAttached = 'Event: Manager attached a Trainora Practice Plan';
export const eventTrainoraPracticePlanUnAttached = 'Event: Manager unattached a Trainora Practice Plan';
export const eventTrainoraMediaItemAttached = 'Event: Manager attached a Trainora Media Item';
export const eventTrainoraMediaItemUnAttached = 'Event: Manager unattached a Trainora Media Item';
/**
 * The text speaks of a user who takes a position themself, unlike changePosition, where a manager
 * changes it. Look for it in reports by that text.
 */
export const managerSelectPosition = 'Event: User assigned themself a Position';
export const userCheckedInFromInviteEmail = 'Event: User checked IN from event invite e-mail';
export const userCheckedOutFromInviteEmail = 'Event: User checked OUT from event invite e-mail';
/**
 * One text covers both answers, so it doesn't tell whether the person meant to go in or out.
 */
export const userFailedToRespondToEventInviteEmail = 'Event: User failed to go IN / OUT from invite e-mail';
export const userExpandedEventNotifications = 'Event: User expanded the Event Notifications';
export const userCollapsedEventNotifications = 'Event: User collapsed the Event Notifications';

export const messageAttendees = 'Events: Manager messaged the Team';
export const eventsCheckIn = 'Events: User checked in for Event';
export const eventsCheckOut = 'Events: User checked out for Event';
/**
 * These two differ from delete and deleteAndNotify only in the prefix, "Events" instead of
 * "Event". A filter for names that begin with "Event" catches both groups, so include the colon.
 */
export const eventsDelete = 'Events: Manager deleted the Event without notifying Team';
export const eventsDeleteAndNotify = 'Events: Manager deleted the Event and notified the Team';

/**
 * The limits are filed under "Positions", but adding and removing a position under "Position".
 * They are two groups in the reports.
 */
export const userUpdatedTeamMaximum = 'Positions: User updated their Team Maximum';
export const userUpdatedTeamMinimum = 'Positions: User updated their Team Minimum';

export const userAddedAPosition = 'Position: User added a new Position';
export const userRemovedAPosition = 'Position: User removed a Position';

/**
 * Two more events share this prefix, userCreatedInitialProfile and userVerifiedAccount. They stand
 * in account-events.ts, so a look at the whole of onboarding needs both lists.
 */
export const userLandedOnStepOne = 'Onboarding: User landed on Step One';
export const userCompletedProfile = 'Onboarding: User completed User Profile';
export const userCreatedProfileForOpenEvent = 'Onboarding: New User created Profile to join an Open Event';
export const userUploadedProfilePicture = 'Onboarding: User uploaded Profile Picture';
export const userRemovedProfilePicture = 'Onboarding: User removed Profile Picture';
/**
 * The steps for the team, the event and the players each have a pair, skipped or completed. The
 * profile step has only the completed one.
 */
export const userSkippedCreateTeamProfie = 'Onboarding: User skipped Create Team';
export const userCompletedCreateTeamProfile = 'Onboarding: User completed Create Team';
export const userSkippedCreateEvent = 'Onboarding: User skipped Create Event';
export const userCompletedCreateEvent = 'Onboarding: User completed Create Event';
export const userSkippedAddPlayers = 'Onboarding: User skipped Add Players';
export const userCompletedAddPlayers = 'Onboarding: User completed Add Players';

/**
 * The texts of this group tell of clicks, not of what came of them. A click on "create Team" is
 * userClickedToCreateTeam, and the team that results is created.
 */
export const userClickedToViewPastEvents = 'Home: User clicked to view to past Events';
export const userClickedToViewUpcomingEvents = 'Home: User clicked to view upcoming Events';
export const userClickedToViewEvent = 'Home: User clicked to view an Event';
export const userClickedToViewTeamEvents = 'Home: User clicked to view Team Events';
export const userClickedToViewTeamSettings = 'Home: User clicked to view Team Settings';
export const userClickedToViewTeamDashboard = 'Home: User clicked to view Team Dashboard';
export const userClickedToCreateTeam = 'Home: User clicked create Team';
export const userClickedToSubscribeToTeam = 'Home: User clicked to subscribe to Team';
export const userClickedToSubscribeToAllTeams = 'Home: User clicked to subscribe to all Teams';
export const userClickedToCheckOutOfEvent = 'Home: User clicked to checked out of an Event';
export const userClickedToCheckInToEvent = 'Home: User clicked checked in to an Event';
export const userClickedToRemoveAFollower = 'Home: User clicked to remove a Follower';
/**
 * Its text, too, says that the person clicked to cancel, although the constant sounds like a
 * finished cancellation.
 */
export const userCancelledAPendingMembership = 'Home: User clicked to cancel a Pending Membership';

export const userFilteredCalendarByTeam = 'Calendar: User filtered calendar events by team';
export const userClickedOnCalendarEvent = 'Calendar: User clicked on a calendar event';
export const userChangedCalendarMonth = 'Calendar: User changed the month';

export const userSentVivevMessage = 'Vivev: User sent Message';
export const userVivevJoinedTeamChannel = 'Vivev: User joined team channel';
export const userChangedNameInVivev = 'Vivev: User changed name';
/**
 * The text of this one stands for sound coming back on, and the next for silencing. They are
 * easily swapped where one switch reports both.
 */
export const userUnMutedNotifications = 'Vivev: User unmuted Notifications';
export const userMutedNotifications = 'Vivev: User muted Notifications';
export const userVivevNotificationClicked = 'Vivev: User clicked Notification';
export const userVivevNotificationDelivered = 'Vivev: User notification delivered';
/**
 * The full stop at the end is part of the name, and the only one in this group.
 */
export const userVivevNotificationTimeout = 'Vivev: User notification timed out.';

export const userReferredAFriendFacebook = 'Referrals: User referred a team with Facebook';
export const userReferredAFriendTwitter = 'Referrals: User referred a team with Twitter';

/**
 * These three are about teams, which shows only in their texts. With a bare import, a name such as
 * created says nothing of its subject, so they read best next to a word that gives it.
 */
export const created = 'Team: User created Team';
export const edited = 'Team: User edited Team';
export const deleted = 'Team: User deleted Team';

export const searched = 'Search: User performed a Search';
/**
 * This is for an application that starts from a search. One that starts from an open team is
 * openTeamApplication.
 */
export const applied = 'Search: User applied to a Team from Search';
export const savedSearch = 'Search: User saved a Search';
export const runSavedSearch = 'Search: User ran a Saved Search';
export const newTeamCreateFromSearch = 'Search: User chose to create a new team';
export const increaseDistance = 'Search: User increased search radius';

/**
 * The first three texts have the team as the one who imports, and those for CSV and League the
 * user. A search for "User imported" therefore misses Excel, WebCal and ICS.
 */
export const excel = 'Import Events: Team imported Events from Excel';
export const webCal = 'Import Events: Team imported Events from WebCal';
export const teamImportedEventsFromICSFile = 'Import Events: Team imported Events from ICS File';
/**
 * Downloading a template is not an import. The same three texts occur under "League Schedule" near
 * the end, so only the prefix tells which template was meant.
 */
export const userDownloadedGoogleSheetsImportEventsTemplate = 'Import Events: User downloaded Google Sheets Template';
export const userDownloadedExcelImportEventsTemplate = 'Import Events: User downloaded Excel Template';
export const userDownloadedNumbersImportEventsTemplate = 'Import Events: User downloaded Numbers Template';
export const userImportEventsCSV = 'Import Events: User imported Events from CSV';
export const userImportEventsLeague = 'Import Events: User imported Events from League';

export const addedFollower = 'Followers: User added Follower';
export const editedFollower = 'Followers: User edited Follower';
export const removedFollower = 'Followers: User removed Follower';

/**
 * Sending the code and verifying the number are two events, so the difference between their counts
 * shows how many didn't get through.
 */
export const userSentTelephoneVerification = 'Profile: User was sent a Telephone Verification SMS';
export const userVeriifiedTelephone = 'Profile: User verified their Telephone';
export const userUpdatedAvatar = 'Profile: User updated their Avatar';
export const userRemovedAvatar = 'Profile: User removed their Avatar';
export const userTurnedOffMarketingNotifications = 'Profile: User turned OFF Marketing Notifications';
export const userTurnedOnMarketingNotifications = 'Profile: User turned ON Marketing Notifications';
export const userTurnedOffTeamNotifications = 'Profile: User turned OFF Team Notifications';
export const userTurnedOnTeamNotifications = 'Profile: User turned ON Team Notifications';
/**
 * Its opposite, userUnsubscribedFromEmailLink, stands in account-events.ts under the same prefix.
 */
export const userSubscribedFromEmailLink = 'Profile: User SUBSCRIBED from EMAIL LINK';
export const userUpdatedProfile = 'Profile: User updated Profile';
/**
 * Profile has no event for adding an emergency contact. Removing one is "deleted" here and
 * "removed" where a manager does it.
 */
export const userDeletedEmergencyContact = 'Profile: User deleted Emergency Contact';
export const userUpdatedEmergencyContact = 'Profile: User updated Emergency Contact';
/**
 * Payments have a group of their own below, but this one is filed under "Profile".
 */
export const userCompletedPayment = 'Profile: User made a Payment';

export const registrationSubmitted = 'Registration: User submitted e-mail';
/**
 * Registering with Facebook and logging in with it are separate: the login is loggedInWithFacebook
 * in account-events.ts.
 */
export const registeredWithFacebook = 'Registration: User registered with Facebook';

export const openTeamApplication = 'User: User applied to a team from Open Team';

export const paymentCreated = 'Payments: User added a new Payment';
export const paymentEdited = 'Payments: User edited a new Payment';
/**
 * What gets deleted here is a transaction, and not the payment it belongs to. This group has no
 * event for deleting a payment.
 */
export const paymentTransactionDeleted = 'Payments: User deleted a Transaction';

/**
 * Twelve names: a category or a stat, of a team or a membership, created, updated or removed.
 * Compare whole texts, since "Team Stat" is also the beginning of "Team Stat Category".
 */
export const teamStatCategoryCreated = 'Stats: User created a Team Stat Category';
export const teamStatCategoryUpdated = 'Stats: User updated a Team Stat Category';
export const teamStatCategoryRemoved = 'Stats: User removed a Team Stat Category';
export const teamStatCreated = 'Stats: User created a Team Stat';
export const teamStatUpdated = 'Stats: User updated a Team Stat';
export const teamStatRemoved = 'Stats: User removed a Team Stat';
export const membershipStatCategoryCreated = 'Stats: User created a Membership Stat Category';
export const membershipStatCategoryUpdated = 'Stats: User updated a Membership Stat Category';
export const membershipipStatCategoryRemoved = 'Stats: User removed a Membership Stat Category';
export const membershipStatCreated = 'Stats: User created a Membership Stat';
export const membershipStatUpdated = 'Stats: User updated a Membership Stat';
export const membershipStatRemoved = 'Stats: User removed a Membership Stat';

export const teamRefreshmentsGearItemCreated = 'Team Refreshments and Gear: User created a Team Refreshments Gear Item';
export const teamRefreshmentsGearItemUpdated = 'Team Refreshments and Gear: User updated a Team Refreshments Gear Item';
export const teamRefreshmentsGearItemRemoved = 'Team Refreshments and Gear: User removed a Team Refreshments Gear Item';
/**
 * An assignment can be filed here or in the attendance group below. The words after the colon are
 * the same in both, so the long prefix alone keeps them apart.
 */
export const teamRefreshmentsGearItemAssigned =
  'Team Refreshments and Gear: User assigned a Team Refreshments Gear Item';
export const teamRefreshmentsGearItemUnassigned =
  'Team Refreshments and Gear: User unassigned a Team Refreshments Gear Item';

export const attendanceTeamRefreshmentsGearItemAssignmentCreated =
  'Attendance Team Refreshments and Gear Assignment: User assigned a Team Refreshments Gear Item';
/**
 * Only the attendance group can tell of a changed assignment. In the group above, "updated" is
 * about the item itself.
 */
export const attendanceTeamRefreshmentsGearItemAssignmentUpdated =
  'Attendance Team Refreshments and Gear Assignment: User updated a Team Refreshments Gear Item Assignment';
export const attendanceTeamRefreshmentsGearItemAssignmentRemoved =
  'Attendance Team Refreshments and Gear Assignment: User unassigned a Team Refreshments Gear Item';

export const userEnteredContest = 'Contest: User entered contest';
export const userEnteredContestSocial = 'Contest: User entered contest from social';

/**
 * Starting a video and watching it to the end are counted apart, so one viewing can report both.
 */
export const trainoraUserPlayedVideo = 'Trainora: User played a video';
export const trainoraUserCompletedVideo = 'Trainora: User completed a video';
export const trainoraUserDownloadedPracticePlan = 'Trainora: User downloaded a Practice Plan';
/**
 * Changing the division and making one the default are two different events.
 */
export const trainoraUserChangedDivision = 'Trainora: User changed Division';
export const trainoraSetDefaultDivision = 'Trainora: User set Default Division';
export const trainoraUserViewedPracticePlan = 'Trainora: User viewed a Practice Plan';
export const trainoraUserSharedPracticePlan = 'Trainora: User shared a Practice Plan';
export const trainoraUserSharedMediaItem = 'Trainora: User shared a video';

/**
 * The application and the league admin have different prefixes, so a filter for "League Admin:"
 * with its colon leaves the application out.
 */
export const userCreatedLeagueAdminApplication = 'League Admin Application: User created League Admin Application';

export const userDeletedLeagueAdmin = 'League Admin: User deleted League Admin';

export const userUploadedLeagueSchedule = 'League Schedule: User uploaded League Schedule';
export const userDeletedLeagueSchedule = 'League Schedule: User deleted League Schedule';
/**
 * Reuse these only for the league schedule. For events there are the three template constants
 * under "Import Events".
 */
export const userDownloadedGoogleSheetsLeagueUploadTemplate = 'League Schedule: User downloaded Google Sheets Template';
export const userDownloadedExcelLeagueUploadTemplate = 'League Schedule: User downloaded Excel Template';
export const userDownloadedNumbersLeagueUploadTemplate = 'League Schedule: User downloaded Numbers Template';
