/*
 * Switches between two faces by one signal: the title with the invitation controls, or a search
 * field. It filters nothing itself, but passes the typed text to its parent on each input. Beside
 * the title stands a badge once the invites are sent in `Invitations`, or else a button for an
 * activated manager while the event isn't past.
 */
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  Injector,
  afterNextRender,
  inject,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { MatButton } from '@angular/material/button';
import check from 'icons/check.svg';
import close from 'icons/close.svg';
import group from 'icons/group.svg';
import search from 'icons/search.svg';
import { FocusWhen } from '../../../core/fields/focus-when';
import { Icon } from '../../../core/icons/icon';
import { CurrentUser } from '../../../identity/current-user';
import { TeamStore } from '../../../team/team-store';
import { EventStore } from '../event-store';
import { Invitations } from './invitations';

/** Above an event's roster: its title with the invitations, or the search in their place. */
@Component({
  selector: 'qz-roster-bar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FocusWhen, Icon, MatButton],
  template: `
    @if (isSearching()) {
      <mat-icon [svg]="icons.search" />
      <input
        class="plain-field"
        role="searchbox"
        placeholder="Search"
        aria-label="Search"
        autocomplete="off"
        #field
        [qzFocusWhen]="true"
        (focus)="aboutToSearch.emit()"
        (input)="searched.emit(field.value)"
        (keydown.escape)="closeSearch()"
      />
      <button type="button" class="plain-icon" aria-label="close" (click)="closeSearch()">
        <mat-icon [svg]="icons.close" />
      </button>
    } @else {
      <h2 class="with-icon"><mat-icon [svg]="icons.group" />Roster</h2>
      <button type="button" class="plain-icon" aria-label="Search the roster" #opener (click)="isSearching.set(true)">
        <mat-icon [svg]="icons.search" />
      </button>
      @if (invitations.areSent()) {
        <span class="badge in" role="status"><mat-icon [svg]="icons.check" /> Invites Sent!</span>
      } @else if (team.isManager() && user().is_activated && !store.isPast()) {
        <button matButton="tonal" [disabled]="invitations.toAll.running()" (click)="invitations.toAll.run()">
          {{ store.event().is_attendance_sent ? 'Nudge Unanswered' : 'Send Invites' }}
        </button>
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 4px;
      min-height: 48px;
    }

    h2,
    input {
      flex: 1;
    }

    input {
      margin-left: 8px;
    }

    mat-icon {
      flex: none;
    }

    @media (max-width: 599px) {
      [matButton] {
        padding-inline: 16px;
      }
    }

    @media (max-width: 379px) {
      h2 mat-icon {
        display: none;
      }
    }

    .badge {
      display: flex;
      align-items: center;
      gap: 4px;
      padding: 8px 16px 8px 12px;
      border-radius: 20px;
      font: var(--mat-sys-label-large);
    }
  `,
})
export class RosterBar {
  /**
   * Goes out each time the field gets the focus, so a listener must cope with hearing it more than
   * once during one search.
   */
  readonly aboutToSearch = output();
  readonly searched = output<string>();

  protected readonly store = inject(EventStore);
  protected readonly team = inject(TeamStore);
  protected readonly invitations = inject(Invitations);
  protected readonly user = inject(CurrentUser).user;
  private readonly injector = inject(Injector);
  /**
   * Undefined while the search is open, because the button is drawn only beside the title.
   */
  private readonly opener = viewChild<ElementRef<HTMLElement>>('opener');

  protected readonly icons = { check, close, group, search };
  protected readonly isSearching = signal(false);

  /**
   * The close button and the Escape key both end here.
   */
  protected closeSearch(): void {
    this.isSearching.set(false);
    // The field disappears together with its text, so the parent has to be told. Without this, the
    // last text typed would remain the last thing it heard.
    this.searched.emit('');
    // The signal has changed but the template hasn't been drawn again, so the opener doesn't exist
    // yet. After the next render it does, and keyboard users go on from where they began instead
    // of losing the focus with the removed field. The injector is passed along because an event
    // handler runs outside an injection context.
    afterNextRender(() => this.opener()?.nativeElement.focus(), { injector: this.injector });
  }
}
