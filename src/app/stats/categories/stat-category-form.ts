/*
 * Edits one stored category. The fields are filled once from the category, and saving sends what
 * was entered along with the copy the fields were filled from. Saving and removing are two tasks
 * on the caller's StatRecords, and the fields are locked while either runs. The answer to a save
 * fills the form again and becomes the copy for the next save; a change of the category input
 * alone does not refill the fields.
 */
import { ChangeDetectionStrategy, Component, OnInit, computed, input } from '@angular/core';
import { outputFromObservable, toSignal } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { enteredValues } from '../../core/fields/entered-values';
import { Deletes } from '../../core/tasks/deletes';
import { formTask } from '../../core/tasks/task';
import { FailureList } from '../../core/telling/failure-list';
import { StatRecords } from '../stat-records';
import { StatCategory } from '../team-stat-repository';
import { CategoryFields } from './category-fields';
import { CategoryWording, categoryForm } from './category-form';

/** The form of a stored category. The component around it adds fields that only one kind of category has. */
@Component({
  selector: 'qz-stat-category-form',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CategoryFields, Deletes, FailureList, MatButton, ReactiveFormsModule],
  template: `
    <form class="stack" autocomplete="off" [attr.aria-label]="category().name" [formGroup]="form" (ngSubmit)="save()">
      <div class="field-line" [inert]="isBusy()">
        <qz-category-fields [form]="form" [wording]="wording()"
          ><ng-content select="mat-form-field"
        /></qz-category-fields>
        <ng-content />
        <div class="actions">
          @if (status() === 'VALID') {
            <button matButton="tonal" type="submit" disabledInteractive [disabled]="isBusy()">Save</button>
          }
          <button matButton type="button" [qzDeletes]="category().name" [disabled]="isBusy()" (click)="remove()">
            Remove
          </button>
        </div>
      </div>
      <qz-failure-list [failure]="change.failure() ?? removal.failure()" withStatus />
    </form>
  `,
  styles: `
    :host {
      padding-top: 16px;
      border-top: 1px solid var(--mat-sys-outline-variant);
    }

    /* The fields stay where they are when "Save" goes. */
    .actions {
      min-width: 168px;
    }
  `,
})
export class StatCategoryForm<T extends StatCategory> implements OnInit {
  readonly category = input.required<T>();
  readonly records = input.required<StatRecords<T>>();
  readonly wording = input.required<CategoryWording>();

  /**
   * Public because the surrounding component binds its own fields to list_order and positions
   * through a template reference.
   */
  readonly form = categoryForm();
  /**
   * Also emits when the form is reset, so a listener hears the stored order as the row opens and
   * not just what is typed.
   */
  readonly ordered = outputFromObservable(this.form.controls.list_order.valueChanges);

  /**
   * Undefined until the reset in ngOnInit makes the form report its first status.
   */
  protected readonly status = toSignal(this.form.statusChanges);
  /** As the fields first showed it. Others may have changed it since, and the list may have been read again. */
  private opened!: T;
  /**
   * A function, because a required input cannot be read while the fields are being initialized.
   */
  private readonly name = () => `“${this.category().name}”`;
  /**
   * Passing the opened category along with the entered values allows the user's changes to be told
   * from those made elsewhere. If the name became Tallies in the list while the user typed just an
   * order of 2, both survive the save.
   */
  protected readonly change = formTask(
    this.name,
    'saved',
    () => this.records().save(this.opened, enteredValues(this.form) as Partial<T>),
    { done: (stored) => this.open(stored) },
  );
  /**
   * Takes the category as the input has it now, not the opened copy.
   */
  protected readonly removal = formTask(this.name, 'removed', () => this.records().remove(this.category()));
  protected readonly isBusy = computed(() => this.change.running() || this.removal.running());

  ngOnInit(): void {
    this.open(this.category());
  }

  protected save(): void {
    // The template's disabled state does not stop the form's submit event, so validity and running
    // tasks are checked here too.
    if (this.form.invalid || this.isBusy()) return;
    this.removal.failure.clear();
    this.change.run();
  }

  protected remove(): void {
    // The template prefers the failure of a save, so an old one left in place would hide a failure
    // of this removal.
    this.change.failure.clear();
    this.removal.run();
  }

  private open(category: T): void {
    this.opened = category;
    // Controls take their values by name: the id has no control and is ignored, and a control
    // without a value in the category gets its initial one. The form is pristine afterwards.
    this.form.reset(category);
  }
}
