import { EnvironmentProviders, inject, provideEnvironmentInitializer } from '@angular/core';
import { MatIconRegistry } from '@angular/material/icon';
import { DomSanitizer } from '@angular/platform-browser';
import close from '@material-symbols/svg-400/outlined/close.svg';
import menu from '@material-symbols/svg-400/outlined/menu.svg';
import fileUpload from '../../../../assets/themes/kestrune4/fonts/material-icons/file_upload_light.svg';
import email from '../../../../assets/themes/kestrune4/images/email-share-icon.svg';
import facebook from '../../../../assets/themes/kestrune4/images/facebook-share-icon.svg';
import mindAtPlay from '../../../../assets/themes/kestrune4/images/map-icon.svg';
import twitter from '../../../../assets/themes/kestrune4/images/twitter-share-icon.svg';
import vantreo from '../../../../assets/themes/kestrune4/images/vantreo_blue_small_icon.svg';

/** The icons in use, for <mat-icon svgIcon="close" />. */
const icons = { close, menu };

/** The theme's own icons; they come with the program, so that no menu waits for them. */
const themeIcons = {
  'email-icon': email,
  'facebook-icon': facebook,
  'file-upload-light': fileUpload,
  'map-icon': mindAtPlay,
  'twitter-icon': twitter,
  'vx-icon-dark': vantreo,
};

export function provideIcons(): EnvironmentProviders {
  return provideEnvironmentInitializer(() => {
    const registry = inject(MatIconRegistry);
    const sanitizer = inject(DomSanitizer);
    for (const [name, svg] of Object.entries({ ...icons, ...themeIcons })) {
      registry.addSvgIconLiteral(name, sanitizer.bypassSecurityTrustHtml(svg));
    }
  });
}
