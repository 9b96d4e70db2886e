// One build contains both screens. Each page loads a file of `entries`, which calls one of these functions.
import { provideHttpClient, withFetch, withInterceptors } from '@angular/common/http';
import { inject, provideAppInitializer } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { ignoreLatePresses } from '../core/tasks/late-presses';
import { TokenWatch } from '../identity/session/token-watch';
import { requestPipeline } from '../request-pipeline';
import { MassMailer } from './mailer/mass-mailer';
import { plainAnswers } from './mailer/plain-answers';
import { SpamReview } from './spam/spam-review';
import { whenShownAgain } from './toolkit/hooks';

ignoreLatePresses();

export function startSpamReview(): void {
  // The lists are part of the page, so Back would show old ones.
  whenShownAgain(() => location.reload());
  void bootstrapApplication(SpamReview, {
    providers: [
      provideHttpClient(withFetch(), withInterceptors(requestPipeline)),
      provideAppInitializer(() => inject(TokenWatch).start()),
    ],
  });
}

export const startMassMailer = () =>
  bootstrapApplication(MassMailer, { providers: [provideHttpClient(withFetch(), withInterceptors([plainAnswers]))] });
