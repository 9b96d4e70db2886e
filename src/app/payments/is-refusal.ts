import { failureStatus, fieldErrors } from '../core/requests/failure';

/** Whether the service said no. After any other failure it may have done what it was asked. */
export function isRefusal(failure: unknown): boolean {
  const status = failureStatus(failure);
  return status === undefined ? Object.keys(fieldErrors(failure)).length > 0 : status >= 400 && status < 500;
}
