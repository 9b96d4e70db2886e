/*
 * Offers a select for each list of the server and counts the people who match. A choice goes
 * through filterUsers() into queryData, which the parent shares, and each new filter makes
 * numUsers load again. The count is shown only while it is known, so that an old number never
 * stands beside a new filter.
 */
import { ChangeDetectionStrategy, Component, computed, inject, model } from '@angular/core';
import { FormFields } from '../../core/fields/form-fields';
import { Loading } from '../../core/loading/loading';
import { read } from '../../core/loading/read';
import { MailerRepository } from './mailer-repository';
import { Choice, RecipientFilter } from './mailing';

/** The fields that filter the recipients. They also show how many there are. */
@Component({
  selector: 'qz-recipient-filter-fields',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FormFields, Loading],
  host: { class: 'stack' },
  template: `
    <div class="fields">
      @for (field of fields(); track field.name) {
        <mat-form-field floatLabel="always">
          <mat-label>{{ field.label }}</mat-label>
          <select #select matNativeControl (change)="filterUsers(field.name, field.choices[select.selectedIndex - 1])">
            <option>All</option>
            @for (choice of field.choices; track choice) {
              <!-- A filter without an id would match everybody. -->
              <option [disabled]="!choice.id">{{ choice.name }}</option>
            }
          </select>
        </mat-form-field>
      }
    </div>
    @if (lists.failure()) {
      <qz-loading [of]="lists" what="The filter's lists" />
    }
    <div class="count" aria-live="polite">
      <qz-loading [of]="numUsers" what="The number of users" />
      @if (numUsers.isKnown()) {
        <strong>Matching users: {{ numUsers.value()?.toLocaleString() }}</strong>
      }
    </div>
  `,
  styles: `
    .count {
      display: flex;
      align-items: center;
      min-height: 44px;
    }
  `,
})
export class RecipientFilterFields {
  /** Null until something has been chosen. */
  readonly queryData = model.required<RecipientFilter | null>();

  private readonly repository = inject(MailerRepository);
  protected readonly lists = read({ stream: () => this.repository.filterLists() });
  /**
   * The null at the start is sent as well, so the first count is that of everybody.
   */
  protected readonly numUsers = read({
    params: () => this.queryData(),
    stream: ({ params }) => this.repository.count(params),
  });

  /**
   * The names are the filter's keys in the request, and "as const" keeps them as literal types
   * that filterUsers() accepts. Until the lists are loaded, or where one is null, a select offers
   * only "All".
   */
  protected readonly fields = computed(() => {
    const { activities, countries, team_scraper_source_organizations: organizations } = this.lists.value() ?? {};
    return [
      { name: 'activity', label: 'Sport', choices: activities ?? [] },
      { name: 'country', label: 'Country', choices: countries ?? [] },
      { name: 'team_scraper_source_organization', label: 'Source organization', choices: organizations ?? [] },
    ] as const;
  });

  /**
   * The template subtracts 1 from the selected index because "All" comes first: index 1 is
   * choices[0], and "All" itself gives choices[-1], which is undefined.
   */
  protected filterUsers(field: keyof RecipientFilter, choice: Choice | undefined): void {
    // A new object is made, since a signal doesn't notice a change within the old one. "All" sets
    // the id to undefined, which JSON leaves out, so that field no longer filters while the others
    // stay.
    this.queryData.update((filter) => ({ ...filter, [field]: choice?.id }));
  }
}
