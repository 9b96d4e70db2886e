/*
 * Shows a warning that the page already contains, with the new message in place of earlier ones,
 * or opens its error dialog; missing elements are skipped.
 */
import { create, show } from '../toolkit/elements';

export function showWarning(id: string | number, message: string): void {
  const warning = document.getElementById(`warning-${id}`);
  if (!warning) return;
  for (const item of warning.querySelectorAll('li')) item.remove();
  warning.querySelector('ul, ol')?.append(create('li', '', message));
  show(warning);
}

export function showErrorModal(): void {
  document.querySelector<HTMLDialogElement>('dialog#error-modal')?.showModal();
}
