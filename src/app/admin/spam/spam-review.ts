/*
 * Shows the suspect teams and events that the page carries as JSON, and gives each list the
 * request that acts on its entries. When an event reports that the session is over, a notice
 * appears and both lists become inert.
 */
import { ChangeDetectionStrategy, Component, DOCUMENT, inject, signal } from '@angular/core';
import { listenTo } from '../../core/events/application-events';
import { SpamRepository } from './spam-repository';
import { SuspectList } from './suspect-list';
import { Suspects } from './suspects';

@Component({
  selector: 'qz-spam-review',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SuspectList],
  host: { class: 'stack' },
  template: `
    @if (isOver()) {
      <p class="notice" role="alert">Your session is over. Please sign in again, then load this page anew.</p>
    }
    <div class="stack" [inert]="isOver()">
      <qz-suspect-list heading="Suspect Teams" [list]="start.teams" [request]="actionTeam" />
      <qz-suspect-list heading="Suspect Events" [list]="start.events" [request]="actionEvent" />
    </div>
  `,
  styles: `
    [inert] {
      opacity: 0.4;
    }

    .notice {
      position: sticky;
      z-index: 1;
      top: 8px;
    }
  `,
})
export class SpamReview {
  private readonly repository = inject(SpamRepository);

  protected readonly start = startingLists(inject(DOCUMENT));
  protected readonly isOver = signal(false);
  /**
   * The lists call this as a plain function. Without `bind` it would lose `this`, and with it the
   * repository's `server`.
   */
  protected readonly actionTeam = this.repository.actionTeam.bind(this.repository);
  protected readonly actionEvent = this.repository.actionEvent.bind(this.repository);

  constructor() {
    // Nothing sets `isOver` back, so the lists stay inert until the page is loaded again.
    for (const end of ['qz.auth.unauthorized', 'qz.auth.forbidden'] as const)
      listenTo(end, () => this.isOver.set(true));
  }
}

function startingLists(page: Document): Record<'teams' | 'events', Suspects> {
  const data = page.getElementById('spam-review-data')?.textContent;
  // An empty element counts as missing too. The error is thrown while the fields are initialized,
  // so the component isn't created without its data.
  if (!data) throw new Error('The page has no element "spam-review-data"');
  return JSON.parse(data);
}
