import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { injectApi } from '../core/requests/api';
import { RecordList, injectRecordLists } from '../core/requests/record-list';
import {
  EmergencyContact,
  Membership,
  MembershipNote,
  MembershipNotesRow,
  MembershipTelephone,
  MembershipUser,
} from './membership';

/** A membership that a manager adds, for the account of an e-mail address. */
export type NewMembership = Partial<Omit<Membership, 'id'>> & { user: { email: string } };

/** One past answer of a member. */
export interface MembershipAttendanceHistoryRow {
  event: { title: string; date: string };
  position_name?: string;
  is_attending?: boolean | null;
}

export interface AttendanceCountsRow {
  player_name: string;
  avatar_file_path?: string | null;
  in_count: number;
  out_count: number;
}

/** A manager's answer to someone's application. */
export interface ApplicationResponse {
  id: number;
  user_id: number;
  name: string;
  jersey: string;
  team_token: string;
  primaryPosition: string | null;
  secondaryPosition: string | null;
  status: number;
  response: 'add' | 'reject';
}

/** Each figure under its label. */
export type MembershipTotals = Record<string, number | string>;

/** Everything that the service keeps of a team's members. */
@Injectable({ providedIn: 'root' })
export class MembershipRepository {
  private readonly http = inject(HttpClient);
  private readonly api = injectApi();
  private readonly lists = injectRecordLists();

  /** Those who aren't inactive, without the signed-in person's own memberships. */
  active(token: string): Observable<Membership[]> {
    return this.http.get<Membership[]>(this.api`/api/v1/teams/${token}/memberships`);
  }

  inactive(token: string): Observable<Membership[]> {
    return this.http.get<Membership[]>(this.api`/api/v1/teams/${token}/memberships/inactive`);
  }

  get(token: string, id: number): Observable<Membership> {
    return this.http.get<Membership>(this.api`/api/v1/teams/${token}/memberships/${id}`);
  }

  add(token: string, membership: NewMembership): Observable<Membership> {
    return this.http.post<Membership>(this.api`/api/v1/teams/${token}/memberships`, membership);
  }

  save(token: string, membership: Membership): Observable<Membership> {
    return this.http.post<Membership>(this.api`/api/v1/teams/${token}/memberships/${membership.id}`, membership);
  }

  delete(token: string, id: number): Observable<unknown> {
    return this.http.delete(this.api`/api/v1/teams/${token}/memberships/${id}`);
  }

  allNotes(token: string): Observable<MembershipNotesRow[]> {
    return this.http.get<MembershipNotesRow[]>(this.api`/api/v1/teams/${token}/memberships/notes`);
  }

  notes(token: string, id: number): RecordList<MembershipNote> {
    return this.lists(this.api`/api/v1/team/${token}/memberships/${id}/notes`);
  }

  telephones(token: string, id: number): RecordList<MembershipTelephone> {
    return this.lists(this.api`/api/v1/team/${token}/memberships/${id}/telephones`);
  }

  emergencyContacts(token: string, id: number): RecordList<EmergencyContact> {
    return this.lists(this.api`/api/v1/team/${token}/memberships/${id}/emergency-contacts`);
  }

  /** The accounts that share the membership; a new one is saved with its e-mail address alone. */
  users(token: string, id: number): RecordList<MembershipUser> {
    return this.lists(this.api`/api/v1/team/${token}/memberships/${id}/users`);
  }

  /** Asks for verification e-mails again: for one account, or for all that aren't verified. */
  verifyEmail(token: string, id: number, user?: number): Observable<unknown> {
    const all = this.api`/api/v1/team/${token}/memberships/${id}/verify_email`;
    return this.http.get(user === undefined ? all : `${all}/${user}`);
  }

  attendances(token: string, id: number): Observable<MembershipAttendanceHistoryRow[]> {
    return this.http.get<MembershipAttendanceHistoryRow[]>(
      this.api`/api/v1/team/${token}/memberships/${id}/attendances`,
    );
  }

  /** Gives the membership's new version. */
  uploadAvatar(token: string, id: number, picture: Blob): Observable<{ version: number }> {
    const form = new FormData();
    form.append('membership', String(id));
    form.append('avatar', picture, 'avatar.png');
    return this.http.post<{ version: number }>(this.api`/api/v1/team/${token}/memberships/${id}/avatar`, form);
  }

  /** Gives the membership's new version. */
  removeAvatar(token: string, id: number): Observable<{ version: number }> {
    return this.http.delete<{ version: number }>(this.api`/api/v1/team/${token}/memberships/${id}/avatar`);
  }

  /** Gives a `status` once the answer was taken, and the whole new membership when the person was added. */
  answerApplication(response: ApplicationResponse): Observable<Partial<Membership>> {
    return this.http.put<Partial<Membership>>(this.api`/api/v1/teams/${response.team_token}/applications`, response);
  }

  attendanceCounts(token: string, season?: number): Observable<AttendanceCountsRow[]> {
    return this.http.get<AttendanceCountsRow[]>(
      inSeason(this.api`/api/v1/teams/${token}/memberships/attendanceCounts`, season),
    );
  }

  statTotals(token: string, id: number, season?: number): Observable<MembershipTotals> {
    return this.http.get<MembershipTotals>(
      inSeason(this.api`/api/v1/teams/${token}/memberships/${id}/statTotals`, season),
    );
  }

  starTotals(token: string, id: number, season?: number): Observable<MembershipTotals> {
    return this.http.get<MembershipTotals>(
      inSeason(this.api`/api/v1/teams/${token}/memberships/${id}/starTotals`, season),
    );
  }
}

/** Totals are kept for all time and for each of the team's seasons. */
function inSeason(address: string, season: number | undefined): string {
  return season === undefined ? address : `${address}/seasons/${season}`;
}
