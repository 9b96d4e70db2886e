/*
 * Draws the autocomplete panel for one text field and holds no state of its own. Suggestions and a
 * note come in through inputs; a pick and the closing go out through outputs. The host can stay
 * hidden, because Material shows the panel in an overlay elsewhere in the page.
 */
import { ChangeDetectionStrategy, Component, computed, input, output, viewChild } from '@angular/core';
import { MatAutocomplete, MatOption } from '@angular/material/autocomplete';

/** The list of suggestions below a field. `Suggestions` creates it. */
@Component({
  selector: 'qz-suggestion-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MatAutocomplete, MatOption],
  template: `
    <mat-autocomplete
      [autoActiveFirstOption]="pickOnly()"
      [requireSelection]="pickOnly()"
      [displayWith]="text()"
      (optionSelected)="picked.emit($event.option.value)"
      (closed)="closed.emit()"
    >
      @for (suggestion of suggestions(); track $index) {
        <!-- The press doesn't take the focus from the field: the person hasn't left it. -->
        <mat-option [value]="suggestion" (mousedown)="$event.preventDefault()">{{ text()(suggestion) }}</mat-option>
      }
      @if (note(); as note) {
        <mat-option disabled>{{ note }}</mat-option>
      }
    </mat-autocomplete>
  `,
  styles: `
    :host {
      display: none;
    }
  `,
})
export class SuggestionList<T> {
  readonly suggestions = input.required<T[]>();
  readonly note = input.required<string>();
  readonly shownAs = input.required<(suggestion: T) => string>();
  readonly pickOnly = input.required<boolean>();
  readonly picked = output<T>();
  readonly closed = output();

  readonly panel = viewChild.required(MatAutocomplete);

  /** A field may also hold plain text: typed, or as the service stores it. */
  protected readonly text = computed(() => {
    // Read out here, so that a new `shownAs` yields a new function and Material's input changes.
    const shownAs = this.shownAs();
    return (value: T | string | null) => {
      if (value === null) return '';
      return typeof value === 'string' ? value : shownAs(value);
    };
  });
}
