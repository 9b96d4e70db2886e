/*
 * Wraps the HugeRTE editor, loaded on demand, as a component whose markup is a two-way model.
 * Markup flows in through the effect, which resets the editor when the model differs from `held`.
 * Edits flow out through the editor's events, which store the same text in `held` and in the
 * model, so the effect then finds nothing to do.
 */
import { ChangeDetectionStrategy, Component, ElementRef, effect, inject, input, model, viewChild } from '@angular/core';
import type { AstNode, Editor } from 'hugerte';
import { Loading } from '../../core/loading/loading';
import { read } from '../../core/loading/read';
import { ToastService } from '../../core/toasts/toast-service';
import { EDITOR_SETTINGS, LOAD_EDITOR } from './editor-library';

@Component({
  selector: 'qz-rich-text-editor',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Loading],
  template: `<qz-loading [of]="editor" what="The editor" />
    <div #place></div>`,
  styles: `
    :host {
      display: block;
      min-height: 360px;
    }

    /* The editor's frame, like the fields around it. */
    :host ::ng-deep .tox-hugerte {
      border: 1px solid var(--mat-form-field-outlined-outline-color);
      border-radius: 8px;
    }
  `,
})
export class RichTextEditor {
  readonly label = input.required<string>();
  /** Markup. */
  readonly content = model.required<string>();

  private readonly load = inject(LOAD_EDITOR);
  private readonly toasts = inject(ToastService);
  private readonly place = viewChild.required<ElementRef<HTMLElement>>('place');
  /** What the editor contains now. Setting the same again would move the caret. */
  private held = '';

  protected readonly editor = read({ stream: () => this.start() });

  constructor() {
    effect(() => {
      // Both signals are read before the check, so the effect also runs again once the editor has
      // loaded, and then puts in the content that was waiting.
      const [editor, content] = [this.editor.value(), this.content()];
      if (!editor || content === this.held) return;
      this.held = content;
      editor.resetContent(content);
    });
  }

  private async start(): Promise<Editor> {
    const library = await this.load();
    // A required view query throws before the view exists, so it is read after the await and not
    // at the start.
    const target = this.place().nativeElement;
    const [editor] = await library.init({ ...EDITOR_SETTINGS, target, iframe_attrs: { title: this.label() } });
    editor.on('input change undo redo ExecCommand', () => {
      this.held = editor.getContent();
      this.content.set(this.held);
    });
    // The filter runs on markup that the editor parses, so content from the model passes through
    // it as well as pasted text.
    editor.parser.addNodeFilter('img', (pictures) => this.refuseEmbedded(pictures));
    return editor;
  }

  /** Removes pictures that are part of the text, pasted or dropped: each e-mail would be megabytes large. */
  private refuseEmbedded(pictures: AstNode[]): void {
    const embedded = pictures.filter((picture) => /^(data|blob):/i.test(picture.attr('src') ?? ''));
    if (embedded.length === 0) return;
    for (const picture of embedded) picture.remove();
    this.toasts.toast('Pictures have their own upload, below the text.');
  }
}
