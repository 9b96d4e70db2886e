/** A plain page of the local service. */
export const page = (title: string, content: string): string => `<!doctype html>
<html lang="en">
  <meta charset="utf-8" />
  <meta name="viewport" content="width=device-width, initial-scale=1" />
  <title>${title}</title>
  <style>
    body { max-width: 640px; margin: 32px auto; padding: 0 16px; font: 16px/1.5 system-ui, sans-serif; }
    article { margin: 16px 0; padding: 16px; border: 1px solid #ccc; border-radius: 8px; }
    footer { margin: -12px 16px 0; font-size: 14px; text-align: end; }
    h2 { margin: 0; font-size: 18px; }
    h1 { font-size: 24px; }
    p, button { margin: 8px 0 0; }
    input { display: block; box-sizing: border-box; width: 100%; }
    input, button { padding: 8px 12px; font: inherit; }
  </style>
  <h1>${title}</h1>
  ${content}
</html>`;

/**
 * The ampersand must go first, or the one in a fresh &lt; would be escaped again. Quotes are
 * replaced so that a value also fits into a double-quoted attribute, as the plan records need. The
 * page function inserts its arguments unchanged, so callers escape them with this.
 */
export const text = (value: string): string =>
  value.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('"', '&quot;');
