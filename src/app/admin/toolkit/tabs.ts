import { onEach } from './hooks';

export const TAB_LINK = 'a[data-toggle="tab"]';

/** This event is fired on a tab's link just before its pane is shown. */
export const BEFORE_SHOW = 'qz.tab.show';

export const targetOf = (link: HTMLElement): string => link.dataset['target'] ?? link.getAttribute('href') ?? '';

export const paneOf = (link: HTMLElement): HTMLElement | null => document.getElementById(targetOf(link).slice(1));

/** The element that gets the class "active". */
const tabOf = (link: HTMLElement) => link.closest('li') ?? link;

export function startTabs(): void {
  onEach(TAB_LINK, 'click', (link, event) => {
    event.preventDefault();
    if (!tabOf(link).classList.contains('active')) showTab(link);
  });
}

export function showTab(link: HTMLElement): void {
  link.dispatchEvent(new Event(BEFORE_SHOW, { bubbles: true }));
  for (const one of tabOf(link).parentElement?.querySelectorAll<HTMLElement>(TAB_LINK) ?? []) {
    one.setAttribute('aria-current', String(one === link));
    for (const part of [tabOf(one), paneOf(one)]) part?.classList.toggle('active', one === link);
  }
}
