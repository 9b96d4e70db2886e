import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { tokenize } from 'linkifyjs';
import { readable } from '../text/readable';
import { OutsideLinks } from './outside-links';

/** The library also finds addresses with `file:`, and any two words with a dot between them. Only these are wanted. */
const WEB_ADDRESS = /^(?:(?:https?|ftp):\/\/|www\.|mailto:)/i;

/** A text can hold a thousand addresses. More links than this would only keep the browser busy. */
const MOST_LINKS = 50;

/** Shows a person's text. Its first web and e-mail addresses become links that open outside the application. */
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

/** Joins everything between two links. The library gives each line break by itself, and there can be thousands. */
function partsOf(text: string): Part[] {
  const parts: Part[] = [];
  let links = 0;
  for (const token of tokenize(text)) {
    const last = parts.at(-1);
    const isLink = token.t === 'email' || (token.t === 'url' && WEB_ADDRESS.test(token.v));
    if (isLink && links++ < MOST_LINKS) {
      parts.push({ text: token.v, href: token.toHref('http') });
    } else if (last && !last.href) last.text += token.v;
    else parts.push({ text: token.v });
  }
  return parts;
}
