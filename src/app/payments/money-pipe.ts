/*
 * Lends money to templates. As a pure pipe it runs again only when an argument changes.
 */
import { Pipe, PipeTransform } from '@angular/core';
import { money } from './money';

/** {{ invoice.amount | qzMoney: invoice.currency_symbol }} */
@Pipe({ name: 'qzMoney' })
export class Money implements PipeTransform {
  readonly transform = money;
}
