/** An account at a card processor, into which a team's card payments go. */
export interface PaymentProcessor {
  id: number;
  /** A key of the account's currencies. */
  default_transaction_currency: string;
  payment_processor_account: {
    processor_service_email_address: string;
    processor_type: string;
    available_transaction_currencies?: Record<string, { iso4217_code: string } | undefined> | null;
    stripe_publishable_key: string;
  } | null;
}
