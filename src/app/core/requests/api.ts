import { injectSettings } from '../settings/settings';

type AddressOf = (path: TemplateStringsArray, ...values: (string | number)[]) => string;

/**
 * Builds an address of the service: api`/api/v1/teams/${token}/events/${id}`.
 * Each value is escaped: even with a slash in it, it is only one segment of the path.
 */
export function injectApi(): AddressOf {
  const { baseURL } = injectSettings();
  return (path, ...values) => baseURL + String.raw({ raw: path }, ...values.map(segment));
}

export function segment(value: string | number): string {
  const text = String(value);
  if (text === '' || text === '.' || text === '..') throw new Error(`"${text}" cannot be part of an address`);
  return encodeURIComponent(text);
}
