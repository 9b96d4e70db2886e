/*
 * Hands a calendar's address to the phone's subscription plug-in, and passes on its success or
 * failure as a promise.
 */
import { Injectable } from '@angular/core';
import { ICalLauncher } from '../../core/links/ical-launcher';
import { ask, native } from '../native-layer';

@Injectable()
export class PhoneICalLauncher extends ICalLauncher {
  override launch(address: string): Promise<void> {
    return ask(native.iCalSubscriber, (plugin, ...ends) => plugin.subscribe(address, ...ends));
  }
}
