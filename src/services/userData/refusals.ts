import * as v from 'valibot';
import { isDenied } from '../isDenied';
import { UserDataApiError } from './client';

/** Not logged in any more, too slow, too early, too many: that may be otherwise the next time. */
const PASSING = [401, 408, 425, 429];

/** A call that has lost its sense. */
export class PointlessError extends Error {}

/** Trying again can't help. */
export function isRefusal(error: unknown): boolean {
  if (error instanceof PointlessError || error instanceof v.ValiError || isDenied(error)) return true;
  if (!(error instanceof UserDataApiError)) return false;
  const { status, code, isReadable } = error;
  // It may be a hotel's network that refuses, or a reason that broke off.
  return isReadable && status >= 400 && status < 500 && !PASSING.includes(status) && code !== 'DEVICE_NOT_FOUND';
}

/** Whether the service has surely not done what was asked for. */
export const isUndone = (error: unknown): boolean =>
  error instanceof UserDataApiError && (error.status < 500 || error.status === 503);

/** Whether the service breaks on it, rather than being out of reach. */
export const isFault = (error: unknown): boolean =>
  error instanceof UserDataApiError && (error.status === 500 || (error.status < 500 && !error.isReadable));
