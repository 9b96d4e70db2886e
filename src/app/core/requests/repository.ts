import { inject } from '@angular/core';
import { injectApi } from './api';
import { Server } from './server';

/** What a repository extends, so that it holds nothing but its requests. */
export abstract class Repository {
  protected readonly server = inject(Server);
  protected readonly api = injectApi();
}
