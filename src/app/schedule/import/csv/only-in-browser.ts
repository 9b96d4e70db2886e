import { ChangeDetectionStrategy, Component } from '@angular/core';
import { injectSettings } from '../../../core/settings/settings';

export function injectIsPhoneApp(): boolean {
  const { isMobile, isAndroid } = injectSettings();
  return isMobile || isAndroid;
}

/** Stands in the phone app where a spreadsheet would be chosen. */
@Component({
  selector: 'qz-only-in-browser',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'card stack' },
  template: `<p>CSV importer is currently not supported on iOS or Android app. Please use your phone's browser.</p>`,
})
export class OnlyInBrowser {}
