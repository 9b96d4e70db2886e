/** The text of an imported SVG file. No other text passes for one, so it is safe to put on the page. */
type Svg = string & { readonly isImported: true };

declare module '*.svg' {
  const svg: Svg;
  export default svg;
}
