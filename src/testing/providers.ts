import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { EnvironmentProviders, Provider } from '@angular/core';
import { SETTINGS, Settings, readSettings } from '../app/core/settings/settings';
import { requestPipeline } from '../app/request-pipeline';

/** The whole request pipeline over a network that the test answers; the service is at "https://zave.test". */
export function provideService(settings: Partial<Settings> = {}): (Provider | EnvironmentProviders)[] {
  return [
    provideHttpClient(withInterceptors(requestPipeline)),
    provideHttpClientTesting(),
    {
      provide: SETTINGS,
      useFactory: () => ({
        ...readSettings(document),
        baseURL: 'https://zave.test',
        api_version: '1.0.5',
        ...settings,
      }),
    },
  ];
}
