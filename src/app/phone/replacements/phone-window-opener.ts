/*
 * Opens links in the phone's own browser instead of the app's web view. An empty address, or one
 * that `canOpen` turns down, is silently ignored.
 */
import { Injectable } from '@angular/core';
import { canOpen } from '../../core/links/can-open';
import { WindowOpener } from '../../core/links/window-opener';
import { native } from '../native-layer';

@Injectable()
export class PhoneWindowOpener implements WindowOpener {
  open(address: string): void {
    if (address && canOpen(address, location.href)) native.cordova.InAppBrowser.open(address, '_system');
  }

  /** The phone's browser is never blocked. */
  openUnlessBlocked(address: string): void {
    this.open(address);
  }
}
