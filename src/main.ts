/*
 * Prepares the page and bootstraps `PageFrame`. The mobile setting decides whether the
 * configuration first goes through `onPhone`, whose module is loaded only in that case.
 */
import { ApplicationConfig } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { appConfig } from './app/app-config';
import { openPictureSlot } from './app/core/pictures/picture-slot';
import { readSettings } from './app/core/settings/settings';
import { ignoreLatePresses } from './app/core/tasks/late-presses';
import { PageFrame } from './app/shell/frame/page-frame';

const start = (config: ApplicationConfig) => void bootstrapApplication(PageFrame, config);

// Both calls come before either way of starting, so they are done when Angular begins.
openPictureSlot();
ignoreLatePresses();
if (readSettings(document).isMobile)
  void import('./app/phone/mobile-support').then((m) => m.onPhone(appConfig)).then(start);
else start(appConfig);
