/*
 * Puts a fixed set of SVG drawings into Material's icon registry, so that templates can ask for
 * them by name. The imports give the markup of each drawing as text, two tables map names to that
 * text, and `provideIcons` copies both tables into the registry at startup. A new icon therefore
 * needs an import and a table entry. The names are plain strings in templates, so the compiler
 * doesn't notice when a renamed key leaves a template behind; the icon is then missing at run
 * time. The `Icon` component takes its markup directly and doesn't read this registry.
 */
import { EnvironmentProviders, inject, provideEnvironmentInitializer } from '@angular/core';
import { MatIconRegistry } from '@angular/material/icon';
import { DomSanitizer } from '@angular/platform-browser';
import accountCircle from '@material-symbols/svg-400/outlined/account_circle.svg';
import arrowUpward from '@material-symbols/svg-400/outlined/arrow_upward.svg';
import calendarMonth from '@material-symbols/svg-400/outlined/calendar_month.svg';
import check from '@material-symbols/svg-400/outlined/check.svg';
import chevronLeft from '@material-symbols/svg-400/outlined/chevron_left.svg';
import chevronRight from '@material-symbols/svg-400/outlined/chevron_right.svg';
import close from '@material-symbols/svg-400/outlined/close.svg';
import remove from '@material-symbols/svg-400/outlined/delete.svg';
import event from '@material-symbols/svg-400/outlined/event.svg';
import exitToApp from '@material-symbols/svg-400/outlined/exit_to_app.svg';
import forum from '@material-symbols/svg-400/outlined/forum.svg';
import forward from '@material-symbols/svg-400/outlined/forward.svg';
import group from '@material-symbols/svg-400/outlined/group.svg';
import groups from '@material-symbols/svg-400/outlined/groups.svg';
import home from '@material-symbols/svg-400/outlined/home.svg';
import image from '@material-symbols/svg-400/outlined/image.svg';
import info from '@material-symbols/svg-400/outlined/info.svg';
import keyboardArrowDown from '@material-symbols/svg-400/outlined/keyboard_arrow_down.svg';
import keyboardArrowUp from '@material-symbols/svg-400/outlined/keyboard_arrow_up.svg';
import language from '@material-symbols/svg-400/outlined/language.svg';
import locationOn from '@material-symbols/svg-400/outlined/location_on.svg';
import mail from '@material-symbols/svg-400/outlined/mail.svg';
import map from '@material-symbols/svg-400/outlined/map.svg';
import markEmailUnread from '@material-symbols/svg-400/outlined/mark_email_unread.svg';
import menu from '@material-symbols/svg-400/outlined/menu.svg';
import monitoring from '@material-symbols/svg-400/outlined/monitoring.svg';
import notifications from '@material-symbols/svg-400/outlined/notifications.svg';
import payments from '@material-symbols/svg-400/outlined/payments.svg';
import personAdd from '@material-symbols/svg-400/outlined/person_add.svg';
import personRemove from '@material-symbols/svg-400/outlined/person_remove.svg';
import repeat from '@material-symbols/svg-400/outlined/repeat.svg';
import schedule from '@material-symbols/svg-400/outlined/schedule.svg';
import search from '@material-symbols/svg-400/outlined/search.svg';
import settings from '@material-symbols/svg-400/outlined/settings.svg';
import shieldPerson from '@material-symbols/svg-400/outlined/shield_person.svg';
import stars from '@material-symbols/svg-400/outlined/stars.svg';
import strategy from '@material-symbols/svg-400/outlined/strategy.svg';
import toggleOn from '@material-symbols/svg-400/outlined/toggle_on.svg';
import warning from '@material-symbols/svg-400/outlined/warning.svg';
import waterBottle from '@material-symbols/svg-400/outlined/water_bottle.svg';
import fileUpload from '../../../../assets/themes/kestrune4/fonts/material-icons/file_upload_light.svg';
import email from '../../../../assets/themes/kestrune4/images/email-share-icon.svg';
import facebook from '../../../../assets/themes/kestrune4/images/facebook-share-icon.svg';
import mindAtPlay from '../../../../assets/themes/kestrune4/images/map-icon.svg';
import twitter from '../../../../assets/themes/kestrune4/images/twitter-share-icon.svg';
import vantreo from '../../../../assets/themes/kestrune4/images/vantreo_blue_small_icon.svg';

/** The icons in use, for <mat-icon svgIcon="close" />. */
const icons = {
  account_circle: accountCircle,
  arrow_upward: arrowUpward,
  calendar_month: calendarMonth,
  check,
  chevron_left: chevronLeft,
  chevron_right: chevronRight,
  close,
  delete: remove,
  event,
  exit_to_app: exitToApp,
  forum,
  forward,
  group,
  groups,
  home,
  image,
  info,
  keyboard_arrow_down: keyboardArrowDown,
  keyboard_arrow_up: keyboardArrowUp,
  language,
  location_on: locationOn,
  mail,
  map,
  mark_email_unread: markEmailUnread,
  menu,
  monitoring,
  notifications,
  payments,
  person_add: personAdd,
  person_remove: personRemove,
  repeat,
  schedule,
  search,
  settings,
  shield_person: shieldPerson,
  stars,
  strategy,
  toggle_on: toggleOn,
  warning,
  water_bottle: waterBottle,
};

/** The theme's own icons; they come with the program, so that no menu waits for them. */
const themeIcons = {
  'email-icon': email,
  'facebook-icon': facebook,
  'file-upload-light': fileUpload,
  'map-icon': mindAtPlay,
  'twitter-icon': twitter,
  'vx-icon-dark': vantreo,
};

/**
 * Belongs among the providers of the application or of a route, since Angular doesn't accept
 * `EnvironmentProviders` in a component. The work is done when the injector that holds them is
 * created, before components below it are drawn, so their first lookup of a name already finds it.
 * Nothing here is loaded or awaited: the markup is part of the program.
 */
export function provideIcons(): EnvironmentProviders {
  // Angular calls this function in an injection context, which is why `inject` works inside it.
  return provideEnvironmentInitializer(() => {
    const registry = inject(MatIconRegistry);
    const sanitizer = inject(DomSanitizer);
    // Both tables share one set of names. With the same key in both, the spread would keep only
    // the theme's drawing; now none overlap, as "map" and "map-icon" are different keys.
    for (const [name, svg] of Object.entries({ ...icons, ...themeIcons })) {
      // The registry cleans literals as HTML, which would strip the SVG elements from a plain
      // string. The bypass hands the markup over unchanged, so only drawings built into the
      // program may come this way, never text that a person or a server supplies.
      registry.addSvgIconLiteral(name, sanitizer.bypassSecurityTrustHtml(svg));
    }
  });
}
