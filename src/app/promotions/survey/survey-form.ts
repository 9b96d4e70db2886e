import { ChangeDetectionStrategy, Component, ElementRef, effect, inject, input } from '@angular/core';
import { urlOf } from '../../core/links/can-open';

export const canEmbed = (address: string): boolean => /^https?:\/\//i.test(address) && !!urlOf(address);

/** The form service's page, in a frame from which it reaches neither our page nor the session's token. */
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
  /** One that `canEmbed` has passed. */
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

/** Made by hand, since a template can't choose what a sandbox allows. */
function frameOf(address: string): HTMLIFrameElement {
  const frame = Object.assign(document.createElement('iframe'), { title: 'Survey', src: address });
  // A form may keep its origin and so its own storage, unless that is ours.
  const origin = new URL(address).origin === location.origin ? '' : ' allow-same-origin';
  frame.setAttribute('sandbox', `allow-scripts allow-forms allow-popups${origin}`);
  frame.style.cssText = 'display: block; width: 100%; height: 100%; border: 0';
  return frame;
}
