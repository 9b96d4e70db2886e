/*
 * Switches one card between showing an item and editing it, and serves as the form for new items
 * when it is given none. The work is done by DutyEditor; the tasks here run its requests, and
 * their results decide whether the card closes. Editing an item has to begin with open, which
 * hands the editor the copy that later edits are compared with. While a request runs or the
 * settings are loading, the card counts as busy.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output, signal } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatButton, MatIconButton } from '@angular/material/button';
import { MatTooltip } from '@angular/material/tooltip';
import check from 'icons/check.svg';
import close from 'icons/close.svg';
import trash from 'icons/delete.svg';
import edit from 'icons/edit.svg';
import { FormFields } from '../../core/fields/form-fields';
import { keepFocus } from '../../core/fields/keep-focus';
import { Icon } from '../../core/icons/icon';
import { Busy } from '../../core/loading/busy';
import { LoadFailed } from '../../core/loading/load-failed';
import { Deletes } from '../../core/tasks/deletes';
import { task } from '../../core/tasks/task';
import { FailureList } from '../../core/telling/failure-list';
import { Duty } from '../../team/duty-repository';
import { TeamStore } from '../../team/team-store';
import { DutyEditor, LONGEST } from './duty-editor';
import { DutyOptions } from './duty-options';

/** Shows and edits one item; without one, it creates them. */
@Component({
  selector: 'qz-team-refreshments-gear-item-form',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    Busy,
    Deletes,
    DutyOptions,
    FailureList,
    FormFields,
    Icon,
    LoadFailed,
    MatButton,
    MatIconButton,
    MatTooltip,
    ReactiveFormsModule,
  ],
  templateUrl: './team-refreshments-gear-item-form.html',
  styles: `
    :host {
      position: relative;
    }

    /* The card keeps its size behind the circle. */
    [inert] {
      opacity: 0;
    }

    qz-busy {
      --busy-size: 32px;
      position: absolute;
      inset: 0;
      justify-content: center;
      color: var(--mat-sys-primary);
    }

    header {
      display: flex;
      align-items: center;
      min-height: 40px;
      margin: -8px -8px -4px 0;

      > div {
        flex: 1;
      }
    }

    .badge {
      white-space: normal;
    }

    h2,
    p {
      overflow-wrap: anywhere;
    }

    p {
      margin: 4px 0 0;
    }

    textarea {
      field-sizing: content;
      resize: none;
    }

    form > button {
      align-self: start;
    }
  `,
})
export class TeamRefreshmentsGearItemForm {
  readonly item = input<Duty>();
  /** A new item was created, or the person has cancelled. */
  readonly closed = output();

  protected readonly team = inject(TeamStore);
  /**
   * Matters only for an existing item, as a form without one is always editing.
   */
  private readonly isOpened = signal(false);

  protected readonly icons = { check, close, edit, trash };
  protected readonly longest = LONGEST;
  /**
   * Gets the input signal itself rather than its value, so that the editor and its settings follow
   * a change of item. The input must be declared above this line.
   */
  protected readonly editor = new DutyEditor(this.item);
  /**
   * Someone who stops being a manager falls back to the plain view, even with the card opened.
   */
  protected readonly editing = computed(() => !this.item() || (this.isOpened() && this.team.isManager()));
  protected readonly hasOptions = computed(() => this.editor.settings.some(({ isOffered }) => isOffered()));
  /**
   * The settings whose last reading failed. They blank the title and are what readAgain loads once
   * more.
   */
  protected readonly unread = computed(() => this.editor.settings.filter(({ stored }) => stored.failure()));
  /**
   * Stays empty until the features are known and whenever a setting couldn't be read, because
   * “Manual Assignment” would then claim that both are off. It follows the ticked boxes, not only
   * what is stored.
   */
  protected readonly title = computed(() => {
    if (!this.item()) return 'New Item';
    if (this.unread().length > 0 || !this.team.features.isKnown()) return '';
    const { autoAssignment, playerSelection } = this.editor;
    if (autoAssignment.isOn()) return playerSelection.isOn() ? 'Auto Assignment & Volunteers' : 'Auto Assignment';
    return playerSelection.isOn() ? 'Volunteers' : 'Manual Assignment';
  });

  private readonly creation = task('The item', 'created', () => this.editor.create(), {
    done: (isStored) => isStored && this.startAnew(),
  });
  /**
   * If the item or one of its settings was refused, the card stays open with what was entered.
   */
  private readonly change = task('The item', 'saved', () => this.editor.update(), {
    done: (isStored) => isStored && this.finished(),
  });
  /**
   * Closes the card whatever the result: the editor has dropped the entries before it asks the
   * service, and it emits false on a failure instead of throwing.
   */
  private readonly rereading = task('The item', 'loaded', (item: Duty) => this.editor.reread(item), {
    done: () => this.finished(),
  });
  /**
   * Needs no step at the end, since the editor takes the item out of the team's list, and the
   * page's card goes with it.
   */
  protected readonly removal = task('The item', 'deleted', (item: Duty) => this.editor.remove(item));

  protected readonly isBusy = computed(
    () =>
      this.editor.isLoading() ||
      [this.creation, this.change, this.rereading, this.removal].some(({ running }) => running()),
  );

  constructor() {
    // No target is named while the card is busy. After that it is the first input when editing, or
    // else the Edit button.
    keepFocus(() => (this.isBusy() ? undefined : this.editing() ? 'input' : '[aria-label=Edit]'));
  }

  /**
   * The form is filled before it is shown. Skipping the editor's open would leave update with an
   * outdated or empty copy to compare with.
   */
  protected open(item: Duty): void {
    this.editor.open(item);
    this.isOpened.set(true);
  }

  protected save(): void {
    if (this.item()) this.change.run();
    else this.creation.run();
  }

  /**
   * For an existing item, cancelling also reads it again, so the card shows what the service holds
   * now. For a new one there is nothing to read: the form is emptied and the parent is told to
   * hide it.
   */
  protected cancel(): void {
    const item = this.item();
    if (item) return this.rereading.run(item);
    this.editor.restore();
    this.closed.emit();
  }

  protected readAgain(): void {
    for (const { stored } of this.unread()) stored.reload();
  }

  /**
   * There is still no item after a creation, so cancel takes its second branch: it empties the
   * form for the next item and emits closed.
   */
  private startAnew(): void {
    this.finished();
    this.cancel();
  }

  /**
   * Folds the options as well, so that the next opening starts without them.
   */
  private finished(): void {
    this.isOpened.set(false);
    this.editor.showsOptions.set(false);
  }
}
