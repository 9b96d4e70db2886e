/*
 * Picks the held answers that are "in" and shows each member's picture and shortened name, or a
 * hint if there are none. Names come from the answers and pictures from the memberships; the
 * template joins them by member id. `status` and `record` are read as signals inside the
 * computation, so the list follows a changed answer without a new input.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { Avatar } from '../../core/pictures/avatar';
import { shortened } from '../../core/text/shortened';
import { Membership } from '../../team/members/membership';
import { HeldAttendance } from '../held-attendance';

/** The faces of those who are in. */
@Component({
  selector: 'qz-event-attendance-preview',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Avatar],
  template: `
    @if (coming().length > 0) {
      <ul>
        @for (member of coming(); track member.id) {
          <li [title]="member.name">
            <qz-avatar aria-hidden="true" [path]="pictures().get(member.id)" [name]="member.name" />
            <span>{{ member.shortName }}</span>
          </li>
        }
      </ul>
    } @else {
      <span class="hint">No players are currently attending this event.</span>
    }
  `,
  styles: `
    ul {
      --avatar-size: 48px;
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(76px, 1fr));
      gap: 12px;
      margin: 0;
      padding: 0;
    }

    li {
      display: grid;
      place-items: start center;
      align-content: start;
      gap: 4px;
      font: var(--mat-sys-body-small);
      text-align: center;
      overflow-wrap: anywhere;
    }
  `,
})
export class EventAttendancePreview {
  readonly attendances = input.required<readonly HeldAttendance[]>();
  readonly activeTeamMemberships = input.required<readonly Membership[]>();
  readonly currentUserMemberships = input.required<readonly Membership[]>();

  protected readonly coming = computed(() =>
    this.attendances()
      .filter(({ status }) => status() === 'in')
      .map(({ memberId, record }) => {
        // A member without a name is still listed, with empty text.
        const name = record().member_name ?? '';
        return { id: memberId, name, shortName: shortened(name, 12, '') };
      }),
  );
  /**
   * A `Map` compares keys strictly, so an id of '5' wouldn't be found for member 5; hence the
   * `Number`.
   */
  protected readonly pictures = computed(() => {
    // For an id in both lists the later entry wins, so the picture from the active memberships is
    // used. A member in neither has no path.
    const members = [...this.currentUserMemberships(), ...this.activeTeamMemberships()];
    return new Map(members.map(({ id, avatar_file_path }) => [Number(id), avatar_file_path]));
  });
}
