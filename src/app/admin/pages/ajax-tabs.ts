/*
 * Loads panes from the site when their tabs are shown, and opens the tab that the address names.
 * `showTab` fires an event on the link, and `loadPane` answers it by filling the pane, anew at
 * each showing.
 */
import { addSpinner } from '../toolkit/elements';
import { onEach, whenShownAgain } from '../toolkit/hooks';
import { fill } from '../toolkit/site-requests';
import { BEFORE_SHOW, TAB_LINK, paneOf, showTab, targetOf } from '../toolkit/tabs';

const ON_DEMAND = `.ajax-tabs ${TAB_LINK}[data-href]`;

/** Panes that have been loaded. They stay visible while they load again, and only their link shows a spinner. */
const filledPanes = new WeakSet<Element>();

export function loadTabsOnDemand(): void {
  onEach(ON_DEMAND, BEFORE_SHOW, loadPane);
  whenShownAgain(() => {
    const shown = document.querySelectorAll<HTMLElement>(`${ON_DEMAND}[aria-current="true"]`);
    for (const link of shown) void loadPane(link);
  });
}

async function loadPane(link: HTMLElement): Promise<void> {
  const pane = paneOf(link);
  if (!pane) return;
  const spinners = (filledPanes.has(pane) ? [link] : [link, pane]).map((place) => addSpinner(place, 'tiny'));
  if (await fill(pane, link.dataset['href'] ?? '', () => loadPane(link))) filledPanes.add(pane);
  // A successful `fill` has already replaced the pane's content, spinner included; removing that
  // one again does nothing.
  for (const spinner of spinners) spinner.remove();
}

export function showTabOfAddress(): void {
  // "#members" splits into '' and "members". Without a fragment the second part is undefined, and
  // the page keeps its tab.
  const [, fragment] = location.hash.split('#');
  if (!fragment) return;
  const links = [...document.querySelectorAll<HTMLElement>(`.nav-tabs ${TAB_LINK}`)];
  const named = links.find((link) => targetOf(link) === `#${fragment}`);
  if (named) showTab(named);
}
