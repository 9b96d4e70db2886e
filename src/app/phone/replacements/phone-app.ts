/*
 * Reads the app's version through Cordova, and gives undefined if the plug-in's promise fails.
 */
import { Injectable } from '@angular/core';
import { InstalledApp } from '../../core/settings/installed-app';
import { native } from '../native-layer';

@Injectable()
export class PhoneApp implements InstalledApp {
  version(): Promise<string | undefined> {
    return native.cordova.getAppVersion.getVersionNumber().catch(() => undefined);
  }
}
