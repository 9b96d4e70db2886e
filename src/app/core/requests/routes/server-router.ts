import { Injectable } from '@angular/core';
import { injectSettings } from '../../settings/settings';
import { segment } from '../api';
import { RouteName, ServerRouteTable } from './server-route-table';

/** Builds an address by its name: router.generate('AuthTokenRoute'). If it has no name, use `injectApi`. */
@Injectable({ providedIn: 'root' })
export class ServerRouter {
  private readonly baseURL = injectSettings().baseURL;

  /** Values at the end of the path may be missing. Values that the path doesn't name are added as the query. */
  generate(route: RouteName, params: Record<string, string | number> = {}): string {
    const pieces = ServerRouteTable[route].split('/');
    while (isMissing(pieces.at(-1), params)) pieces.pop();
    const path = pieces.map((piece) => {
      const name = variable(piece);
      return name ? segment(params[name] ?? '') : piece;
    });
    const rest = Object.entries(params).filter(([name]) => !pieces.includes(`{${name}}`));
    const query = rest.map((pair) => pair.map(encodeURIComponent).join('=')).join('&');
    return this.baseURL + path.join('/') + (query && `?${query}`);
  }
}

const variable = (piece = '') => /^{(\w+)}$/.exec(piece)?.[1];

function isMissing(piece: string | undefined, params: object): boolean {
  const name = variable(piece);
  return name !== undefined && !(name in params);
}
