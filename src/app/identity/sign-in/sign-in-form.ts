/*
 * Shows the email and password fields of the sign-in and reports what the person wants; it sends
 * no request itself. The parent builds the group with `signInFields` and passes it in as `form`,
 * so the typed values belong to the parent and can outlast this component. The button and the
 * Enter key both end in `signIn`, which carries no value because the values are in that group.
 */
import { ChangeDetectionStrategy, Component, ElementRef, afterNextRender, inject, input, output } from '@angular/core';
import { AbstractControl, FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { PlainFields } from '../../core/fields/plain-fields';
import { injectSettings } from '../../core/settings/settings';

/**
 * The controls are `nonNullable`, so a reset brings back the starting values, here the given
 * address and a ticked box, and not null.
 */
export const signInFields = (email: string) =>
  new FormGroup({
    email: new FormControl(email, { nonNullable: true, validators: [Validators.required, Validators.email] }),
    password: new FormControl('', { nonNullable: true, validators: Validators.required }),
    rememberMe: new FormControl(true, { nonNullable: true }),
  });

/** An empty field that the focus has only passed isn't marked as wrong. */
const onceFilledIn = {
  // Tabbing through the empty email field leaves it invalid and touched but not dirty, so it stays
  // unmarked. Typing "ada" and leaving makes all three true, and the error shows.
  isErrorState: (field: AbstractControl | null) => Boolean(field?.invalid && field.touched && field.dirty),
};

@Component({
  selector: 'qz-sign-in-form',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MatButton, PlainFields, ReactiveFormsModule],
  template: `
    <form class="stack" name="login_form" [formGroup]="form()" (ngSubmit)="signIn.emit()">
      <mat-form-field subscriptSizing="fixed" hideRequiredMarker>
        <mat-label>Email</mat-label>
        <input
          #email="matInput"
          matInput
          type="email"
          name="email"
          autocomplete="username"
          autocapitalize="none"
          formControlName="email"
          [errorStateMatcher]="onceFilledIn"
          (keydown.enter)="submit($event)"
        />
        @if (form().controls.email.hasError('email')) {
          <mat-error>This is not an email address.</mat-error>
        }
      </mat-form-field>
      <mat-form-field subscriptSizing="fixed" hideRequiredMarker>
        <mat-label>Password</mat-label>
        <input
          #password="matInput"
          matInput
          type="password"
          name="password"
          autocomplete="current-password"
          enterkeyhint="go"
          formControlName="password"
          [errorStateMatcher]="onceFilledIn"
          (keydown.enter)="submit($event)"
        />
      </mat-form-field>
      <div class="row">
        @if (isWeb) {
          <label class="remember"><input type="checkbox" formControlName="rememberMe" />Remember Me</label>
        }
        <button matButton type="button" (click)="forgotten.emit()">Forgot password?</button>
      </div>
      <!-- The form gets what the browser has filled in only at the first click, which is often the one on this button. -->
      <button matButton="filled" [disabled]="form().invalid && !email.autofilled && !password.autofilled">
        Login to Vantreo Zave
      </button>
    </form>
  `,
  styles: `
    .stack {
      gap: 8px;
    }

    .row {
      justify-content: space-between;
      margin-bottom: 8px;
    }

    /* The browser's own box: Material's would add 5 kB to the first load. */
    .remember {
      display: flex;
      align-items: center;
      gap: 12px;
      min-height: 40px;
      cursor: pointer;

      input {
        width: 18px;
        height: 18px;
        margin: 0 0 0 4px;
        accent-color: var(--mat-sys-primary);
      }
    }
  `,
})
export class SignInForm {
  readonly form = input.required<ReturnType<typeof signInFields>>();
  readonly signIn = output();
  readonly forgotten = output();

  private readonly settings = injectSettings();
  /**
   * The template reaches only members of the class, so the constant needs a field.
   */
  protected readonly onceFilledIn = onceFilledIn;
  /** The phone app always remembers people. */
  protected readonly isWeb = !this.settings.isMobile && !this.settings.isAndroid;

  constructor() {
    // `inject` works here but not in the callback below, which runs later, outside the injection
    // context.
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // In the constructor the required input has no value yet and the fields aren't in the page.
    afterNextRender(() => {
      // With an address filled in already, the focus goes to the password. Both words must match
      // the `name` attributes in the template.
      const empty = this.form().value.email ? 'password' : 'email';
      host.querySelector<HTMLInputElement>(`input[name=${empty}]`)?.focus();
    });
  }

  /** Enter signs in even if the form seems incomplete: the service decides. */
  protected submit(event: Event): void {
    // Otherwise the browser would also submit through the button, and `signIn` would go out twice
    // whenever the button is enabled.
    event.preventDefault();
    this.signIn.emit();
  }
}
