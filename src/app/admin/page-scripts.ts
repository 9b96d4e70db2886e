// The classic script of every administration page. It uses no framework: see README.md for what it offers.
import { loadTabsOnDemand, showTabOfAddress } from './pages/ajax-tabs';
import { completeWebAddresses, showInputTips, writeRegionOption } from './pages/form-fields';
import * as people from './pages/people';
import { fuzzyNum, registerPrettyNumbers } from './pages/pretty-numbers';
import { getTimezoneName } from './pages/time-zone-name';
import { showErrorModal, showWarning } from './pages/warnings';
import { startDataTables } from './toolkit/data-tables';
import { whenReady } from './toolkit/hooks';
import { startTabs } from './toolkit/tabs';
import { startPopovers, startTooltips } from './toolkit/tips';
import './toolkit/toolkit.css';
import { startLoaders } from './widgets/loaders';
import { startNotificationBox } from './widgets/notification-box';
import { startSwitchWidgets } from './widgets/switch-widgets';
import { startVerificationLinks } from './widgets/verification-links';

const isFunction = (value: unknown): boolean => typeof value === 'function';

// Scripts outside the modules can reach these functions by their global names. All exports of
// `people` are copied as well, so renaming one of them renames a global.
Object.assign(window, people, {
  fuzzyNum,
  getTimezoneName,
  isFunction,
  showErrorModal,
  showWarning,
  writeRegionOption,
});

// These four only register listeners on the document, so the elements they serve need not exist
// yet.
startDataTables();
startPopovers();
startTabs();
startTooltips();

completeWebAddresses();
loadTabsOnDemand();
// A comparison is looked up when a heading is clicked, so it may be registered after the tables
// have started.
registerPrettyNumbers();
showInputTips();

startLoaders();
startNotificationBox();
startSwitchWidgets();
startVerificationLinks();

// Comes after `loadTabsOnDemand`, whose listener must already be there when the named tab is
// shown, and waits for the links to be parsed.
whenReady(showTabOfAddress);
