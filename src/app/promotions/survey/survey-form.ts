import { ChangeDetectionStrategy, Component, ElementRef, effect, inject, input } from '@angular/core';
import { urlOf } from '../../core/links/can-open';

export const canEmbed = (address: string): boolean => /^https?:\/\//i.test(address) && !!urlOf(address);

/** Shows the form service's page in a frame that can't reach our page or the session's token. */
@Component({
  selector: 'qz-survey-form',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
  styles: `
    :host {
      display: block;
      /* On a phone held sideways, the form scrolls within what the dialog's bars leave. */
      height: min(500px, calc(100dvh - 124px));
    }
  `,
})
export class SurveyForm {
  /** An address that `canEmbed` accepts. */
  readonly address = input.required<string>();

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    effect(() => {
      const frame = frameOf(this.address());
      host.replaceChildren(frame);
      frame.focus();
    });
  }
}

/** Created here, because Angular's templates can't set a `sandbox`. */
function frameOf(address: string): HTMLIFrameElement {
  const frame = Object.assign(document.createElement('iframe'), { title: 'Survey', src: address });
  // The form may use its own storage, unless it is on our site.
  const origin = new URL(address).origin === location.origin ? '' : ' allow-same-origin';
  frame.setAttribute('sandbox', `allow-scripts allow-forms allow-popups${origin}`);
  frame.style.cssText = 'display: block; width: 100%; height: 100%; border: 0';
  return frame;
}
