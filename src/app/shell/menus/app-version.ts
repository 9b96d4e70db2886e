/*
 * Shows a support link and the versions of the assets and the API, which come from the settings
 * and are there at once. The version of the installed app arrives later through a promise and is
 * kept in a signal, so that this OnPush component is drawn again when it comes.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { OutsideLinks } from '../../core/links/outside-links';
import { InstalledApp } from '../../core/settings/installed-app';
import { injectSettings } from '../../core/settings/settings';

/** The version of the application, for people who ask for help. */
@Component({
  selector: 'qz-app-version',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MatButton, OutsideLinks],
  template: `
    <a matButton qzOutsideLinks [href]="settings.helpCentreURL">Support</a>
    <div>
      <span>Assets: {{ settings.assets_version }}</span>
      <span>API: {{ settings.api_version }}</span>
      @if (appVersion(); as version) {
        <span>APP: {{ version }}</span>
      }
    </div>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 12px;
      padding: 4px 16px 4px 44px;
      color: var(--mat-sys-on-surface-variant);
      font: var(--mat-sys-body-small);
    }

    div {
      display: flex;
      flex: 1;
      flex-wrap: wrap;
      justify-content: flex-end;
      gap: 0 12px;
    }
  `,
})
export class AppVersion {
  protected readonly settings = injectSettings();
  /**
   * Stays undefined until the promise resolves. The template leaves out the APP entry for
   * undefined as well as for an empty version.
   */
  protected readonly appVersion = signal<string | undefined>(undefined);

  constructor() {
    void inject(InstalledApp)
      .version()
      .then((version) => this.appVersion.set(version));
  }
}
