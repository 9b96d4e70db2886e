import { ChangeDetectionStrategy, Component, DOCUMENT, inject } from '@angular/core';
import { SpamRepository } from './spam-repository';
import { SuspectList } from './suspect-list';
import { Suspects } from './suspects';

@Component({
  selector: 'qz-spam-review',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SuspectList],
  host: { class: 'stack' },
  template: `
    <qz-suspect-list heading="Suspect Teams" [list]="start.teams" [request]="actionTeam" />
    <qz-suspect-list heading="Suspect Events" [list]="start.events" [request]="actionEvent" />
  `,
})
export class SpamReview {
  private readonly repository = inject(SpamRepository);

  protected readonly start = startingLists(inject(DOCUMENT));
  protected readonly actionTeam = this.repository.actionTeam.bind(this.repository);
  protected readonly actionEvent = this.repository.actionEvent.bind(this.repository);
}

function startingLists(page: Document): Record<'teams' | 'events', Suspects> {
  const data = page.getElementById('spam-review-data')?.textContent;
  if (!data) throw new Error('The page has no element "spam-review-data"');
  return JSON.parse(data);
}
