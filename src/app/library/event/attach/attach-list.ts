/*
 * Shows the list that Offer holds and opens the entry that is picked. Heading, kind and items all
 * come from Offer, so this component requests nothing itself.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { StateService } from '@uirouter/angular';
import { Loading } from '../../../core/loading/loading';
import { Entries } from '../../entries/entries';
import { NoEntries } from '../../entries/no-entries';
import { LibraryItem } from '../../library-item';
import { AttachStep } from './attach-step';
import { Offer } from './offer';

@Component({
  selector: 'qz-attach-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AttachStep, Entries, Loading, NoEntries],
  template: `
    <qz-attach-step [heading]="list.heading" />
    <qz-entries [kind]="list.kind" [items]="items.value()" (picked)="open($event)" />
    <qz-loading class="in-the-middle" [of]="items" what="The list" [isEmpty]="items.value().length === 0">
      <qz-no-entries [kind]="list.kind" />
    </qz-loading>
  `,
  styleUrl: '../../frame/middle.scss',
})
export class AttachList {
  private readonly states = inject(StateService);
  protected readonly list = inject(Offer).list;
  protected readonly items = inject(Offer).items;

  protected open(item: LibraryItem): void {
    // A picked plan goes to 'attachTrainoraContent.practicePlans.details' as { practicePlan: item
    // }. AttachDetails reads the whole item back under that same key, so both have to use the
    // list's kind.
    this.states.go(`${this.list.state}.details`, { [this.list.kind]: item });
  }
}
