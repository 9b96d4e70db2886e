/*
 * Asks for a team name and carries it to the `user.createTeam` state as a parameter. Nothing is
 * stored here; the team comes into being on a later screen.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { StateService } from '@uirouter/angular';
import { FormFields } from '../../core/fields/form-fields';

/** The first step to a new team: its name. */
@Component({
  selector: 'qz-team-create-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FormFields, MatButton, ReactiveFormsModule],
  host: { class: 'card' },
  template: `
    <form class="stack" (submit)="$event.preventDefault(); goOn()">
      <h3>Create {{ hasTeams() ? 'Another' : '' }} Team</h3>
      <p>Coaches & Managers: Start creating your team by telling us your team’s name.</p>
      <mat-form-field>
        <mat-label>Team Name</mat-label>
        <input matInput autocomplete="off" [formControl]="name" />
      </mat-form-field>
      <div class="actions">
        <button matButton="filled" [disabled]="!name.value.trim()">Create Team</button>
      </div>
    </form>
  `,
  styles: `
    /* As high as the team's card beside it. */
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      align-self: stretch;
    }

    p {
      margin: 0;
    }

    .actions {
      margin-top: auto;
    }
  `,
})
export class TeamCreateCard {
  private readonly states = inject(StateService);
  readonly hasTeams = input.required<boolean>();
  /**
   * `nonNullable` keeps the value a string, even after a reset, so `trim` needs no check for null.
   */
  protected readonly name = new FormControl('', { nonNullable: true });

  /**
   * The template cancels the browser's own submit first, which would reload the page. Spaces
   * around the name are cut, so '  Herons ' travels as 'Herons'. A name of spaces alone goes
   * nowhere, by the same test that disables the button.
   */
  protected goOn(): void {
    const name = this.name.value.trim();
    if (name) this.states.go('user.createTeam', { name });
  }
}
