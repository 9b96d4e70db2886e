import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { tokenize } from 'linkifyjs';
import { readable } from '../text/readable';
import { OutsideLinks } from './outside-links';

/** The library also takes `file:` and the like, and any two words with a dot between them. */
const WEB_ADDRESS = /^(?:(?:https?|ftp):\/\/|www\.|mailto:)/i;

/** A person's text as they wrote it, with its web and e-mail addresses as links that open outside. */
@Component({
  selector: 'qz-linked-text',
  changeDetection: ChangeDetectionStrategy.OnPush,
  hostDirectives: [OutsideLinks],
  template: `
    @for (part of parts(); track $index) {
      @if (part.href) {
        <a [href]="part.href" target="_blank" rel="noopener">{{ part.text }}</a>
      } @else {
        <span>{{ part.text }}</span>
      }
    }
  `,
  styles: `
    :host {
      display: block;
      white-space: pre-wrap;
      overflow-wrap: anywhere;
    }
  `,
})
export class LinkedText {
  readonly text = input.required<string>();

  protected readonly parts = computed(() => partsOf(readable(this.text())));
}

interface Part {
  text: string;
  href?: string;
}

/** All between two links is one part: the library gives each line break by itself, and a text can have thousands. */
function partsOf(text: string): Part[] {
  const parts: Part[] = [];
  for (const token of tokenize(text)) {
    const last = parts.at(-1);
    if (token.t === 'email' || (token.t === 'url' && WEB_ADDRESS.test(token.v))) {
      parts.push({ text: token.v, href: token.toHref('http') });
    } else if (last && !last.href) last.text += token.v;
    else parts.push({ text: token.v });
  }
  return parts;
}
