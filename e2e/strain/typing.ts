import { ElementHandle, Page } from '@playwright/test';

type Field = HTMLInputElement | HTMLTextAreaElement;

/** Types real keys into one field of each kind, and tells of those that don't take them all. */
export class Typing {
  private readonly tried = new Set<string>();

  constructor(private readonly page: Page) {}

  async faults(): Promise<string[]> {
    const faults: string[] = [];
    for (const field of await this.page.locator('input, textarea').filter({ visible: true }).elementHandles()) {
      const kind = await field.evaluate(kindOf);
      if (!kind || this.tried.has(kind)) continue;
      this.tried.add(kind);
      faults.push(...(await this.tryKeys(field as ElementHandle<Field>, kind)));
    }
    return faults;
  }

  /** Leaves the field as it was. */
  private async tryKeys(field: ElementHandle<Field>, kind: string): Promise<string[]> {
    const { keyboard } = this.page;
    // With a blank, which would get lost if the text were trimmed or replaced while someone types.
    const text = (await field.getAttribute('type')) === 'number' ? '12' : 'a 1b';
    const stored = await field.inputValue();
    await field.focus();
    await keyboard.press('End');
    await keyboard.type(text);
    const typed = await field.evaluate(valueOnceDrawn);
    for (let left = text.length; left > 0; left--) await keyboard.press('Backspace');
    const rubbedOut = await field.evaluate(valueOnceDrawn);
    return [
      ...(typed === stored + text ? [] : [`${kind}: "${text}" typed behind "${stored}" gives "${typed}"`]),
      ...(rubbedOut === stored ? [] : [`${kind}: rubbing out leaves "${rubbedOut}" of "${stored}"`]),
    ];
  }
}

/** Runs in the page. Empty where nobody can type, also behind a menu. */
function kindOf(field: Element): string {
  const shut = ':disabled, :read-only, [inert] *, body:has(.cdk-overlay-backdrop) :not(.cdk-overlay-container *)';
  if (!field.isConnected || field.matches(shut)) return '';
  const ownerOf = (one: Element | null): string =>
    !one || one.localName.startsWith('qz-') ? (one?.localName ?? '') : ownerOf(one.parentElement);
  const { labels, placeholder } = field as Field;
  const name = field.getAttribute('formcontrolname') ?? field.ariaLabel ?? labels?.[0]?.textContent.trim();
  return `${ownerOf(field)} ${name ?? placeholder}`;
}

/** Runs in the page. */
async function valueOnceDrawn(field: Field): Promise<string> {
  await new Promise(requestAnimationFrame);
  return field.value;
}
