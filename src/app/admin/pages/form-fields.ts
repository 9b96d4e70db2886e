/*
 * Helps with filling in forms: region selectors, web addresses and tips. The latter two listen on
 * the document, so fields added later are covered too.
 */
import { show } from '../toolkit/elements';
import { onEach } from '../toolkit/hooks';

/** Fills the region selectors with these regions, which are given as names by their codes. */
export function writeRegionOption(data: Record<string, string> | null, state_code?: string | number): void {
  for (const selector of document.querySelectorAll('form select.region-selector')) {
    const regions = Object.entries(data ?? {});
    // Codes are compared as texts, so the number 12 selects the key "12".
    const chosen = String(state_code || '');
    selector.replaceChildren(...regions.map(([code, name]) => new Option(name, code, false, code === chosen)));
    show(selector.closest('div'));
  }
}

export function completeWebAddresses(): void {
  onEach<HTMLInputElement>('input[type="url"]', 'focusout', (input) => {
    if (input.value && !/^(https?)?:\/\//i.test(input.value)) input.value = `http://${input.value}`;
  });
}

export function showInputTips(): void {
  onEach('input.hidden-tip[target-tip-selector]', 'focusin', (input) => {
    const target = document.querySelector(input.getAttribute('target-tip-selector') ?? '');
    if (!target) return;
    // Copied into an array because `childNodes` is live and would lose these nodes when the text
    // is replaced. Putting back the nodes themselves keeps their listeners.
    const content = [...target.childNodes];
    target.setAttribute('old-tip', target.innerHTML);
    target.textContent = input.getAttribute('hidden-tip');
    const putBack = () => {
      target.replaceChildren(...content);
      target.setAttribute('old-tip', '');
    };
    input.addEventListener('focusout', putBack, { once: true });
  });
}
