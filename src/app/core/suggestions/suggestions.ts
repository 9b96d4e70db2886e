import {
  Directive,
  ElementRef,
  OnInit,
  ViewContainerRef,
  booleanAttribute,
  inject,
  input,
  inputBinding,
  output,
  outputBinding,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NgControl } from '@angular/forms';
import { MatAutocompleteTrigger } from '@angular/material/autocomplete';
import { Observable, Subject, catchError, debounceTime, map, of, switchMap } from 'rxjs';
import { SuggestionList } from './suggestion-list';

const PAUSE = 50;

interface Found<T> {
  suggestions: T[];
  /** Shown in place of suggestions. */
  note: string;
}

const NOTHING: Found<never> = { suggestions: [], note: '' };

/**
 * Suggests values while someone types into a text field:
 *
 *   <input matInput formControlName="city" [qzSuggestions]="findCity" [shownAs]="cityName" pickOnly />
 *
 * The field's value is the picked suggestion, or the typed text. With `pickOnly` the latter doesn't count: whoever
 * leaves without picking leaves the field empty.
 */
@Directive({
  selector: 'input[qzSuggestions]',
  hostDirectives: [MatAutocompleteTrigger],
  host: { '(input)': 'type()' },
})
export class Suggestions<T> implements OnInit {
  /** Finds what a text may mean, best first. */
  readonly qzSuggestions = input.required<(text: string) => Observable<T[]>>();
  readonly shownAs = input<(suggestion: T) => string>(String);
  readonly limit = input(10);
  readonly pickOnly = input(false, { transform: booleanAttribute });
  readonly picked = output<T>();

  private readonly field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  private readonly typed = new Subject<string>();
  private readonly found = signal<Found<T>>(NOTHING);
  private readonly trigger = inject(MatAutocompleteTrigger, { self: true });
  private readonly bound = inject(NgControl, { self: true, optional: true });
  private readonly beside = inject(ViewContainerRef);

  constructor() {
    this.typed
      .pipe(
        debounceTime(PAUSE),
        switchMap((text) => this.find(text)),
        takeUntilDestroyed(),
      )
      .subscribe((found) => this.found.set(found));
  }

  ngOnInit(): void {
    const list = this.beside.createComponent(SuggestionList<T>, {
      bindings: [
        inputBinding('suggestions', () => this.found().suggestions),
        inputBinding('note', () => this.found().note),
        inputBinding('shownAs', this.shownAs),
        inputBinding('pickOnly', this.pickOnly),
        outputBinding<T>('picked', (suggestion) => {
          this.typed.next('');
          this.picked.emit(suggestion);
        }),
        outputBinding('closed', () => this.found.set(NOTHING)),
      ],
    });
    this.trigger.autocomplete = list.instance.panel();
  }

  protected type(): void {
    if (this.pickOnly()) this.forgetPicked();
    this.typed.next(this.field.value);
  }

  /** Material itself would forget the picked value only when the list closes. A press on "Save" comes before that. */
  private forgetPicked(): void {
    const control = this.bound?.control;
    if (!control?.value) return;
    control.markAsDirty();
    control.setValue(null, { emitModelToViewChange: false });
  }

  private find(text: string): Observable<Found<T>> {
    if (text.trim() === '') return of(NOTHING);
    return this.qzSuggestions()(text).pipe(
      map((found) => ({
        suggestions: found.slice(0, this.limit()),
        note: found.length === 0 && this.pickOnly() ? 'Nothing found' : '',
      })),
      catchError(() => of({ suggestions: [], note: 'Suggestions could not be loaded' })),
    );
  }
}
