/*
 * Reads the organizations from the server as a typed list, using the request helpers of its base
 * class.
 */
import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { Repository } from '../../core/requests/repository';
import { Organization } from '../team';

@Injectable({ providedIn: 'root' })
export class OrganizationRepository extends Repository {
  getOrganizations(): Observable<Organization[]> {
    return this.server.get(this.api`/api/v1/organizations`).list();
  }
}
