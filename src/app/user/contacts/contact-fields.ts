/*
 * Draws the inputs for a `ContactDraft`. The form group belongs to the draft, so what is typed
 * goes straight into it and no output is needed. A parent can call `tellMissing` to point out what
 * is still to be filled in.
 */
import { ChangeDetectionStrategy, Component, ElementRef, inject, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { FormFields } from '../../core/fields/form-fields';
import { ContactDraft } from './contact-draft';

/** A contact's three fields. The button beside them is given as content. */
@Component({
  selector: 'qz-contact-fields',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FormFields, ReactiveFormsModule],
  template: `
    <ng-container [formGroup]="contact().fields">
      <mat-form-field>
        <mat-label>Name...</mat-label>
        <input matInput autocomplete="off" formControlName="name" />
        <mat-error>Name is required.</mat-error>
      </mat-form-field>
      <mat-form-field>
        <mat-label>Telephone...</mat-label>
        <input matInput type="tel" autocomplete="off" formControlName="telephone" />
        <mat-error>Telephone is required.</mat-error>
      </mat-form-field>
      <mat-form-field>
        <mat-label>Relationship...</mat-label>
        <input matInput autocomplete="off" formControlName="relationship" />
        <mat-error>Relationship is required.</mat-error>
      </mat-form-field>
    </ng-container>
    <div class="actions"><ng-content /></div>
  `,
  styles: `
    :host {
      display: grid;
      align-items: start;
      gap: 12px;

      @media (min-width: 600px) {
        grid-template-columns: repeat(3, minmax(0, 1fr)) 88px;
      }
    }

    .actions {
      padding-top: 4px;
    }
  `,
})
export class ContactFields {
  readonly contact = input.required<ContactDraft>();

  /**
   * The search for a field starts here, so that it can't end in another contact's inputs.
   */
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /**
   * An untouched field shows no error, so all are marked first. Then the first invalid one in the
   * document's order gets the focus: with just the name filled in, that is the telephone.
   */
  tellMissing(): void {
    this.contact().fields.markAllAsTouched();
    this.element.querySelector<HTMLElement>('input.ng-invalid')?.focus();
  }
}
