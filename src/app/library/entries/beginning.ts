import { shortened } from '../../core/text/shortened';
import { LibraryItem } from '../library-item';

/** The beginning of a description. Short ones end with dots too, since there is more to the item. */
export const beginningOf = ({ description_plain }: LibraryItem, length: number): string =>
  `${shortened(description_plain, length, '')}...`;
