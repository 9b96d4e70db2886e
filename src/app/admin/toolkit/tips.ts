import { create } from './elements';
import { onEach } from './hooks';

/** The distance of a bubble from its element and from the window's edge, in pixels. */
const GAP = 8;

/** A text below an element. It shows for one element at a time. */
class Bubble {
  owner: HTMLElement | undefined;
  private readonly element: HTMLElement;

  constructor(id: string) {
    this.element = Object.assign(create('div', 'qz-bubble'), { id, role: 'tooltip', popover: 'manual' });
    document.addEventListener('keydown', ({ key }) => key === 'Escape' && this.close());
  }

  open(owner: HTMLElement, ...content: (Node | string)[]): void {
    this.close();
    this.owner = owner;
    this.element.replaceChildren(...content);
    // Browsers without popovers show it above the page too, as its last element.
    document.body.appendChild(this.element).showPopover?.();
    owner.setAttribute('aria-describedby', `${owner.getAttribute('aria-describedby') ?? ''} ${this.element.id}`);
    this.placeBelow(owner.getBoundingClientRect());
  }

  close(): void {
    const described = this.owner?.getAttribute('aria-describedby') ?? '';
    this.owner?.setAttribute('aria-describedby', described.replace(` ${this.element.id}`, ''));
    this.owner = undefined;
    this.element.remove();
  }

  private placeBelow({ left, width, bottom }: DOMRect): void {
    const own = this.element.offsetWidth;
    const start = Math.min(left + (width - own) / 2, document.documentElement.clientWidth - own - GAP);
    this.element.style.left = `${scrollX + Math.max(GAP, start)}px`;
    this.element.style.top = `${scrollY + bottom + GAP}px`;
  }
}

/** An element's title. It is moved to another attribute, since the browser would show it as well. */
function titleOf(element: HTMLElement): string {
  if (element.title) {
    element.dataset['title'] = element.title;
    if (!element.textContent?.trim()) element.ariaLabel ??= element.title;
    element.removeAttribute('title');
  }
  return element.dataset['title'] ?? '';
}

export function startTooltips(): void {
  const hook = '.show-tooltip, .qz-tooltip';
  const tooltip = new Bubble('qz-tooltip');
  const open = (element: HTMLElement) => titleOf(element) && tooltip.open(element, titleOf(element));
  for (const type of ['mouseover', 'focusin']) onEach(hook, type, open);
  for (const type of ['mouseout', 'focusout']) onEach(hook, type, () => tooltip.close());
}

export function startPopovers(): void {
  const popover = new Bubble('qz-popover');
  onEach('html', 'click', (_, { target }) => {
    if ((target as Element).closest('.qz-bubble')) return;
    const element = (target as Element).closest<HTMLElement>('.show-popover');
    if (!element || element === popover.owner) return popover.close();
    popover.open(element, create('strong', '', titleOf(element)), element.dataset['content'] ?? '');
  });
}
