/*
 * Draws one plan and records how it is used. The two inputs feed the rest: the wording follows
 * from the place's activity, and the offer to download from the plan itself. The index of the open
 * tab is the component's own state, which goTo changes. Viewing and downloading are recorded
 * through the same helper, which adds the plan and the activity to the event.
 */
import { ChangeDetectionStrategy, Component, OnInit, computed, inject, input, signal, viewChild } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatTab, MatTabGroup } from '@angular/material/tabs';
import { Analytics } from '../../core/analytics/analytics';
import {
  trainoraUserDownloadedPracticePlan,
  trainoraUserViewedPracticePlan,
} from '../../core/analytics/analytics-events';
import { injectIsWide } from '../../core/layout/wide';
import { WindowOpener } from '../../core/links/window-opener';
import { CurrentUser } from '../../identity/current-user';
import { CallToAction } from '../actions/call-to-action';
import { ItemActions } from '../actions/item-actions';
import { ItemPicture } from '../frame/item-picture';
import { PlanPlace, TrainoraPracticePlan, isDocument } from '../library-item';
import { CompletionMarks } from './completion-marks';
import { FloatingActions } from './floating-actions';
import { PlanTexts } from './plan-texts';
import { planWords } from './plan-words';
import { TrainoraPracticePlanMediaItemList } from './trainora-practice-plan-media-item-list';

/** A plan in three tabs: what it is about, what to set up, and its drills. */
@Component({
  selector: 'qz-trainora-practice-plan',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CallToAction,
    FloatingActions,
    ItemActions,
    ItemPicture,
    MatButton,
    MatTab,
    MatTabGroup,
    TrainoraPracticePlanMediaItemList,
    PlanTexts,
  ],
  templateUrl: './plan-view.html',
  styleUrl: '../frame/item.scss',
  styles: `
    :host {
      display: block;
    }

    /* The last lines can be scrolled out from under it. */
    :host(:has(qz-floating-actions)) {
      padding-bottom: 56px;
    }

    .side {
      flex: 0 0 200px;
      gap: 8px;
    }

    .steps {
      display: flex;
      justify-content: space-between;
      padding: 16px;
    }

    qz-call-to-action {
      margin: 16px;
    }
  `,
})
export class PlanView implements OnInit {
  readonly plan = input.required<TrainoraPracticePlan>();
  readonly place = input.required<PlanPlace>();

  private readonly opener = inject(WindowOpener);
  private readonly analytics = inject(Analytics);
  private readonly tabs = viewChild.required(MatTabGroup);
  protected readonly marks = inject(CompletionMarks);
  protected readonly isWide = injectIsWide();
  protected readonly isVisitor = inject(CurrentUser).isVisitor;

  protected readonly tab = signal(0);
  /**
   * For 'soccer' one plan is a 'Session' and its drills are 'Drills'; for another activity, such
   * as 'hockey', both words are 'Practice'.
   */
  protected readonly words = computed(() => planWords(this.place().activity));
  protected readonly canDownload = computed(() => isDocument(this.plan()));

  ngOnInit(): void {
    // This waits for ngOnInit because a required input throws when it is read in the constructor.
    this.track(trainoraUserViewedPracticePlan);
  }

  /** Opens a tab and gives it the focus, as the pressed button disappears with the tab before. */
  protected goTo(tab: number): void {
    // The selection has to come from this signal, as focusTab moves the focus without selecting a
    // tab.
    this.tab.set(tab);
    this.tabs().focusTab(tab);
  }

  protected downloadPracticePlan(): void {
    this.opener.open(this.plan().publish_uri ?? '');
    // Comes after the opening, so an exception thrown by open leaves no download event.
    this.track(trainoraUserDownloadedPracticePlan);
  }

  /**
   * Reads both inputs on each call, so a download is recorded with the plan that is shown at that
   * moment, even if the input has changed since the view was recorded.
   */
  private track(event: string): void {
    const { theme, src_id, title } = this.plan();
    const { activity } = this.place();
    this.analytics.record(event, { 'practice theme': theme, 'practice id': src_id, 'practice title': title, activity });
  }
}
