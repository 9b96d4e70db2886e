/**
 * Choices for how long a page may be, in ascending order.
 */
export const PAGE_LENGTHS = [15, 25, 50, 100];
