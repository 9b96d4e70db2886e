import { Injectable, inject } from '@angular/core';
import { RawParams, Transition } from '@uirouter/angular';
import { SessionStorage } from '../storage/key-value-cache';
import { Destination, addressOf } from './previous-state';

const KEY = 'mailErrand';
const WAYS_IN = ['splash', 'login', 'register'];
const FORM_KEY = 'mailErrandForm';

/**
 * Remembers what an e-mail's link asks for, such as an answer to an invitation, until that is done: also while its
 * reader signs in, and when the page has to be loaded again. It isn't kept in the address, because Back would then do
 * the same again.
 */
@Injectable({ providedIn: 'root' })
export class MailErrand {
  private readonly storage = inject(SessionStorage);

  get pending(): (Destination & { address: string }) | undefined {
    return this.storage.get(KEY);
  }

  forget(): void {
    this.storage.remove(KEY);
  }

  /** Keeps what a link brings to the registration form, together with the session that it belongs to. */
  keepForForm(params: RawParams, signedInAt: number | undefined): void {
    this.storage.put(FORM_KEY, { params, signedInAt });
  }

  /** What a link has brought to the registration form, if the session is still the same. It stays after a reload. */
  broughtToForm(signedInAt: number | undefined): RawParams | undefined {
    const kept = this.storage.get<{ params: RawParams; signedInAt?: number }>(FORM_KEY);
    return kept?.signedInAt === signedInAt ? kept?.params : undefined;
  }

  /** Notes what the link to the next page asks for. Whoever goes elsewhere instead, except to sign in, ends that. */
  follow(move: Transition): void {
    const { name = '' } = move.to();
    const params = move.params();
    const address = addressOf(move);
    if (asksForMore(params)) this.storage.put(KEY, { name, params, address });
    else if (!WAYS_IN.includes(name) && this.pending?.address !== address) this.forget();
    if (name !== 'register') this.storage.remove(FORM_KEY);
  }
}

/** Whether the link answers an invitation, or asks for no more e-mails. */
const asksForMore = ({ m, u, resp, mailstop }: RawParams): boolean => Boolean(m && u && resp) || mailstop === 'yes';
