/*
 * Finds list items whose text contains the title, ignoring case.
 */
import { Page } from '@playwright/test';

export const row = (page: Page, title: string) => page.getByRole('listitem').filter({ hasText: title });
