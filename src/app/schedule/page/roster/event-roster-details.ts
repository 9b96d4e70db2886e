/*
 * Shows one player in a dialog, from two sources. The membership and attendance handed over by the
 * opener fill the head and the answer at once, while the users, positions, contacts and notes wait
 * for a request made with the member's id. The attendance is a signal, so the open dialog follows
 * it, whereas the membership stays as it was when the dialog opened. Contacts of the users and of
 * the member are turned into text by the same helpers.
 */
import { ChangeDetectionStrategy, Component, Signal, inject } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogActions, MatDialogContent } from '@angular/material/dialog';
import { AttendancePosition } from '../../../attendance/answering/attendance-position';
import { HeldAttendance } from '../../../attendance/held-attendance';
import { Dialog } from '../../../core/dialogs/dialog';
import { DialogBar } from '../../../core/dialogs/dialog-bar';
import { Loading } from '../../../core/loading/loading';
import { read } from '../../../core/loading/read';
import { Avatar } from '../../../core/pictures/avatar';
import { AttendanceRefreshmentsAndGearAssignments } from '../../../duties/assignments/attendance-refreshments-and-gear-assignments';
import { EmergencyContact } from '../../../identity/user';
import { Membership } from '../../../team/members/membership';
import { MembershipRepository } from '../../../team/members/membership-repository';
import { TeamStore } from '../../../team/team-store';
import { kindOf } from './kind-of';

/**
 * What the opener must pass as the dialog's data. While the attendance is undefined, the template
 * leaves out both the position and the assignments, and draws them as soon as the signal has a
 * value.
 */
interface Player {
  membership: Membership;
  /** It may arrive while the dialog is open. */
  attendance: Signal<HeldAttendance | undefined>;
}

/** What is on record about a player, for a manager who looks at an event's roster. */
@Component({
  selector: 'qz-event-roster-details',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AttendancePosition,
    AttendanceRefreshmentsAndGearAssignments,
    Avatar,
    DialogBar,
    Loading,
    MatButton,
    MatDialogActions,
    MatDialogContent,
  ],
  template: `
    <qz-dialog-bar>Player Information</qz-dialog-bar>
    <mat-dialog-content>
      <div class="stack">
        <header>
          <qz-avatar [path]="data.membership.avatar_file_path" [name]="data.membership.player_name" />
          <div>
            <h3>{{ data.membership.player_name || 'N/A' }}</h3>
            <div class="hint">{{ kind }}</div>
          </div>
        </header>
        @if (data.attendance(); as attendance) {
          <qz-attendance-position [attendance]="attendance" showLabel />
          <qz-attendance-refreshments-and-gear-assignments [attendance]="attendance" />
        }
        <qz-loading [of]="details" what="The details" />
        @if (details.value(); as member) {
          <section>
            <h3>Users</h3>
            <div class="users">
              @for (user of member.users; track user.id) {
                <div>
                  <strong>{{ user.name || 'N/A' }}</strong>
                  <div>{{ user.email }}</div>
                  <div>{{ user.telephone }}</div>
                  @for (contact of user.emergency_contacts; track $index) {
                    <div>{{ contactLine(contact) }}</div>
                  }
                </div>
              }
            </div>
          </section>
          <section>
            <h3>Details</h3>
            <dl>
              <dt>Primary Position</dt>
              <dd>{{ member.primary_position }}</dd>
              <dt>Secondary Position</dt>
              <dd>{{ member.secondary_position }}</dd>
              @if (member.telephones?.length) {
                <dt>Contact Information</dt>
                @for (telephone of member.telephones; track $index) {
                  <dd>{{ line(telephone.name, telephone.number) }}</dd>
                }
              }
              @if (member.emergency_contacts?.length) {
                <dt>Emergency Contact</dt>
                @for (contact of member.emergency_contacts; track $index) {
                  <dd>{{ contactLine(contact) }}</dd>
                }
              }
              @if (member.public_note?.text; as note) {
                <dt>Public Note</dt>
                <dd>{{ note }}</dd>
              }
              @if (member.private_note?.text; as note) {
                <dt>Manager Note</dt>
                <dd>{{ note }}</dd>
              }
            </dl>
          </section>
        }
      </div>
    </mat-dialog-content>
    <mat-dialog-actions>
      <span class="hint">* This page saves on change</span>
      <button matButton="filled" (click)="close()">Close</button>
    </mat-dialog-actions>
  `,
  styleUrl: './event-roster-details.scss',
})
export class EventRosterDetails extends Dialog<Player> {
  /**
   * Both stores are set before details is, whose stream function uses them; fields are initialised
   * from top to bottom, so keep this order.
   */
  private readonly team = inject(TeamStore);
  private readonly repository = inject(MembershipRepository);

  /**
   * A plain value is enough here because the membership in the dialog's data is not a signal.
   * EventRosterRow needs a computed for the same call, since its member is an input that can
   * change.
   */
  protected readonly kind = kindOf(this.data.membership);
  /**
   * Reads the member anew by id instead of relying on the record from the roster. The template
   * calls the result member and keeps it apart from data.membership, so the head is there before
   * this answer arrives and also if the request fails.
   */
  protected readonly details = read({ stream: () => this.repository.get(this.team.token, this.data.membership.id) });

  protected line(...parts: (string | undefined)[]): string {
    // Drops undefined and empty parts before joining, so no separator is left hanging: "Ann",
    // undefined and "Aunt" become "Ann - Aunt". If every part is missing, the result is an empty
    // string.
    return parts.filter(Boolean).join(' - ');
  }

  /**
   * Fixes the order of name, telephone and relationship for the contacts of each user as well as
   * for the member's own.
   */
  protected contactLine({ name, telephone, relationship }: EmergencyContact): string {
    return this.line(name, telephone, relationship);
  }
}
