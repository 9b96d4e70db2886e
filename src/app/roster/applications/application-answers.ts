/*
 * Sends a manager's decision together with the corrected details in one request, then reports the
 * result. The report hangs on the answer, so a failed request gives neither toast nor event here
 * and its error goes on to the caller. What is reported depends on the content of the answer and
 * not on the button that was pressed.
 */
import { Injectable, inject } from '@angular/core';
import { Observable, tap } from 'rxjs';
import { Analytics } from '../../core/analytics/analytics';
import * as AnalyticsEvents from '../../core/analytics/analytics-events';
import { ApplicationEvents } from '../../core/events/application-events';
import { ToastService } from '../../core/toasts/toast-service';
import { PendingMembership } from '../../discovery/team-application-repository';
import { ANY_POSITION, Membership } from '../../team/members/membership';
import { ApplicationResponse, MembershipRepository } from '../../team/members/membership-repository';
import { TeamStore } from '../../team/team-store';
import { Applicant } from './applicant';

/** Sends a manager's answers to applications, and tells what came of them. */
@Injectable()
export class ApplicationAnswers {
  private readonly analytics = inject(Analytics);
  private readonly events = inject(ApplicationEvents);
  private readonly repository = inject(MembershipRepository);
  private readonly store = inject(TeamStore);
  private readonly toasts = inject(ToastService);

  send(
    application: PendingMembership,
    applicant: Applicant,
    response: ApplicationResponse['response'],
  ): Observable<unknown> {
    // The corrected name is sent and also goes into the toast. The application itself stays
    // unchanged, since tell gets a copy.
    const { name } = applicant;
    return this.repository
      .answerApplication({
        id: application.id,
        user_id: application.user?.id,
        name,
        jersey: applicant.jersey,
        team_token: this.store.token,
        primaryPosition: particular(applicant.primaryPosition),
        secondaryPosition: particular(applicant.secondaryPosition),
        status: applicant.status,
        response,
      })
      .pipe(tap((answer) => this.tell({ ...application, name }, answer)));
  }

  /** Tells what the service's answer says. That may differ from what the manager has chosen. */
  private tell({ name, user, position }: PendingMembership, answer: Partial<Membership>): void {
    const { token, name: team } = this.store.team();
    const properties = { name, email: user?.email, 'primary position': position, team, 'team token': token };
    // An id means that a membership was created. So { id: 30, status: 1 } is announced as a new
    // member, while { status: true } is reported as a denial. Only the first changes the list of
    // members, so only it is announced.
    if (answer.id) {
      this.events.announce('qz.team.membership.added', { team: token, membership: answer as Membership });
      this.toasts.toast(`${name} was successfully added to the team!`);
      this.analytics.record(AnalyticsEvents.openTeamApplicationApproved, properties);
    } else {
      this.toasts.toast(`${name} was denied from joining the team.`);
      this.analytics.record(AnalyticsEvents.openTeamApplicationDenied, properties);
    }
  }
}

/**
 * The service gets null for any position. An undefined position, where the applicant named no
 * primary one, passes through unchanged and so stays distinct from null.
 */
const particular = (position: string | undefined) => (position === ANY_POSITION ? null : position);
