import { bootstrapApplication } from '@angular/platform-browser';
import { appConfig } from './app/app-config';
import { PageFrame } from './app/shell/page-frame';
import { whenDeviceReady } from './app/phone/device-ready';

whenDeviceReady(() => void bootstrapApplication(PageFrame, appConfig));
