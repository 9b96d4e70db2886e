import {
  breadcrumbsIntegration,
  captureException,
  dedupeIntegration,
  httpContextIntegration,
  init,
  linkedErrorsIntegration,
} from '@sentry/browser';
import { withoutFeedSecrets } from '../links/feed-secret';
import { withoutLinkTokens } from '../navigation/link-tokens';
import { Settings } from '../settings/settings';

/** Gives the function that reports an error. */
export function connect({ crashReportsURL, assets_version, env }: Settings): (error: unknown) => void {
  init({
    dsn: crashReportsURL,
    release: assets_version,
    environment: env,
    // Uncaught errors come from the framework's handler, so the client doesn't listen for them itself.
    defaultIntegrations: [
      breadcrumbsIntegration(),
      dedupeIntegration(),
      httpContextIntegration(),
      linkedErrorsIntegration(),
    ],
    beforeSend: ({ exception, breadcrumbs, request, ...event }) => ({
      ...event,
      ...withoutFeedSecrets(withoutLinkTokens({ exception, breadcrumbs, request })),
      extra: undefined, // the fields of a failure: they may tell of people
    }),
  });
  return (error) => void captureException(error);
}
