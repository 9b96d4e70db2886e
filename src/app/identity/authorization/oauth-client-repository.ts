import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { forAnyone } from '../../core/pipeline/request-options';
import { ServerRouter } from '../../core/requests/routes/server-router';
import { Server } from '../../core/requests/server';

/** What another application asks for. */
export interface OAuthRequest {
  client_id: string;
  response_type: string;
  redirect_uri: string;
  state: string;
  scope: string;
}

/** The application that asks, as the service knows it. */
export interface OAuthClient {
  client_id: string;
  /** A PNG in Base64. */
  display_image: string | null;
  redirect_uri: string;
}

@Injectable({ providedIn: 'root' })
export class OAuthClientRepository {
  private readonly server = inject(Server);
  private readonly router = inject(ServerRouter);

  /** Gives the application. Fails if the service doesn't know it or refuses its request. */
  check(asked: Partial<OAuthRequest>): Observable<OAuthClient> {
    return this.server.get(this.router.generate('CheckOAuthAuthorizeParams', asked), { context: forAnyone() }).record();
  }

  /** Gives the address to go on to. */
  decide(allow: boolean, asked: Partial<OAuthRequest>): Observable<{ redirect?: string }> {
    return this.server.post(this.router.generate('AuthorizeOAuthClient'), { allow, ...asked }).recordOrEmpty();
  }
}
