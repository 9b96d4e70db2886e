import { Injectable } from '@angular/core';
import { canOpen } from '../../core/links/can-open';
import { WindowOpener } from '../../core/links/window-opener';
import { native } from '../native-layer';

@Injectable()
export class PhoneWindowOpener implements WindowOpener {
  open(address: string): void {
    if (address && canOpen(address, location.href)) native.cordova.InAppBrowser.open(address, '_system');
  }

  /** Nothing blocks the phone's browser. */
  openUnlessBlocked(address: string): void {
    this.open(address);
  }
}
