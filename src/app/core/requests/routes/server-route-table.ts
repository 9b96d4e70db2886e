/** The addresses that we ask for by their names in the service. Names in braces stand for values. */
export const ServerRouteTable = {
  KestruneDiscoveryBundle_location_search_v1: '/api/v1/discovery/search',
  KestruneIdentityBundle_validate_authorization_action_v1: '/api/v1/identity/insecure/authorize',
  KestruneIdentityBundle_authorization_action_v1: '/api/v1/identity/authorize',
  KestruneIdentityBundle_access_token_action_v1: '/api/v1/identity/token',
  KestruneIdentityBundle_vade_token_exchange: '/api/v1/identity/token/vade',
  KestruneIdentityBundle_access_token_action_from_facebook_v1: '/api/v1/identity/token/facebook',
  KestruneIdentityBundle_verify_account: '/api/v1/identity/verify',
  KestruneIdentityBundle_send_verification_email: '/api/v1/identity/send-verification-email',
  KestruneScheduleBundle_events_v1_rsvp: '/api/v1/teams/{team_token}/events/{event_id}/rsvp',
  KestruneScheduleBundle_events_v1_force_invite: '/api/v1/teams/{team_token}/events/{event_id}/invitations/force',
  KestruneTeamBundle_payments_v2_connect_with_stripe: '/api/v1/teams/{team_token}/payments/v2/stripe/connect',
  KestruneTeamBundle_payments_v2_calculate_payment_membership_service_fee:
    '/api/v1/teams/{team_token}/payments/v2/payments/{paymentId}/memberships/{membershipId}/processors/{processorId}/serviceFee',
  KestruneTeamBundle_payments_v2_create_payment_charge_transaction:
    '/api/v1/teams/{team_token}/payments/v2/payments/{paymentId}/memberships/{membershipId}/transactions/charge/processor/{processorId}',
  KestruneTeamBundle_payments_v2_get_payment_summary:
    '/api/v1/teams/{team_token}/payments/v2/payments/{paymentId}/summary',
  KestruneTeamBundle_payments_v2_get_payment_team_invoices:
    '/api/v1/teams/{team_token}/payments/v2/payments/{paymentId}/invoices',
  KestruneTrainoraBundle_library_media_v1: '/api/v1/trainora/library/media/{activity}/{category}/{filter}',
  KestruneTrainoraBundle_library_get_media_item_v1: '/api/v1/trainora/library/media/{activity}/{src_id}',
  KestruneTrainoraBundle_library_practice_plans_v1: '/api/v1/trainora/library/practice-plans/{activity}/{division}',
  KestruneTrainoraBundle_library_get_practice_plan_v1:
    '/api/v1/trainora/library/practice-plans/{activity}/{division}/{src_id}',
} as const;

export type RouteName = keyof typeof ServerRouteTable;

/** The client's own names for some of these addresses. */
export const routes = {
  AuthTokenRoute: 'KestruneIdentityBundle_access_token_action_v1',
  CreatePaymentChargeTransactionRoute: 'KestruneTeamBundle_payments_v2_create_payment_charge_transaction',
  CalculatePaymentMembershipServiceFeeRoute: 'KestruneTeamBundle_payments_v2_calculate_payment_membership_service_fee',
  VaDeTokenExchangeRoute: 'KestruneIdentityBundle_vade_token_exchange',
  FacebookTokenExchangeRoute: 'KestruneIdentityBundle_access_token_action_from_facebook_v1',
  VerifyUserAccount: 'KestruneIdentityBundle_verify_account',
  SendUserAccountVerificationEmail: 'KestruneIdentityBundle_send_verification_email',
  CheckOAuthAuthorizeParams: 'KestruneIdentityBundle_validate_authorization_action_v1',
  AuthorizeOAuthClient: 'KestruneIdentityBundle_authorization_action_v1',
  TrainoraLibraryPracticePlans: 'KestruneTrainoraBundle_library_practice_plans_v1',
  TrainoraLibraryMedia: 'KestruneTrainoraBundle_library_media_v1',
} as const satisfies Record<string, RouteName>;
