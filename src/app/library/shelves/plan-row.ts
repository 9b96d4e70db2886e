/*
 * Draws a plan as a link with a button beside it that marks the plan as done. One signal, isOpen,
 * decides whether the button shows; swipes and the arrow keys set it. Pressing the button shuts
 * the row first and then toggles the mark, or leads a visitor to the registration. An open row, or
 * one whose mark is being saved, blocks its link.
 */
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  computed,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { StateService } from '@uirouter/angular';
import check from 'icons/check.svg';
import { Icon } from '../../core/icons/icon';
import { CurrentUser } from '../../identity/current-user';
import { TrainoraPracticePlanListItem } from '../entries/trainora-practice-plan-list-item';
import { TrainoraPracticePlan } from '../library-item';
import { CompletionMarks } from '../plans/completion-marks';
import { ShelfLink } from './shelf-link';
import { Swipes } from './swipes';

/** A plan in its division's list. A swipe or the right arrow key shows the button that marks it as done. */
@Component({
  selector: 'qz-plan-row',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon, ShelfLink, TrainoraPracticePlanListItem],
  hostDirectives: [Swipes],
  host: { '(keydown.arrowright)': 'isOpen.set(true)', '(keydown.arrowleft)': 'shut()' },
  template: `
    @let isComplete = marks.isComplete(plan());
    <button type="button" [hidden]="!isOpen()" [class.done]="isComplete" (click)="toggleMarkAsDone()">
      <mat-icon [svg]="icons.check" />
      {{ isComplete ? 'Mark as not done' : 'Mark as done' }}
    </button>
    <a #link class="entry" draggable="false" [qzShelfLink]="plan()" [isBlocked]="isBlocked()">
      <qz-trainora-practice-plan-list-item class="roomy" [plan]="plan()" [characters]="characters()" />
    </a>
  `,
  styleUrl: '../entries/pressable.scss',
  styles: `
    :host {
      display: flex;
      flex: 1;
      overflow: hidden;
    }

    /* It is pushed aside, not squeezed. */
    .entry {
      flex: 0 0 100%;
    }

    button {
      display: grid;
      flex: none;
      place-content: center;
      justify-items: center;
      gap: 4px;
      width: max(15%, 140px);
      padding: 0;
      border: 0;
      outline-offset: -2px;
      overflow: hidden;
      background: var(--mat-sys-secondary-container);
      color: inherit;
      font: var(--mat-sys-label-large);
      white-space: nowrap;
      cursor: pointer;
      transition:
        width 0.2s linear,
        display 0.2s allow-discrete;

      @starting-style {
        width: 0;
      }

      &[hidden] {
        width: 0;
      }

      &.done {
        background: var(--mat-sys-primary);
        color: var(--mat-sys-on-primary);
      }
    }
  `,
})
export class PlanRow {
  readonly plan = input.required<TrainoraPracticePlan>();
  /**
   * How much text the list item may show; ShelfList passes 185 where there is room and 70
   * elsewhere.
   */
  readonly characters = input.required<number>();

  private readonly user = inject(CurrentUser);
  private readonly states = inject(StateService);
  private readonly link = viewChild.required<ElementRef<HTMLElement>>('link');
  protected readonly marks = inject(CompletionMarks);
  protected readonly icons = { check };

  protected readonly isOpen = signal(false);
  /**
   * ShelfLink still cancels a plain click on a blocked link, so the browser does not follow the
   * address either. Visitors go to the registration all the same, as that is checked before the
   * block.
   */
  protected readonly isBlocked = computed(() => this.isOpen() || this.marks.isSaving(this.plan()));

  constructor() {
    // Only 'right' opens the row; another side shuts it, without moving the focus as shut() does.
    inject(Swipes).swiped.subscribe((side) => this.isOpen.set(side === 'right'));
  }

  protected toggleMarkAsDone(): void {
    // Comes first so that the focus is back on the link before a visitor is led away or the mark
    // changes.
    this.shut();
    if (this.user.isVisitor()) this.states.go('register');
    else this.marks.toggle(this.plan());
  }

  /**
   * Hiding the button would drop the focus it holds, so the link takes it. With preventScroll the
   * list stays where it is.
   */
  protected shut(): void {
    this.isOpen.set(false);
    this.link().nativeElement.focus({ preventScroll: true });
  }
}
