/*
 * Turns each question about a team into one request and shapes the reply for the screens. The
 * methods build an address from the team's token, hand it to the inherited `server` and choose how
 * the reply is read: as a record, a list, or something that may be empty. Nothing is kept here
 * between calls; TeamStore holds what the screens of a team share. Reading the person's teams also
 * passes them to the analytics, and the next and previous event share one way of telling that
 * there is none.
 */
import { Injectable, inject } from '@angular/core';
import { Observable, catchError, map, tap } from 'rxjs';
import { feedAddress } from '../core/links/feed-address';
import { noneYet } from '../core/requests/none-yet';
import { Repository } from '../core/requests/repository';
import { TeamAnalyticsService } from './analytics/team-analytics-service';
import { TeamEvent } from './events/event';
import { Membership } from './members/membership';
import { EventDefaults, PlayerGroup, Subscription, Team, TeamFeature, TeamListItem, TeamProfile } from './team';

@Injectable({ providedIn: 'root' })
export class TeamRepository extends Repository {
  private readonly analytics = inject(TeamAnalyticsService);

  /**
   * Every successful read passes the list to the analytics before the subscriber gets it; the list
   * itself stays as it came.
   */
  getTeamsForUser(): Observable<TeamListItem[]> {
    return this.server
      .get(this.api`/api/v1/identity/self/teams`)
      .list<TeamListItem>()
      .pipe(tap((teams) => this.describeUser(teams)));
  }

  get(token: string): Observable<Team> {
    return this.server.get(this.api`/api/v1/teams/${token}`).record();
  }

  /** Creates the team when it has no token yet. */
  save(team: Partial<Team>): Observable<Team> {
    const { token } = team;
    // An empty token counts as none, so such a team is created as well. The reply to a creation
    // brings the token, which the caller must keep: saving the old record again would create a
    // second team.
    const reply = token
      ? this.server.save(this.api`/api/v1/teams/${token}`, team)
      : this.server.post(this.api`/api/v1/teams/`, team);
    return reply.record();
  }

  delete(token: string): Observable<void> {
    return this.server.delete(this.api`/api/v1/teams/${token}`);
  }

  /**
   * A refusal is passed on as a failure. Callers for whom a missing profile is an empty one add
   * `noneYet` themselves, as TeamStore does.
   */
  profile(token: string): Observable<TeamProfile> {
    return this.server.get(this.api`/api/v1/teams/${token}/discovery/profile`).recordOrEmpty();
  }

  saveProfile(token: string, profile: TeamProfile): Observable<TeamProfile> {
    return this.server.save(this.api`/api/v1/teams/${token}/discovery/profile`, profile).record();
  }

  /** Leaves out entries whose division no longer exists. */
  getSubscriptionsForTeam(token: string): Observable<Subscription[]> {
    // The type promises a division for each entry, and the filter makes that hold for callers.
    return this.server
      .get(this.api`/api/v1/teams/${token}/subscriptions`)
      .list<Subscription>()
      .pipe(map((entries) => entries.filter(({ trainora_division }) => trainora_division)));
  }

  /**
   * The list travels inside an object, under the key `subscriptions`, and nothing of the reply is
   * handed on.
   */
  updateSubscriptionsForTeam(token: string, subscriptions: Subscription[]): Observable<void> {
    return this.server.save(this.api`/api/v1/teams/${token}/subscriptions`, { subscriptions }).done();
  }

  uploadBanner(picture: Blob, token: string): Observable<{ banner: string }> {
    const form = new FormData();
    // The third argument gives the part its file name. It is the same for every picture, whatever
    // the type of the blob.
    form.append('banner', picture, 'banner.png');
    return this.server.post(this.api`/api/v1/teams/${token}/banner`, form).record();
  }

  removeBanner(token: string): Observable<void> {
    return this.server.delete(this.api`/api/v1/teams/${token}/banner`);
  }

  /** The features that the team has, switched on or off. */
  features(token: string): Observable<TeamFeature[]> {
    return this.server.get(this.api`/api/v1/teams/${token}/features`).list();
  }

  /** The features that the team may switch. */
  availableFeatures(token: string): Observable<TeamFeature[]> {
    return this.server.get(this.api`/api/v1/teams/${token}/features/available`).list();
  }

  /** Those that belong to the settings of its events. */
  eventDefaultFeatures(token: string): Observable<TeamFeature[]> {
    return this.server.get(this.api`/api/v1/teams/${token}/features/event_defaults`).list();
  }

  /**
   * The name picks the address and the whole feature is the body. Nothing is announced here: an
   * open TeamStore follows a switch through `qz.feature.toggled`, which the caller's side has to
   * send.
   */
  saveFeature(token: string, feature: TeamFeature): Observable<TeamFeature> {
    return this.server.save(this.api`/api/v1/teams/${token}/features/${feature.name}`, feature).record();
  }

  eventDefaults(token: string): Observable<EventDefaults> {
    return this.server.get(this.api`/api/v1/teams/${token}/event_defaults`).record();
  }

  /**
   * The result is partial because the reply may bring no record, so callers can't count on any
   * field being there.
   */
  saveEventDefaults(token: string, defaults: EventDefaults): Observable<Partial<EventDefaults>> {
    return this.server.save(this.api`/api/v1/teams/${token}/event_defaults`, defaults).recordIfAny();
  }

  playerGroups(token: string): Observable<PlayerGroup[]> {
    return this.server.get(this.api`/api/v1/teams/${token}/player_groups`).list();
  }

  ownMemberships(token: string): Observable<Membership[]> {
    return this.server.get(this.api`/api/v1/teams/${token}/memberships/self`).list();
  }

  getNextEvent(token: string): Observable<TeamEvent | null> {
    return this.eventOrNone(this.api`/api/v1/teams/${token}/nextEvent`);
  }

  getPreviousEvent(token: string): Observable<TeamEvent | null> {
    return this.eventOrNone(this.api`/api/v1/teams/${token}/previousEvent`);
  }

  /** The address from which calendar programs fetch the team's schedule. */
  calendarAddress(token: string): string {
    // This path has no /api/v1 in front, unlike the requests above. For "herons" the result ends
    // in /teams/herons/ical and begins with webcal:, which opens a calendar program.
    return feedAddress(this.api`/teams/${token}/ical`);
  }

  /** A failure here must not keep the teams from showing. */
  private describeUser(teams: TeamListItem[]): void {
    // This runs inside the `tap` of the list, where a thrown error would reach the subscriber in
    // place of the teams.
    try {
      this.analytics.setTeamPropertiesForUser(teams);
    } catch (failure) {
      console.warn('Analytics could not be told of the teams', failure);
    }
  }

  /**
   * Gives null where there is no event. `noneYet` comes before `map`, so that a refusal meaning
   * "none" ends as null too, while a failure such as a 500 passes through. A record counts as an
   * event if it has an id or a title: { title: 'Game' } is kept, { status: 404 } becomes null.
   */
  private eventOrNone(address: string): Observable<TeamEvent | null> {
    return this.server
      .get(address)
      .recordOrEmpty<TeamEvent>()
      .pipe(
        catchError(noneYet),
        map((event) => (event.id || event.title ? (event as TeamEvent) : null)),
      );
  }
}
