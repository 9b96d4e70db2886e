/*
 * Offers the calendar feed of one team, or of all the person's teams, to be copied or handed to a
 * calendar application. The choice in `chosen` drives the rest: `team` finds the record, `address`
 * derives the link from it, and the field, the button's label and `subscribe` follow. A team's
 * link is made from its token, while the link for all teams comes from a read that the opener
 * hands in and that may still be loading or have failed.
 */
import { CdkCopyToClipboard } from '@angular/cdk/clipboard';
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { MatButtonModule } from '@angular/material/button';
import { MatDialogModule } from '@angular/material/dialog';
import { MatSelectModule } from '@angular/material/select';
import contentPaste from 'icons/content_paste.svg';
import { Analytics } from '../../core/analytics/analytics';
import * as AnalyticsEvents from '../../core/analytics/analytics-events';
import { Dialog } from '../../core/dialogs/dialog';
import { DialogBar } from '../../core/dialogs/dialog-bar';
import { FormFields } from '../../core/fields/form-fields';
import { Icon } from '../../core/icons/icon';
import { ICalLauncher } from '../../core/links/ical-launcher';
import { Loading } from '../../core/loading/loading';
import { Read } from '../../core/loading/read';
import { TeamListItem } from '../team';
import { TeamRepository } from '../team-repository';

/**
 * What the opener hands in. `userICSUrl` is the read and not its value, so an open dialog notices
 * when the address arrives or the request fails.
 */
interface Feeds {
  teams: readonly TeamListItem[];
  defaultTeam: TeamListItem | null | undefined;
  /** The address of the feed with all the person's teams. */
  userICSUrl: Read<string | undefined>;
}

/**
 * ‘All Teams’ has the value null, which Material's select would treat as no choice without
 * `canSelectNullableOptions`. The link is shown once the read isn't loading and there is an
 * address, so a single team's link still appears after that read has failed. With fewer than two
 * teams there is no select, and the choice stays as it was on opening.
 */
@Component({
  selector: 'qz-subscribe-team-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CdkCopyToClipboard,
    DialogBar,
    FormFields,
    Icon,
    Loading,
    MatButtonModule,
    MatDialogModule,
    MatSelectModule,
  ],
  template: `
    <qz-dialog-bar>Subscribe to Calendar</qz-dialog-bar>
    <mat-dialog-content>
      @if (data.teams.length > 1) {
        <p>Select a team or subscribe all teams</p>
        <mat-form-field>
          <mat-label>Team</mat-label>
          <mat-select aria-label="Select Team" canSelectNullableOptions [(value)]="chosen">
            <mat-option [value]="null">All Teams</mat-option>
            @for (one of data.teams; track one.id) {
              <mat-option [value]="one.id">{{ one.name }}</mat-option>
            }
          </mat-select>
        </mat-form-field>
      }
      <p>Copy the link below into your calendar:</p>
      @if (!data.userICSUrl.isLoading() && address(); as address) {
        <mat-form-field>
          <input matInput readonly aria-label="Subscribe Url" [value]="address" #field (click)="field.select()" />
          <button
            matIconButton
            matIconSuffix
            type="button"
            aria-label="Copy"
            [cdkCopyToClipboard]="address"
            (click)="$event.stopPropagation()"
          >
            <mat-icon [svg]="icons.contentPaste" />
          </button>
        </mat-form-field>
      } @else {
        <qz-loading [of]="data.userICSUrl" what="The link" />
      }
      <p>Or let Vantreo Zave try and sync for you:</p>
      <button class="subscribe" matButton="filled" type="button" (click)="subscribe()">
        Subscribe to {{ team() ? team()?.name : 'All Teams' }}
      </button>
    </mat-dialog-content>
  `,
  styles: `
    p {
      margin: 24px 0 12px;

      &:first-child {
        margin-top: 0;
      }
    }

    mat-form-field {
      width: 100%;
    }

    input {
      text-overflow: ellipsis;
    }

    .subscribe {
      height: auto;
      min-height: 40px;
      padding-block: 8px;
      overflow-wrap: anywhere;
    }
  `,
})
export class SubscribeTeamModal extends Dialog<Feeds> {
  private readonly analytics = inject(Analytics);
  private readonly launcher = inject(ICalLauncher);
  private readonly repository = inject(TeamRepository);

  protected readonly icons = { contentPaste };
  /**
   * Null means all teams, and is also the start when the default team is null or undefined.
   */
  protected readonly chosen = signal(this.data.defaultTeam?.id ?? null);
  /**
   * Null matches no id, so `find` gives undefined for all teams. An id that isn't among the
   * handed-in teams ends the same way.
   */
  protected readonly team = computed(() => this.data.teams.find(({ id }) => id === this.chosen()));
  protected readonly address = computed(() => {
    const team = this.team();
    // For all teams this is undefined until the read has an address, and the template then shows
    // the loading message instead of the field.
    return team ? this.repository.calendarAddress(team.token) : this.data.userICSUrl.value();
  });

  protected subscribe(): void {
    // Both are taken once at the start, so that the launched link and the recorded event are about
    // the same choice.
    const [team, address] = [this.team(), this.address()];
    // A failure doesn't matter: the link can be copied.
    if (address) this.launcher.launch(address).catch(() => undefined);
    // The click is recorded even if there was no address to launch, and without waiting for the
    // launch to work.
    if (team) {
      const properties = { 'team id': team.id, 'team token': team.token, 'team name': team.name };
      this.analytics.record(AnalyticsEvents.userClickedToSubscribeToTeam, properties);
    } else {
      const properties = { 'number of teams': this.data.teams.length };
      this.analytics.record(AnalyticsEvents.userClickedToSubscribeToAllTeams, properties);
    }
  }
}
