import { bootstrapApplication } from '@angular/platform-browser';
import { appConfig } from './app/app-config';
import { openPictureSlot } from './app/core/pictures/picture-slot';
import { PageFrame } from './app/shell/frame/page-frame';
import { whenDeviceReady } from './app/phone/device-ready';

openPictureSlot();
whenDeviceReady(() => void bootstrapApplication(PageFrame, appConfig));
