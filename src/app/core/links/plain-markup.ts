/** The attributes that markup may have. A class, a role or a name could make it look or act like our own page. */
const ATTRIBUTES =
  'align alt border cellpadding colspan controls dir height href lang rowspan src start title valign width'.split(' ');
const EMPHASIS = 'b, em, i, s, strong, u';

/** Markup that can't look or act like a part of the page around it. */
export function plainMarkup(markup: string): string {
  const body = parsed(markup);
  keepAttributes(body, ATTRIBUTES);
  return body.innerHTML;
}

/** Somebody's name: of its markup, only the emphasis stays. */
export function emphasisOnly(name: string): string {
  if (!/[<&]/.test(name)) return name;
  const body = parsed(name);
  for (const element of body.querySelectorAll('script, style')) element.remove();
  for (const element of body.querySelectorAll(`:not(${EMPHASIS})`)) element.replaceWith(...element.childNodes);
  keepAttributes(body, []);
  return body.innerHTML;
}

/** Scripts don't run and pictures aren't loaded in a document that is parsed like this. */
const parsed = (markup: string): HTMLElement => new DOMParser().parseFromString(markup, 'text/html').body;

function keepAttributes(body: HTMLElement, kept: string[]): void {
  for (const element of body.querySelectorAll('*')) {
    for (const name of element.getAttributeNames()) if (!kept.includes(name)) element.removeAttribute(name);
  }
}
