/*
 * Draws a card for each of the user's memberships and joins to it the attendance that the parent's
 * `Read` holds for that member. The cards come from the team and not from the answers, so names
 * and kinds show before any answer has arrived. Below the header stands the toggle with its
 * details if there is an attendance, else a way to try again after a failure, else an empty bar
 * for a player whose answer is still awaited.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { AttendancePosition } from '../../attendance/answering/attendance-position';
import { AttendanceToggle } from '../../attendance/answering/attendance-toggle';
import { HeldAttendance } from '../../attendance/held-attendance';
import { LoadFailed } from '../../core/loading/load-failed';
import { Read } from '../../core/loading/read';
import { Avatar } from '../../core/pictures/avatar';
import { AttendanceRefreshmentsAndGearAssignments } from '../../duties/assignments/attendance-refreshments-and-gear-assignments';
import { isPlayer } from '../../team/members/membership-statuses';
import { TeamStore } from '../../team/team-store';

/**
 * Keyed by a membership's status. Any other status gives undefined, and the line below the name
 * stays empty.
 */
const kinds: Record<number, string | undefined> = { 1: 'Full-time', 2: 'Spare', 4: 'Coach' };

/** A card for each of the person's own places on the team, with the buttons for its answer. */
@Component({
  selector: 'qz-event-current-attendances',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AttendancePosition, AttendanceRefreshmentsAndGearAssignments, AttendanceToggle, Avatar, LoadFailed],
  host: { class: 'stack' },
  template: `
    @for (card of cards(); track card.member.id) {
      <section class="card stack" [attr.aria-label]="card.name">
        <header>
          <qz-avatar [path]="card.member.avatar_file_path" [name]="card.member.player_name" />
          <div>
            <h2>{{ card.name }}</h2>
            <div class="hint">{{ card.kind }}</div>
          </div>
        </header>
        @if (card.attendance; as attendance) {
          <qz-attendance-toggle [attendance]="attendance" />
          <qz-attendance-position [attendance]="attendance" showLabel />
          <qz-attendance-refreshments-and-gear-assignments [attendance]="attendance" />
        } @else if (currentUserAttendances().failure()) {
          <qz-load-failed what="Your answer" (again)="currentUserAttendances().reload()" />
        } @else if (isPlayer(card.member) && !currentUserAttendances().isKnown()) {
          <div class="awaited"></div>
        }
      </section>
    }
  `,
  styles: `
    section {
      flex: 1;
    }

    header {
      --avatar-size: 56px;
      display: flex;
      align-items: center;
      gap: 16px;
      overflow-wrap: anywhere;
    }

    /* Keeps the buttons' place, so that the page doesn't jump when they come. */
    .awaited {
      max-width: 360px;
      height: 48px;
      border-radius: 24px;
      background: var(--mat-sys-surface-container-low);
    }
  `,
})
export class EventCurrentAttendances {
  /**
   * Belongs to the parent, so trying again on one card reloads the answers for all of them.
   */
  readonly currentUserAttendances = input.required<Read<HeldAttendance[]>>();

  private readonly team = inject(TeamStore);

  /**
   * A template reaches only members of its class, so the imported function is made one.
   */
  protected readonly isPlayer = isPlayer;
  /**
   * Runs again when the memberships or the answers change; as the cards are tracked by the
   * member's id, they stay in the page when answers come in. `memberId` is compared strictly with
   * a number, hence `Number`: an id of "100" would otherwise never match 100. Without a match
   * `attendance` is undefined, which leads the template to its other branches. An empty name
   * becomes "N/A" as well, because of `||`.
   */
  protected readonly cards = computed(() =>
    this.team.memberships().map((member) => ({
      member,
      name: member.player_name || 'N/A',
      kind: kinds[member.status],
      attendance: this.currentUserAttendances()
        .value()
        .find(({ memberId }) => memberId === Number(member.id)),
    })),
  );
}
