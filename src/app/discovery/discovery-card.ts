/*
 * Shows a small form with one activity field and, on submit, goes to the discovery state with that
 * activity as a parameter. The same trimmed text decides whether the button is enabled and what is
 * sent along.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { NonNullableFormBuilder, ReactiveFormsModule } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { StateService } from '@uirouter/angular';
import { FormFields } from '../core/fields/form-fields';
import { ActivityService } from '../core/sports/activity-service';
import { Suggestions } from '../core/suggestions/suggestions';

/** Leads from the home to the search for teams of one sport. */
@Component({
  selector: 'qz-discovery-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FormFields, MatButton, ReactiveFormsModule, Suggestions],
  template: `
    <form class="card stack" [formGroup]="form" (ngSubmit)="search()">
      <p>Players: Join your team or find a brand new one in your area here.</p>
      <mat-form-field>
        <mat-label>What activity are you interested in?</mat-label>
        <input
          matInput
          name="findATeam"
          autocomplete="off"
          formControlName="activity"
          [qzSuggestions]="getActivities"
          [limit]="all"
        />
      </mat-form-field>
      <div class="actions"><button matButton="filled" [disabled]="!activity()">Search</button></div>
    </form>
  `,
  styles: `
    :host {
      display: grid;
    }
  `,
})
export class DiscoveryCard {
  private readonly sports = inject(ActivityService);
  private readonly states = inject(StateService);

  protected readonly form = inject(NonNullableFormBuilder).group({ activity: '' });
  /**
   * Lifts the limit on suggestions. It is a field because a template sees the members of its
   * component, not globals such as Infinity.
   */
  protected readonly all = Infinity;
  /**
   * An arrow function, since the template hands it over as a value and it must keep its this.
   */
  protected readonly getActivities = (text: string) => this.sports.getActivityMatches(text);

  protected activity(): string {
    // Blanks alone count as empty: "  " gives "" and disables the button, which in HTML also stops
    // Enter from submitting.
    return this.form.controls.activity.value.trim();
  }

  protected search(): void {
    this.states.go('discovery', { activity: this.activity() });
  }
}
