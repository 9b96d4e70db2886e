/*
 * Loads who is applying, shows a form for them and sends it to one team. The team's token goes
 * through start, which yields a Start record, and the template shows its form or, once hasApplied
 * is true, the thanks. Submitting leads from applyForTeam through the applying task to send, which
 * picks the request by the user found at the start. When the task is done, hasApplied is set in
 * the loaded record, so the form gives way without another read. Both start and send use
 * ApplicationHistory: the first asks it for the applicant, the second hands it the new
 * application.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatCheckbox } from '@angular/material/checkbox';
import { UIRouterModule } from '@uirouter/angular';
import { Observable, tap } from 'rxjs';
import { Analytics } from '../../core/analytics/analytics';
import { ApplicationEvents } from '../../core/events/application-events';
import { OutsideLinks } from '../../core/links/outside-links';
import { Busy } from '../../core/loading/busy';
import { read } from '../../core/loading/read';
import { injectSettings } from '../../core/settings/settings';
import { formTask } from '../../core/tasks/task';
import { FailureList } from '../../core/telling/failure-list';
import { CurrentUser } from '../../identity/current-user';
import { User } from '../../identity/user';
import { TeamApplication, TeamApplicationRepository } from '../team-application-repository';
import { ApplicationFields } from './application-fields';
import { ApplicationForm, applicationForm, applicationOf } from './application-form';
import { ApplicationHistory } from './application-history';

/** What has to be known before the form shows. */
interface Start {
  /**
   * Null stands for someone signed out. That decides three things: whether the agreement box
   * shows, which request is sent and which thanks appear.
   */
  user: User | null;
  form: ApplicationForm;
  /**
   * Comes from the history at first and is turned on by a finished application. While true it wins
   * over the form in the template.
   */
  hasApplied: boolean;
}

/** Here anyone applies to join a team, with an account or without. */
@Component({
  selector: 'qz-open-team-registration-form',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ApplicationFields,
    Busy,
    FailureList,
    MatButton,
    MatCheckbox,
    OutsideLinks,
    ReactiveFormsModule,
    UIRouterModule,
  ],
  host: { class: 'stack' },
  template: `
    @let start = starting.value();
    @if (!start || applying.running()) {
      <qz-busy class="hint" label="Please wait">Please wait...</qz-busy>
    }
    @if (start?.hasApplied) {
      <div class="stack done" role="status">
        @if (start?.user) {
          <h2>Thank you for applying!</h2>
          <p>
            Visit your account <a uiSref="user.home" [uiOptions]="{ reload: true }">home</a> page to see your
            application status!
          </p>
        } @else {
          <h2>Welcome to Vantreo Zave!</h2>
          <p>
            If you do not have an existing Vantreo Zave account you will receive an email asking you to verify your
            account before your application will be submitted to teams manager.
          </p>
          <p>
            If you have an existing Vantreo Zave account, please
            <a title="Login to Vantreo Zave" uiSref="login">login</a> to check your current application status.
          </p>
        }
      </div>
    } @else if (start) {
      <form class="stack" [hidden]="applying.running()" [formGroup]="start.form" (ngSubmit)="applyForTeam(start)">
        <qz-application-fields [teamToken]="teamToken()" [form]="start.form" />
        <div class="actions">
          @if (!start.user) {
            <div class="agreement">
              <mat-checkbox aria-label="Vantreo Zave User Agreement" formControlName="has_accepted_user_agreement" />
              <a qzOutsideLinks [href]="termsOfService">I agree to the Vantreo Zave User Agreement</a>
            </div>
          }
          <button matButton="filled">Apply To Team</button>
        </div>
        <qz-failure-list withStatus [failure]="applying.failure()" />
      </form>
    }
  `,
  styles: `
    qz-busy {
      align-self: center;
      padding-block: 40px;
    }

    .agreement {
      display: flex;
      flex: auto;
      align-items: center;
      margin-left: -11px;
    }

    .done {
      gap: 8px;
      padding: 16px;
      border-radius: 12px;
      background: var(--qz-in-container);
    }
  `,
})
export class OpenTeamRegistrationForm {
  readonly teamToken = input.required<string>();

  private readonly currentUser = inject(CurrentUser);
  private readonly repository = inject(TeamApplicationRepository);
  private readonly history = inject(ApplicationHistory);
  private readonly analytics = inject(Analytics);
  private readonly events = inject(ApplicationEvents);

  protected readonly termsOfService = `${injectSettings().publicSiteURL}/terms-of-service`;
  /**
   * Holds no value until start has resolved, so the template shows the busy hint and neither form
   * nor thanks until then.
   */
  protected readonly starting = read({ params: this.teamToken, stream: ({ params: token }) => this.start(token) });
  /**
   * While this runs the template hides the form but keeps it in the page, so the entries are still
   * there if sending fails. The update copies the record, because a signal takes the same object
   * for no change, and leaves a missing record missing.
   */
  protected readonly applying = formTask(
    'Your application',
    'sent',
    (application: TeamApplication, user: User | null) => this.send(application, user),
    { done: () => this.starting.update((start) => start && { ...start, hasApplied: true }) },
  );

  protected applyForTeam({ form, user }: Start): void {
    // Clears the failure of the last attempt first, so that it doesn't linger when the form now
    // turns out to be invalid and nothing is sent.
    this.applying.failure.clear();
    // Errors of Material fields show once a control is touched, so this reveals those in fields
    // the person never visited.
    form.markAllAsTouched();
    // In Angular, valid is false also while an asynchronous validator is pending, so such a submit
    // sends nothing.
    if (form.valid) this.applying.run(applicationOf(form), user);
  }

  /** Someone whose record can't be loaded counts as signed out. */
  private async start(token: string): Promise<Start> {
    // The user is read after the wait, not before it, so that the check has settled by then.
    const user = (await this.currentUser.isLoggedIn()) ? this.currentUser.user() : null;
    const applicant = this.history.applicantTo(token, user);
    return { user, form: applicationForm(applicant), hasApplied: applicant.hasApplied };
  }

  /**
   * The user is the one from the Start record, not read afresh, so the request fits the form that
   * was shown: someone shown the agreement box applies anonymously.
   */
  private send(application: TeamApplication, user: User | null): Observable<void> {
    const token = this.teamToken();
    const request = user
      ? this.repository.apply(token, application)
      : this.repository.applyAnonymously(token, application);
    // These steps run when the request emits. A refused application is therefore not tracked,
    // announced or remembered, and the person can submit again.
    return request.pipe(
      tap(() => {
        this.analytics.setForTeamApplication(application.email, application.name, !user);
        this.events.announce('qz.team.application.complete', application);
        this.history.remember(token, application, user);
      }),
    );
  }
}
