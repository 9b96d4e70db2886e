import { Directive, ElementRef, inject, output } from '@angular/core';

/** <input type="file" (qzFileChosen)="read($event)">: also tells if the same file is chosen twice. */
@Directive({ selector: 'input[qzFileChosen]', host: { '(change)': 'take()' } })
export class FileChosen {
  readonly qzFileChosen = output<File>();

  private readonly field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;

  protected take(): void {
    const file = this.field.files?.[0];
    this.field.value = '';
    if (file) this.qzFileChosen.emit(file);
  }
}
