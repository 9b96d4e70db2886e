/*
 * Keeps today's entries and runs the tasks that add to them. An entry counts if the loaded list
 * has it for today or if it was made on this page. Each task ends in enterContest, which checks
 * the terms, sends the entry, notes it locally and then records it for analytics. The three tasks
 * share one failure signal.
 */
import { Injectable, computed, inject, linkedSignal, signal } from '@angular/core';
import { EMPTY, Observable, catchError, defer, filter, switchMap, tap, throwError } from 'rxjs';
import { Analytics } from '../../core/analytics/analytics';
import { userEnteredContest, userEnteredContestSocial } from '../../core/analytics/analytics-events';
import { refusal } from '../../core/failures/failure';
import { WindowOpener } from '../../core/links/window-opener';
import { readList } from '../../core/loading/read';
import { injectSettings } from '../../core/settings/settings';
import { Task, formTask } from '../../core/tasks/task';
import { toldFailure } from '../../core/telling/told-failure';
import { FacebookService } from '../../identity/social/facebook-service';
import { ContestDataService } from './contest-data-service';
import { ContestPlatform, ContestPlatforms, hasEnteredContestToday } from './contest-entry';
import { contestLinks } from './contest-links';

const { WEB, TWITTER, FACEBOOK } = ContestPlatforms;

/** Today's entries and the ways to make them, shared by the contest's row and its dialog. */
@Injectable()
export class ContestStore {
  private readonly service = inject(ContestDataService);
  private readonly network = inject(FacebookService);
  private readonly opener = inject(WindowOpener);
  private readonly analytics = inject(Analytics);
  private readonly links = contestLinks(injectSettings());

  private readonly latest = readList(() => this.service.latest());
  /**
   * The arrow function matters: given directly to filter, hasEnteredContestToday would receive the
   * index as its `now`.
   */
  private readonly foundToday = computed(() => this.latest.value().filter((entry) => hasEnteredContestToday(entry)));
  /** Entries that were made on this page. The list may come later or never. */
  private readonly enteredHere = signal<ContestPlatform[]>([]);

  readonly hasEnteredContestForWebToday = computed(() => this.hasEntered(WEB));
  readonly hasEnteredContestForTwitterToday = computed(() => this.hasEntered(TWITTER));
  readonly hasEnteredContestForFacebookToday = computed(() => this.hasEntered(FACEBOOK));
  /**
   * Follows the web entry until the user ticks or unticks it. Once the web entry is known it turns
   * true, which lets the later shares pass the check in enterContest without another tick.
   */
  readonly hasAcceptedTerms = linkedSignal(this.hasEnteredContestForWebToday);
  /** The dialog shows it. */
  readonly failure = toldFailure();

  readonly webEntry = this.entryTask(() => this.enterContest(WEB));
  /**
   * The entry waits for a successful share. Errors of the share are swallowed before switchMap,
   * while those of the entry still reach the task.
   */
  readonly facebookShare = this.entryTask(() =>
    this.sharedOnFacebook().pipe(switchMap(() => this.enterContest(FACEBOOK))),
  );
  /** The entry is made at once, as nobody can tell whether the tweet was sent. */
  readonly twitterShare = this.entryTask(() => {
    this.opener.open(this.links.contestTwitterUrl);
    return this.enterContest(TWITTER);
  });

  /** Loads the network's script early: browsers let its window open only directly after a press. */
  prepareSharing(): void {
    this.network.prepare();
  }

  showTermsAndConditions(): void {
    this.opener.open(this.links.contestRulesUrl);
  }

  dialogOpened(): void {
    this.failure.clear();
  }

  /**
   * Drops a tick that led to no entry; after an entry the value stays true, as the shares need it.
   */
  dialogClosed(): void {
    this.hasAcceptedTerms.set(this.hasEnteredContestForWebToday());
  }

  /**
   * Either source is enough, so an entry shows at once even when the list was loaded before it.
   */
  private hasEntered(platform: ContestPlatform): boolean {
    return this.enteredHere().includes(platform) || this.foundToday().some((entry) => entry.platform === platform);
  }

  private entryTask(work: () => Observable<unknown>): Task<[]> {
    return formTask('Your contest entry', 'sent', work, {}, this.failure);
  }

  /** Completes without a value if nothing was shared. */
  private sharedOnFacebook(): Observable<unknown> {
    const { contestName, contestPictureUrl, contestLinkUrl, contestDescription } = this.links;
    // The defer starts the share only on subscription and turns a synchronous throw into an error
    // that catchError can handle.
    return defer(() => this.network.share(contestName, contestPictureUrl, contestLinkUrl, contestDescription)).pipe(
      filter(Boolean),
      catchError(() => EMPTY),
    );
  }

  private enterContest(platform: ContestPlatform): Observable<unknown> {
    // Refuses before any request, since the service reports the terms as accepted in every entry.
    if (!this.hasAcceptedTerms())
      return throwError(() => refusal('You need to accept the terms and conditions to enter.'));
    return this.service.enter(platform).pipe(
      tap(() => {
        // Builds a new array, because a signal compares by identity and would not notify after a
        // push. It runs only when the service has answered, so a failed entry can be tried again.
        this.enteredHere.update((platforms) => [...platforms, platform]);
        this.recordContestEntryAnalytics(platform);
      }),
    );
  }

  private recordContestEntryAnalytics(platform: ContestPlatform): void {
    // Both networks share one property and one event; the recorded platform tells them apart.
    const [property, event] =
      platform === WEB
        ? ['30k sponsorship contest last time entered', userEnteredContest]
        : ['30k sponsorship contest last time entered via social', userEnteredContestSocial];
    this.analytics.incrementUserProperty('Number of times contest entered', 1);
    this.analytics.setUserProperties({ [property]: new Date() });
    this.analytics.record(event, { platform });
  }
}
