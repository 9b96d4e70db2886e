import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { tokenize } from 'linkifyjs';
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

  protected readonly parts = computed(() =>
    tokenize(this.text()).map((token) => {
      const isLink = token.t === 'email' || (token.t === 'url' && WEB_ADDRESS.test(token.v));
      return { text: token.v, href: isLink ? token.toHref('http') : undefined };
    }),
  );
}
