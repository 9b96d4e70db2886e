/*
 * Shows one list of suspects as a table, or a hint when it is empty. Rows receive `act`, which
 * sends the request and replaces the entries by those in the answer, so a reviewed row disappears
 * once the answer leaves it out.
 */
import { ChangeDetectionStrategy, Component, computed, input, linkedSignal } from '@angular/core';
import { Observable, tap } from 'rxjs';
import { Act, SuspectRow } from './suspect-row';
import { Suspect, Suspects } from './suspects';

@Component({
  selector: 'qz-suspect-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SuspectRow],
  host: { class: 'card stack', role: 'region', '[attr.aria-label]': 'heading()' },
  template: `
    <h2>{{ heading() }}</h2>
    @if (entries().length > 0) {
      <div class="scrolls">
        <table class="table stacks">
          <thead>
            <tr>
              @for (column of columnHeadings(); track $index) {
                <th scope="col">{{ column }}</th>
              }
              <th scope="col"><span class="visually-hidden">Actions</span></th>
            </tr>
          </thead>
          <tbody>
            @for (entry of entries(); track entry.id) {
              <tr [qzSuspect]="entry" [list]="list()" [act]="act"></tr>
            }
          </tbody>
        </table>
      </div>
    } @else {
      <p class="hint">Nothing to review.</p>
    }
  `,
})
export class SuspectList {
  readonly heading = input.required<string>();
  readonly list = input.required<Suspects>();
  readonly request = input.required<(...asked: Parameters<Act>) => Observable<Suspect[]>>();

  /**
   * Starts with the given list, where null counts as empty, and can then be overwritten by
   * answers. A new `list` input resets it.
   */
  protected readonly entries = linkedSignal(() => this.list().entries ?? []);
  /**
   * The rows take their cells from the same object in the same key order, which keeps headings and
   * cells aligned.
   */
  protected readonly columnHeadings = computed(() => Object.values(this.list().columns));
  /**
   * `tap` works only when the row's task subscribes; calling `act` alone changes no entries.
   */
  protected readonly act: Act = (id, action) => this.request()(id, action).pipe(tap((rest) => this.entries.set(rest)));
}
