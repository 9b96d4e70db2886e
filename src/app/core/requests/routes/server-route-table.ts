/** The addresses that we ask for by a name. Names in braces stand for values. */
export const ServerRouteTable = {
  CheckOAuthAuthorizeParams: '/api/v1/identity/insecure/authorize',
  AuthorizeOAuthClient: '/api/v1/identity/authorize',
  AuthTokenRoute: '/api/v1/identity/token',
  VaDeTokenExchangeRoute: '/api/v1/identity/token/vade',
  FacebookTokenExchangeRoute: '/api/v1/identity/token/facebook',
  VerifyUserAccount: '/api/v1/identity/verify',
  SendUserAccountVerificationEmail: '/api/v1/identity/send-verification-email',
  CalculatePaymentMembershipServiceFeeRoute:
    '/api/v1/teams/{team_token}/payments/v2/payments/{paymentId}/memberships/{membershipId}/processors/{processorId}/serviceFee',
  CreatePaymentChargeTransactionRoute:
    '/api/v1/teams/{team_token}/payments/v2/payments/{paymentId}/memberships/{membershipId}/transactions/charge/processor/{processorId}',
  TrainoraLibraryMedia: '/api/v1/trainora/library/media/{activity}/{category}/{filter}',
  TrainoraLibraryPracticePlans: '/api/v1/trainora/library/practice-plans/{activity}/{division}',
} as const;

/**
 * Taken from the keys of the table, so a new entry can be used at once, and a call with a removed
 * name no longer compiles. The values for a route aren't checked by this type. In the table, a
 * name in braces must fill its whole segment, because the router splits at slashes before it looks
 * for braces.
 */
export type RouteName = keyof typeof ServerRouteTable;
