/*
 * Offers the actions that fit a member's status and the person's role, as icons or as words. The
 * list of actions is computed once for both forms, and the template merely draws it differently.
 * Showing details changes a signal on the member itself, while the other actions go to
 * MemberActions, which asks first. While the member's saver is busy, a notice appears below the
 * buttons, which stay enabled.
 */
import { ChangeDetectionStrategy, Component, Signal, computed, inject, input } from '@angular/core';
import { MatButtonModule } from '@angular/material/button';
import trash from 'icons/delete.svg';
import info from 'icons/info.svg';
import markEmailUnread from 'icons/mark_email_unread.svg';
import personAdd from 'icons/person_add.svg';
import personRemove from 'icons/person_remove.svg';
import { Icon } from '../../core/icons/icon';
import { Busy } from '../../core/loading/busy';
import { TeamStore } from '../../team/team-store';
import { RosterMember } from '../roster-member';
import { MemberActions } from './member-actions';

/**
 * The name is the visible word, the icon's label and the track key of the loop, so it must be
 * unique among a member's actions. An action without isOpen gets no aria-expanded attribute, since
 * undefined removes it.
 */
interface Action {
  name: string;
  title: string;
  icon: Svg;
  /**
   * Filled instead of outlined; it has no effect on the icon form.
   */
  isMain?: boolean;
  /** Whether what the action shows and hides is open. */
  isOpen?: Signal<boolean>;
  run: () => void;
}

/** What can be done to a member: icons within a row, words where there is room for them. */
@Component({
  selector: 'qz-member-buttons',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Busy, Icon, MatButtonModule],
  template: `
    @let saver = member().saver;
    <div class="buttons" [class.words]="hasWords()">
      @if (!member().isInactive() && saver.record().has_unverified_user) {
        @if (hasWords()) {
          <span class="unverified"><mat-icon [svg]="icons.markEmailUnread" /> Unverified</span>
        } @else {
          <span class="unverified tip" data-tip="Unverified" role="img" aria-label="Unverified">
            <mat-icon [svg]="icons.markEmailUnread" />
          </span>
        }
      }
      @for (action of actions(); track action.name) {
        @if (hasWords()) {
          <button
            [matButton]="action.isMain ? 'filled' : 'outlined'"
            [title]="action.title"
            [attr.aria-expanded]="action.isOpen?.()"
            (click)="action.run()"
          >
            {{ action.name }}
          </button>
        } @else {
          <button
            type="button"
            class="plain-icon tip"
            [attr.data-tip]="action.name"
            [attr.aria-label]="action.name"
            [attr.aria-expanded]="action.isOpen?.()"
            (click)="action.run()"
          >
            <mat-icon [svg]="action.icon" />
          </button>
        }
      }
    </div>
    @if (saver.saving()) {
      <qz-busy class="saving">Saving Changes...</qz-busy>
    }
  `,
  styleUrl: './member-buttons.scss',
})
export class MemberButtons {
  private readonly does = inject(MemberActions);
  private readonly team = inject(TeamStore);

  readonly member = input.required<RosterMember>();
  /**
   * Chooses the form for the buttons and the Unverified mark alike.
   */
  readonly hasWords = input(false);

  protected readonly icons = { markEmailUnread };

  /**
   * An inactive member gets Activate and Delete and returns early, so the role counts for active
   * members alone.
   */
  protected readonly actions = computed((): Action[] => {
    const member = this.member();
    if (member.isInactive()) {
      return [
        { name: 'Activate', title: 'Activate Player', icon: personAdd, run: () => this.does.activate(member) },
        { name: 'Delete', title: 'Delete Players', icon: trash, isMain: true, run: () => this.does.remove(member) },
      ];
    }
    // The signal itself is passed on, not its value, so opening the details updates aria-expanded
    // without building the actions anew.
    const details: Action = {
      name: 'Details',
      title: 'Show Player Details',
      icon: info,
      isOpen: member.showsDetails,
      // The state lives on the member, so it outlasts this component and is shared with whatever
      // else reads it.
      run: () => member.showsDetails.update((isOpen) => !isOpen),
    };
    const deactivate: Action = {
      name: 'Deactivate',
      title: 'Deactivate Player',
      icon: personRemove,
      isMain: true,
      run: () => this.does.deactivate(member),
    };
    // Without the manager role an active member has a single action, Details.
    return this.team.isManager() ? [details, deactivate] : [details];
  });
}
