import { injectSettings } from './settings';

/** The address of one of the theme's pictures. */
export const injectThemePicture = (file: string): string =>
  `${injectSettings().assetPathPrefix}/themes/kestrune4/images/${file}`;
