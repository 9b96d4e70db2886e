import { Directive, output } from '@angular/core';

/**
 * <button (qzSingleClick)="removal.run()">, for what can't be undone and isn't asked about. Such a button moves in
 * under the pointer when a row goes or a form closes, and the second half of a double click must not reach it.
 */
@Directive({ selector: 'button[qzSingleClick]', host: { '(click)': 'take($event)' } })
export class SingleClick {
  readonly qzSingleClick = output();

  protected take({ detail: clicks }: MouseEvent): void {
    if (clicks < 2) this.qzSingleClick.emit();
  }
}
