/*
 * Links to a help article in a new tab, its address built once from the settings when the
 * component is created.
 */
import { Component } from '@angular/core';
import { injectSettings } from '../../../core/settings/settings';

@Component({
  selector: 'qz-spare-assistant-link',
  template: `<a target="_blank" rel="noopener" [href]="address">Learn More</a>`,
})
export class SpareAssistantLink {
  protected readonly address = `${injectSettings().helpCentreURL}/hc/en-us/articles/spare-assistant`;
}
