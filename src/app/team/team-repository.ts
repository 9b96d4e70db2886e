import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Observable, catchError, map, of, tap } from 'rxjs';
import { injectApi } from '../core/requests/api';
import { failureStatus } from '../core/requests/failure';
import { Membership } from '../roster/membership';
import { TeamEvent } from '../schedule/event';
import { EventDefaults, PlayerGroup, Subscription, Team, TeamFeature, TeamListItem, TeamProfile } from './team';
import { TeamAnalyticsService } from './details/team-analytics-service';

/** Null when the team has no such event, undefined when that isn't known. */
export type EventOrNone = TeamEvent | null | undefined;

@Injectable({ providedIn: 'root' })
export class TeamRepository {
  private readonly http = inject(HttpClient);
  private readonly api = injectApi();
  private readonly analytics = inject(TeamAnalyticsService);

  getTeamsForUser(): Observable<TeamListItem[]> {
    return this.http
      .get<TeamListItem[]>(this.api`/api/v1/identity/self/teams`)
      .pipe(tap((teams) => this.describeUser(teams)));
  }

  get(token: string): Observable<Team> {
    return this.http.get<Team>(this.api`/api/v1/teams/${token}`);
  }

  /** Creates the team when it has no token yet. */
  save(team: Partial<Team>): Observable<Team> {
    const address = team.token ? this.api`/api/v1/teams/${team.token}` : this.api`/api/v1/teams/`;
    return this.http.post<Team>(address, team);
  }

  delete(token: string): Observable<unknown> {
    return this.http.delete(this.api`/api/v1/teams/${token}`);
  }

  profile(token: string): Observable<TeamProfile> {
    return this.http.get<TeamProfile>(this.api`/api/v1/teams/${token}/discovery/profile`);
  }

  saveProfile(token: string, profile: TeamProfile): Observable<TeamProfile> {
    return this.http.post<TeamProfile>(this.api`/api/v1/teams/${token}/discovery/profile`, profile);
  }

  getSubscriptionsForTeam(token: string): Observable<Subscription[]> {
    return this.http.get<Subscription[]>(this.api`/api/v1/teams/${token}/subscriptions`);
  }

  updateSubscriptionsForTeam(token: string, subscriptions: Subscription[]): Observable<unknown> {
    return this.http.post(this.api`/api/v1/teams/${token}/subscriptions`, { subscriptions });
  }

  uploadBanner(picture: Blob, token: string): Observable<{ banner: string }> {
    const form = new FormData();
    form.append('banner', picture, 'banner.png');
    return this.http.post<{ banner: string }>(this.api`/api/v1/teams/${token}/banner`, form);
  }

  removeBanner(token: string): Observable<unknown> {
    return this.http.delete(this.api`/api/v1/teams/${token}/banner`);
  }

  /** The features that the team has, switched on or off. */
  features(token: string): Observable<TeamFeature[]> {
    return this.http.get<TeamFeature[]>(this.api`/api/v1/teams/${token}/features`);
  }

  /** The features that the team may switch. */
  availableFeatures(token: string): Observable<TeamFeature[]> {
    return this.http.get<TeamFeature[]>(this.api`/api/v1/teams/${token}/features/available`);
  }

  /** Those that belong to the settings of its events. */
  eventDefaultFeatures(token: string): Observable<TeamFeature[]> {
    return this.http.get<TeamFeature[]>(this.api`/api/v1/teams/${token}/features/event_defaults`);
  }

  saveFeature(token: string, feature: TeamFeature): Observable<TeamFeature> {
    return this.http.post<TeamFeature>(this.api`/api/v1/teams/${token}/features/${feature.name}`, feature);
  }

  eventDefaults(token: string): Observable<EventDefaults> {
    return this.http.get<EventDefaults>(this.api`/api/v1/teams/${token}/event_defaults`);
  }

  saveEventDefaults(token: string, defaults: EventDefaults): Observable<EventDefaults> {
    return this.http.post<EventDefaults>(this.api`/api/v1/teams/${token}/event_defaults`, defaults);
  }

  playerGroups(token: string): Observable<PlayerGroup[]> {
    return this.http.get<PlayerGroup[]>(this.api`/api/v1/teams/${token}/player_groups`);
  }

  ownMemberships(token: string): Observable<Membership[]> {
    return this.http.get<Membership[]>(this.api`/api/v1/teams/${token}/memberships/self`);
  }

  getNextEvent(token: string): Observable<EventOrNone> {
    return this.eventOrNone(this.api`/api/v1/teams/${token}/nextEvent`);
  }

  getPreviousEvent(token: string): Observable<EventOrNone> {
    return this.eventOrNone(this.api`/api/v1/teams/${token}/previousEvent`);
  }

  /** The address from which calendar programs fetch the team's schedule. */
  calendarAddress(token: string): string {
    return this.api`/teams/${token}/ical`.replace(/^https?:/, 'webcal:');
  }

  /** Whatever goes wrong here, the teams are there to be shown. */
  private describeUser(teams: TeamListItem[]): void {
    try {
      this.analytics.setTeamPropertiesForUser(teams);
    } catch (failure) {
      console.warn('Analytics could not be told of the teams', failure);
    }
  }

  /** Never fails, so that a team's home opens without the event too. */
  private eventOrNone(address: string): Observable<EventOrNone> {
    return this.http.get<TeamEvent | null>(address).pipe(
      map((event) => (event?.id ? event : null)),
      catchError((failure: unknown) => of(failureStatus(failure) === 404 ? null : undefined)),
    );
  }
}
