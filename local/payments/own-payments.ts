import { Service } from '../service';

export function ownPaymentRoutes(service: Service): void {
  service.signedIn('GET', '/api/v1/identity/self/invoices', ({ club, person }) =>
    club.invoices.filter((owed) => owed.person === person).map(({ invoice }) => invoice),
  );
  service.signedIn('GET', '/api/v1/identity/self/transactions', ({ club, person }) =>
    club.transactions.filter((paid) => paid.person === person).map(({ transaction }) => transaction),
  );
}
