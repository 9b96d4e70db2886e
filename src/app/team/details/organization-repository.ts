import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { injectApi } from '../../core/requests/api';
import { Organization } from '../team';

@Injectable({ providedIn: 'root' })
export class OrganizationRepository {
  private readonly http = inject(HttpClient);
  private readonly api = injectApi();

  getOrganizations(): Observable<Organization[]> {
    return this.http.get<Organization[]>(this.api`/api/v1/organizations`);
  }
}
