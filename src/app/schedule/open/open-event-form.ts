/*
 * Takes a name, an email address and a position, and registers them for an open event. Submitting
 * runs `registration`, which calls `register`; meanwhile the fields are inert. Success sets
 * `isRegistered`, which replaces the whole form with a notice, while a failure is listed below the
 * button and leaves the form in place. The available positions come from the parent and only feed
 * the text and the options, so the form can be filled in before they arrive.
 */
import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatSelectModule } from '@angular/material/select';
import { tap } from 'rxjs';
import { Failure } from '../../core/failures/failure';
import { FormFields } from '../../core/fields/form-fields';
import { Busy } from '../../core/loading/busy';
import { Loading } from '../../core/loading/loading';
import { Read } from '../../core/loading/read';
import { formTask } from '../../core/tasks/task';
import { FailureList } from '../../core/telling/failure-list';
import { AvailablePositions } from '../../team/events/event-details';
import { EventService } from '../../team/events/event-service';
import { ANY_POSITION } from '../../team/members/membership';

/** The form for joining an open event. The service alone checks its fields. */
@Component({
  selector: 'qz-open-event-form',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Busy, FailureList, FormFields, Loading, MatButton, MatSelectModule, ReactiveFormsModule],
  template: `
    @let spots = availablePositions().value();
    @if (isRegistered()) {
      <p class="notice good" role="status">
        You have successfully registered for this event. Please check your email to confirm your registration.
      </p>
    } @else {
      <form class="stack" [formGroup]="form" (ngSubmit)="registration.run()">
        <h2>Welcome to Vantreo Zave Open Events!</h2>
        @if (spots) {
          <p>{{ eventTitle() }} currently has {{ spots.count }} available spots.</p>
        }
        <qz-loading [of]="availablePositions()" what="The available spots" />
        <p>
          To register, please fill out this form and once you have confirmed your email address you will be marked IN
          for this event!
        </p>
        <div class="stack" [inert]="registration.running()">
          <mat-form-field>
            <mat-label>Name</mat-label>
            <input matInput formControlName="name" placeholder="Name" autocomplete="name" />
          </mat-form-field>
          <mat-form-field>
            <mat-label>Email</mat-label>
            <input matInput formControlName="email" placeholder="Email" inputmode="email" autocomplete="email" />
          </mat-form-field>
          <mat-form-field>
            <mat-label>Position</mat-label>
            <mat-select formControlName="position_name">
              @for (position of spots?.positions; track $index) {
                <mat-option [value]="position.name">{{ position.name }}</mat-option>
              }
            </mat-select>
          </mat-form-field>
        </div>
        <div class="actions">
          @if (registration.running()) {
            <qz-busy />
          }
          <button matButton="filled">Register</button>
        </div>
        <qz-failure-list [failure]="registration.failure()" withStatus />
      </form>
    }
  `,
})
export class OpenEventForm {
  readonly teamToken = input.required<string>();
  readonly eventId = input.required<number>();
  /**
   * Optional because the parent passes undefined until it has the event.
   */
  readonly eventTitle = input<string>();
  /**
   * While its value is undefined there is no sentence about the spots and the select has no
   * options, yet `position_name` already holds `ANY_POSITION`.
   */
  readonly availablePositions = input.required<Read<AvailablePositions | undefined>>();

  private readonly service = inject(EventService);

  /**
   * Nothing sets this back to false, so a second registration needs a new instance of the
   * component.
   */
  protected readonly isRegistered = signal(false);
  /** A field that nobody has filled in stays null, and isn't sent. */
  protected readonly form = new FormGroup({
    name: new FormControl<string | null>(null),
    email: new FormControl<string | null>(null),
    position_name: new FormControl(ANY_POSITION, { nonNullable: true }),
  });
  /**
   * `register` is wrapped in a function so that each run reads the fields and inputs as they are
   * at that moment.
   */
  protected readonly registration = formTask('You', 'registered', () => this.register(), {
    done: () => this.isRegistered.set(true),
  });

  /**
   * Returns the request without subscribing to it; that is left to `registration`.
   */
  private register() {
    const { name, email, position_name } = this.form.getRawValue();
    // A null field becomes undefined through `?.`, and JSON leaves such a property out. Spaces
    // around a text are cut, so " Ann " goes out as "Ann", and a field with nothing but spaces is
    // sent as an empty text.
    const registration = { name: name?.trim(), email: email?.trim(), position_name };
    return this.service.registerForOpenEvent(this.teamToken(), this.eventId(), registration).pipe(
      tap(({ hasError, error }) => {
        // The service can refuse within a response that is successful as far as HTTP goes.
        // Throwing inside `tap` turns it into an error of the stream; otherwise a refusal would
        // count as success and show the notice.
        if (hasError) throw new Failure('refused', 0, error);
      }),
    );
  }
}
