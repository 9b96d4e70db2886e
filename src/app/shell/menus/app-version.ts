import { Component } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { injectSettings } from '../../core/settings/settings';

/** What runs here, for whoever asks for help. */
@Component({
  selector: 'qz-app-version',
  imports: [MatButton],
  template: `
    <a matButton [href]="helpCentre" target="_blank" rel="noopener">Support</a>
    <span>Assets: {{ settings.assets_version }}</span>
    <span>API: {{ settings.api_version }}</span>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
      gap: 4px 12px;
      padding: 4px 16px 4px 44px;
      color: var(--mat-sys-on-surface-variant);
      font: var(--mat-sys-body-small);
    }
  `,
})
export class AppVersion {
  protected readonly settings = injectSettings();
  protected readonly helpCentre = `${this.settings.helpCentreURL}/hc/en-us`;
}
