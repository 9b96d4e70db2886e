/** Sets a deployment's settings in the head of the built start page, by the ids of their elements. */
export function startPage(html: string, settings: Record<string, string>): string {
  return Object.entries(settings).reduce((page, [id, value]) => {
    const element = new RegExp(`(<(?:link|meta) id="${id}" (?:href|content)=")[^"]*(")`);
    if (!element.test(page)) throw new Error(`The start page has no setting "${id}"`);
    return page.replace(element, (_, before: string, after: string) => before + attribute(value) + after);
  }, html);
}

export const attribute = (value: string) =>
  value.replaceAll('&', '&amp;').replaceAll('"', '&quot;').replaceAll('<', '&lt;');
