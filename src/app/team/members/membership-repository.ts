/*
 * Turns questions about a team's members into requests to the service and keeps nothing between
 * calls. A method builds its path with the inherited `api` tag and hands it to the inherited
 * `server`, and the end of the chain, such as `list()` or `record()`, settles the form of the
 * answer. Notes, telephones, emergency contacts and accounts come as a `RecordList` instead,
 * through which the caller then works on the records. Only `answerApplication` judges the content
 * of an answer itself.
 */
import { Injectable } from '@angular/core';
import { Observable, mergeMap, of, throwError } from 'rxjs';
import { Failure } from '../../core/failures/failure';
import { RecordList } from '../../core/requests/record-list';
import { Repository } from '../../core/requests/repository';
import { EmergencyContact } from '../../identity/user';
import { inSeason } from '../seasons/in-season';
import { EditedMembership } from './edited-membership';
import { Membership, MembershipNote, MembershipNotesRow, MembershipTelephone, MembershipUser } from './membership';

/** A membership that a manager adds, for the account of an e-mail address. */
export type NewMembership = Partial<Omit<Membership, 'id'>> & { user: { email: string } };

/** One past answer of a member. */
export interface MembershipAttendanceHistoryRow {
  /**
   * The event can be missing as a whole, or be there with a null title or date, so readers must
   * check both levels.
   */
  event?: { title: string | null; date: string | null } | null;
  position_name?: string;
  /**
   * Null or a missing value is neither yes nor no. A plain truth test would count it as a no.
   */
  is_attending?: boolean | null;
}

/**
 * A row has no id and its name may be null, so it can't be matched to a `Membership` with
 * certainty.
 */
export interface AttendanceCountsRow {
  player_name: string | null;
  avatar_file_path?: string | null;
  in_count: number;
  out_count: number;
}

/** A manager's answer to someone's application. */
export interface ApplicationResponse {
  id: number;
  user_id?: number;
  name: string;
  jersey?: string | null;
  /**
   * `answerApplication` takes this for the request's path, and it goes out in the body as well.
   */
  team_token: string;
  primaryPosition?: string | null;
  secondaryPosition?: string | null;
  status: number;
  response: 'add' | 'reject';
}

/** Each figure under its label. */
export type MembershipTotals = Record<string, number | string>;

/** Everything that the service keeps of a team's members. */
@Injectable({ providedIn: 'root' })
export class MembershipRepository extends Repository {
  /** The active members, without the signed-in person's own memberships. */
  active(token: string): Observable<Membership[]> {
    // `readActiveMembers` relies on this list's ids: it appends those of the person's own active
    // places that aren't in it.
    return this.server.get(this.api`/api/v1/teams/${token}/memberships`).list();
  }

  inactive(token: string): Observable<Membership[]> {
    return this.server.get(this.api`/api/v1/teams/${token}/memberships/inactive`).list();
  }

  get(token: string, id: number): Observable<Membership> {
    return this.server.get(this.api`/api/v1/teams/${token}/memberships/${id}`).record();
  }

  add(token: string, membership: NewMembership): Observable<Membership> {
    return this.server.post(this.api`/api/v1/teams/${token}/memberships`, membership).record();
  }

  /**
   * The id in the path comes from the record itself, which is why `EditedMembership` keeps `id`
   * from `Membership`. The answer is typed as a plain `Membership` again, without the card's extra
   * fields such as `newEmail`.
   */
  save(token: string, membership: Membership | EditedMembership): Observable<Membership> {
    return this.server.post(this.api`/api/v1/teams/${token}/memberships/${membership.id}`, membership).record();
  }

  delete(token: string, id: number): Observable<void> {
    return this.server.delete(this.api`/api/v1/teams/${token}/memberships/${id}`);
  }

  /**
   * Here both notes of a member are flattened into one row, whereas `notes` below deals in single
   * `MembershipNote` records.
   */
  allNotes(token: string): Observable<MembershipNotesRow[]> {
    return this.server.get(this.api`/api/v1/teams/${token}/memberships/notes`).list();
  }

