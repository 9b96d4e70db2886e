import { shortened } from '../../core/text/shortened';
import { LibraryItem } from '../library-item';

/** How a description begins. The dots follow a short one too: it says that there is more to the item. */
export const beginningOf = ({ description_plain }: LibraryItem, length: number): string =>
  `${shortened(description_plain, length, '')}...`;
