/*
 * Asks for a title and a team, then hands both to the `team.events.new` state as parameters;
 * nothing is saved here. The select box appears when the person manages several teams, and `team`
 * settles which one counts. The button stays disabled without a team or a title, which also keeps
 * the Enter key from submitting the form.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatSelectModule } from '@angular/material/select';
import { StateService } from '@uirouter/angular';
import { FormFields } from '../../core/fields/form-fields';
import { TeamListItem } from '../../team/team';

/** The first step to a new event: its title, and which of the person's teams it is for. */
@Component({
  selector: 'qz-event-create-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FormFields, MatButton, MatSelectModule],
  template: `
    <form class="card stack" novalidate (submit)="$event.preventDefault(); goOn()">
      <p>Schedule your team’s next event below and we will take care of the organization.</p>
      @if (managed().length > 1) {
        <mat-form-field>
          <mat-label>Team</mat-label>
          <mat-select aria-label="Select Team" [value]="team()?.id" (valueChange)="chosenId.set($event)">
            @for (one of managed(); track one.id) {
              <mat-option [value]="one.id">{{ one.name }}</mat-option>
            }
          </mat-select>
        </mat-form-field>
      }
      <mat-form-field>
        <mat-label>Event Title</mat-label>
        <input #field matInput autocomplete="off" (input)="title.set(field.value.trim())" />
      </mat-form-field>
      <div class="actions">
        <button matButton="filled" [disabled]="!team() || !title()">Create</button>
      </div>
    </form>
  `,
})
export class EventCreateCard {
  readonly teams = input.required<TeamListItem[]>();

  private readonly states = inject(StateService);

  protected readonly managed = computed(() => this.teams().filter((team) => team.is_manager));
  protected readonly chosenId = signal<number | undefined>(undefined);
  /**
   * Falls back to the first managed team while none is chosen, or when the chosen one is no longer
   * among them. It is undefined for a person who manages no team.
   */
  protected readonly team = computed(
    () => this.managed().find(({ id }) => id === this.chosenId()) ?? this.managed().at(0),
  );
  /**
   * Holds the trimmed text, so a title of mere spaces counts as empty.
   */
  protected readonly title = signal('');

  protected goOn(): void {
    void this.states.go('team.events.new', { team_token: this.team()?.token, title: this.title() });
  }
}