  /**
   * This path begins with `team`, those above with `teams`. Keep each spelling when copying or
   * merging paths.
   */
  notes(token: string, id: number): RecordList<MembershipNote> {
    return new RecordList(this.server, this.api`/api/v1/team/${token}/memberships/${id}/notes`);
  }

  telephones(token: string, id: number): RecordList<MembershipTelephone> {
    return new RecordList(this.server, this.api`/api/v1/team/${token}/memberships/${id}/telephones`);
  }

  emergencyContacts(token: string, id: number): RecordList<EmergencyContact> {
    return new RecordList(this.server, this.api`/api/v1/team/${token}/memberships/${id}/emergency-contacts`);
  }

  /** The accounts that share the membership; a new one is saved with its e-mail address alone. */
  users(token: string, id: number): RecordList<MembershipUser> {
    return new RecordList(this.server, this.api`/api/v1/team/${token}/memberships/${id}/users`);
  }

  /** Asks for verification e-mails again: for one account, or for all that aren't verified. */
  verifyEmail(token: string, id: number, user?: number): Observable<void> {
    // With membership 7 and no user the path ends in `7/verify_email`; with user 3 it ends in
    // `7/verify_email/3`. The test is for `undefined`, so an id of 0 would still mean one account.
    const all = this.api`/api/v1/team/${token}/memberships/${id}/verify_email`;
    return this.server.trigger(user === undefined ? all : `${all}/${user}`).done();
  }

  attendances(token: string, id: number): Observable<MembershipAttendanceHistoryRow[]> {
    return this.server.get(this.api`/api/v1/team/${token}/memberships/${id}/attendances`).list();
  }

  /** Gives the membership's new version. */
  uploadAvatar(token: string, id: number, picture: Blob): Observable<{ version: number }> {
    // Form data holds only texts and files, hence `String(id)`. The file name is the same for
    // every picture, whatever its format.
    const form = new FormData();
    form.append('membership', String(id));
    form.append('avatar', picture, 'avatar.png');
    return this.server.post(this.api`/api/v1/team/${token}/memberships/${id}/avatar`, form).record();
  }

  /** Gives the membership's new version. */
  removeAvatar(token: string, id: number): Observable<{ version: number }> {
    // `delete` of the server gives no content, but the new version is needed here, so the request
    // is made in its general form and read as a record.
    return this.server.request('DELETE', this.api`/api/v1/team/${token}/memberships/${id}/avatar`).record();
  }

  /** Gives the whole new membership when the person was added. Without a `status`, the answer wasn't taken. */
  answerApplication(response: ApplicationResponse): Observable<Partial<Membership>> {
    // An answer that arrives without error can still mean a no, so it is checked before it is
    // passed on. `{ status: 1 }` goes through; `{}` becomes a `Failure`, and so does a status of
    // 0, since this is a truth test. Callers thus handle both kinds of failure in one error
    // handler.
    return this.server
      .request('PUT', this.api`/api/v1/teams/${response.team_token}/applications`, { body: response })
      .record<Partial<Membership>>()
      .pipe(mergeMap((answer) => (answer.status ? of(answer) : throwError(() => new Failure('unsent', 200)))));
  }

  attendanceCounts(token: string, season?: number): Observable<AttendanceCountsRow[]> {
    return this.server.get(inSeason(this.api`/api/v1/teams/${token}/memberships/attendanceCounts`, season)).list();
  }

  /**
   * A figure can be a number or a text, so convert it before calculating with it.
   */
  statTotals(token: string, id: number, season?: number): Observable<MembershipTotals> {
    return this.server
      .get(inSeason(this.api`/api/v1/teams/${token}/memberships/${id}/statTotals`, season))
      .recordOrEmpty();
  }

  starTotals(token: string, id: number, season?: number): Observable<MembershipTotals> {
    return this.server
      .get(inSeason(this.api`/api/v1/teams/${token}/memberships/${id}/starTotals`, season))
      .recordOrEmpty();
  }
}
