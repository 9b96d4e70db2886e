/**
 * The addresses that we ask for by a name: our own, or else the one that the service has for it. Names in braces stand
 * for values.
 */
export const ServerRouteTable = {
  KestruneDiscoveryBundle_location_search_v1: '/api/v1/discovery/search',
  CheckOAuthAuthorizeParams: '/api/v1/identity/insecure/authorize',
  AuthorizeOAuthClient: '/api/v1/identity/authorize',
  AuthTokenRoute: '/api/v1/identity/token',
  VaDeTokenExchangeRoute: '/api/v1/identity/token/vade',
  FacebookTokenExchangeRoute: '/api/v1/identity/token/facebook',
  VerifyUserAccount: '/api/v1/identity/verify',
  SendUserAccountVerificationEmail: '/api/v1/identity/send-verification-email',
  KestruneScheduleBundle_events_v1_rsvp: '/api/v1/teams/{team_token}/events/{event_id}/rsvp',
  KestruneScheduleBundle_events_v1_force_invite: '/api/v1/teams/{team_token}/events/{event_id}/invitations/force',
  KestruneTeamBundle_payments_v2_connect_with_stripe: '/api/v1/teams/{team_token}/payments/v2/stripe/connect',
  CalculatePaymentMembershipServiceFeeRoute:
    '/api/v1/teams/{team_token}/payments/v2/payments/{paymentId}/memberships/{membershipId}/processors/{processorId}/serviceFee',
  CreatePaymentChargeTransactionRoute:
    '/api/v1/teams/{team_token}/payments/v2/payments/{paymentId}/memberships/{membershipId}/transactions/charge/processor/{processorId}',
  KestruneTeamBundle_payments_v2_get_payment_summary:
    '/api/v1/teams/{team_token}/payments/v2/payments/{paymentId}/summary',
  KestruneTeamBundle_payments_v2_get_payment_team_invoices:
    '/api/v1/teams/{team_token}/payments/v2/payments/{paymentId}/invoices',
  TrainoraLibraryMedia: '/api/v1/trainora/library/media/{activity}/{category}/{filter}',
  KestruneTrainoraBundle_library_get_media_item_v1: '/api/v1/trainora/library/media/{activity}/{src_id}',
  TrainoraLibraryPracticePlans: '/api/v1/trainora/library/practice-plans/{activity}/{division}',
  KestruneTrainoraBundle_library_get_practice_plan_v1:
    '/api/v1/trainora/library/practice-plans/{activity}/{division}/{src_id}',
} as const;

export type RouteName = keyof typeof ServerRouteTable;
