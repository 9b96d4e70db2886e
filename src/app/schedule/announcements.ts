export {};

declare module '../core/events/application-events' {
  interface ApplicationEventMap {
    /** The event was opened or closed for answers. */
    'qz.event.rsvpUpdated': void;
    'qz.event.invitesSent': void;
    'qz.event.messageSent': void;
    'qz.event.scoreUpdated': void;
    'qz.event.summaryUpdated': void;
    'qz.event.starAssigned': void;
    'qz.event.postEventReportSent': void;
  }
}
