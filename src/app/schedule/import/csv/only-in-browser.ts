import { ChangeDetectionStrategy, Component } from '@angular/core';
import { injectSettings } from '../../../core/settings/settings';

export function injectIsPhoneApp(): boolean {
  const { isMobile, isAndroid } = injectSettings();
  return isMobile || isAndroid;
}

/** What the phone app shows in place of the field for a spreadsheet. */
@Component({
  selector: 'qz-only-in-browser',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'card stack' },
  template: `<p>CSV importer is currently not supported on iOS or Android app. Please use your phone's browser.</p>`,
})
export class OnlyInBrowser {}
