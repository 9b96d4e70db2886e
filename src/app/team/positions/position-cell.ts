import { DestroyRef, Directive, ElementRef, effect, inject, input, signal } from '@angular/core';
import { finalize } from 'rxjs';
import { RecordSaver } from '../../core/saved-fields/record-saver';
import { Resendable, UnsavedEdits } from '../../core/saving/unsaved-edits';
import { Position } from '../team';

/**
 * A field of a position that saves itself when the person leaves it. After the answer it shows what is stored, unless
 * someone types in it again. If it isn't known what is stored, the text stays, to be sent again.
 */
@Directive({
  selector: 'input[qzPositionCell]',
  host: {
    '[attr.aria-invalid]': 'isRefused() || null',
    '(input)': 'type()',
    '(blur)': 'send()',
    '(keydown.enter)': 'send()',
  },
})
export class PositionCell implements Resendable {
  readonly saver = input.required<RecordSaver<Position>>({ alias: 'qzPositionCell' });
  readonly field = input.required<keyof Position>();
  readonly isRefused = signal(false);

  private readonly element = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  private readonly unsaved = inject(UnsavedEdits);
  private readonly screen = inject(DestroyRef);
  private readonly isTyping = signal(false);
  /** The texts that are on their way, in their order. */
  private readonly sent = signal<readonly string[]>([]);

  constructor() {
    effect(() => {
      const text = this.expected();
      const isTheirs = this.isTyping() || this.isRefused();
      if (!isTheirs && this.element.value !== text) this.element.value = text;
    });
    this.screen.onDestroy(() => this.isTyping() && this.send());
  }

  send(): void {
    const isRefused = this.isRefused();
    if (!this.isTyping() && !isRefused) return;
    this.isTyping.set(false);
    this.isRefused.set(false);
    const text = this.element.value.trim();
    // After a lost answer, the old text may be a change, too. The saver knows.
    if (isRefused || text !== this.expected()) this.save(text);
    this.unsaved.release(this);
  }

  sendAgain(): void {
    // Once the page has closed, something newer may be stored.
    if (!this.screen.destroyed) this.send();
  }

  protected type(): void {
    this.isTyping.set(true);
    this.unsaved.hold(this);
  }

  private expected(): string {
    return this.sent().at(-1) ?? String(this.saver().stored()[this.field()] ?? '');
  }

  private save(text: string): void {
    this.sent.update((texts) => [...texts, text]);
    this.saver()
      .change({ [this.field()]: text })
      .pipe(finalize(() => this.sent.update((texts) => texts.slice(1))))
      .subscribe({ error: () => this.fail() });
  }

  private fail(): void {
    // If a newer text is being saved, this failure doesn't matter.
    this.isRefused.set(this.sent().length === 1);
    this.unsaved.sendLater(this);
  }
}
