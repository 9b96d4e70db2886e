import { Injectable, inject } from '@angular/core';
import { RawParams, Transition, UIRouterGlobals } from '@uirouter/angular';
import { SessionStorage } from '../storage/key-value-cache';
import { Destination } from './previous-state';

const KEY = 'mailErrand';
const WAYS_IN = ['splash', 'login', 'register'];
const FORM_KEY = 'mailErrandForm';

/**
 * Remembers what an e-mail's link asks for, such as an answer to an invitation, until its reader has signed in. It
 * is still known after a reload. It isn't kept in the address, because Back would then do the same again.
 */
@Injectable({ providedIn: 'root' })
export class MailErrand {
  private readonly globals = inject(UIRouterGlobals);
  private readonly storage = inject(SessionStorage);

  get pending(): Destination | undefined {
    return this.storage.get(KEY);
  }

  /** Keeps what the link to the open page asks for. While another page is opening, that one counts. */
  keep(): void {
    const { current, transition } = this.globals;
    const { name } = transition?.to() ?? current;
    const params = transition?.params() ?? this.globals.params;
    if (asksForMore(params)) this.storage.put(KEY, { name, params });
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

  /** Forgets everything when a page opens that isn't one of the ways to sign in. */
  follow(move: Transition): void {
    const { name = '' } = move.to();
    if (!WAYS_IN.includes(name)) this.forget();
    if (name !== 'register') this.storage.remove(FORM_KEY);
  }
}

/** Whether the link answers an invitation, or asks for no more e-mails. */
const asksForMore = ({ m, u, resp, mailstop }: RawParams): boolean => Boolean(m && u && resp) || mailstop === 'yes';
