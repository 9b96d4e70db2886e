/*
 * Opens the dialog with the calendar links, and shows no button to a person without teams. The
 * address of the person's own feed is read here and not in the dialog, so it outlives a closed
 * dialog. The dialog gets the read itself, can open at once and shows the address when it arrives.
 */
import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { injectOpenDialog } from '../../core/dialogs/dialog';
import { read } from '../../core/loading/read';
import { UserProfileService } from '../../identity/user-profile-service';
import { TeamListItem } from '../team';
import { SubscribeTeamModal } from './subscribe-team-modal';

/** A button for the calendar feeds of the person's teams. */
@Component({
  selector: 'qz-ics-subscribe',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MatButton],
  template: `
    @if (teams().length > 0) {
      <button matButton="tonal" type="button" (click)="openSubscribeModal()">Subscribe</button>
    }
  `,
})
export class IcsSubscribe {
  readonly teams = input.required<readonly TeamListItem[]>();
  /** The team that is chosen when the dialog opens; all teams if none is given. */
  readonly defaultTeam = input<TeamListItem | null>();

  private readonly openDialog = injectOpenDialog();
  private readonly profile = inject(UserProfileService);

  private readonly wasOpened = signal(false);
  /**
   * Undefined `params` hold the request back until the first opening. After that they stay true,
   * so opening again uses the address already read.
   */
  private readonly userICSUrl = read({
    params: () => this.wasOpened() || undefined,
    stream: () => this.profile.calendarAddress(),
  });

  protected openSubscribeModal(): void {
    this.wasOpened.set(true);
    // Since `params` don't change any more, a failed read wouldn't be repeated by itself; opening
    // the dialog again is the next try.
    if (this.userICSUrl.failure()) this.userICSUrl.reload();
    this.openDialog(SubscribeTeamModal, {
      data: { teams: this.teams(), defaultTeam: this.defaultTeam(), userICSUrl: this.userICSUrl },
      closedBy: ['escape', 'outside', 'leaving'],
      size: 'full-screen-when-narrow',
      width: '520px',
    });
  }
}
