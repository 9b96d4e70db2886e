/*
 * Lists and removes a team's card accounts, and connects new ones in two steps. A manager first
 * asks for an address that carries a fresh random state, which is remembered together with the
 * team's file. Opening that address shows a form, and sending the form with an e-mail address adds
 * an account to the remembered file. The states live in memory only, so a restart makes open links
 * invalid.
 */
import { randomUUID } from 'node:crypto';
import { paymentCurrencyChoices } from '../../src/app/payments/payment';
import type { PaymentProcessor } from '../../src/app/payments/payment-processor';
import { TeamFile } from '../club';
import { page, text } from '../page';
import { refuse } from '../refusal';
import { Service, TeamCall } from '../service';
import { PAYMENTS } from './books';

const CONNECT = '/local/card-processor';

/** A team's accounts, and a stand-in for the processor's page on which one is connected. */
export function processorRoutes(service: Service): void {
  /** The connections that are being made, by the secret in their address. */
  const begun = new Map<string, TeamFile>();

  service.manager('GET', `${PAYMENTS}/processors`, (call) => call.processors);
  service.manager('DELETE', `${PAYMENTS}/processors/:processor`, (call) => {
    // processorOf throws when no account matches, so indexOf cannot give -1 here, with which
    // splice would remove the last account.
    call.processors.splice(call.processors.indexOf(processorOf(call)), 1);
  });
  service.manager('GET', `${PAYMENTS}/stripe/connect`, (call) => {
    const state = randomUUID();
    begun.set(state, service.fileOf(call));
    return { authorize_url: `${call.request.protocol}://${call.request.host}${CONNECT}?state=${state}` };
  });

  service.app.get<{ Querystring: { state?: string; email?: string } }>(CONNECT, ({ query }, reply) => {
    const { state = '', email } = query;
    const show = (content: string) => reply.type('text/html').send(page('The card processor', content));
    const file = begun.get(state);
    if (!file) return show('<p>This link has been used, or is not valid.</p>');
    if (!email) return show(connectForm(file, state));
    // Each state connects one account: sending the form again finds nothing. Until an e-mail
    // address arrives, the state stays and the form can be reopened.
    begun.delete(state);
    file.processors.push(processorAccount(service.club.nextId(), email));
    return show('<p>The account is connected. You can close this window.</p>');
  });
}

export function processorOf({ processors, params }: TeamCall): PaymentProcessor {
  // A value that is no number becomes NaN, which equals no id, and so ends in the same 404.
  const processor = processors.find(({ id }) => id === Number(params['processor']));
  if (!processor) throw refuse(404, 'This account is no longer connected.');
  return processor;
}

export function processorAccount(id: number, email: string): PaymentProcessor {
  // Keyed by the code in lower case, with the code itself kept inside: CAD gives cad: {
  // iso4217_code: 'CAD' }.
  const currencies = paymentCurrencyChoices.map(({ iso4217_code }) => [iso4217_code.toLowerCase(), { iso4217_code }]);
  return {
    id,
    default_transaction_currency: 'cad',
    payment_processor_account: {
      processor_service_email_address: email,
      processor_type: 'stripe',
      available_transaction_currencies: Object.fromEntries(currencies),
      stripe_publishable_key: `local-account-${id}`,
    },
  };
}

/**
 * With no action or method, the browser sends the form by GET to the page's own address and
 * replaces its query, so the hidden field has to carry the state along.
 */
const connectForm = ({ team }: TeamFile, state: string) => `<form>
  <p>${text(team.name)} wants to take card payments into your account.</p>
  <input type="hidden" name="state" value="${text(state)}" />
  <p><label>The account's e-mail address <input type="email" name="email" required /></label></p>
  <button>Connect</button>
</form>`;
