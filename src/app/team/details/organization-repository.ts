import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { injectApi } from '../../core/requests/api';
import { Server } from '../../core/requests/server';
import { Organization } from '../team';

@Injectable({ providedIn: 'root' })
export class OrganizationRepository {
  private readonly server = inject(Server);
  private readonly api = injectApi();

  getOrganizations(): Observable<Organization[]> {
    return this.server.get(this.api`/api/v1/organizations`).list();
  }
}
