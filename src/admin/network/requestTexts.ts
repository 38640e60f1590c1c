import type { LoggedRequest } from '@/platform/requestLog';
import { toJson } from '../cards/toJson';
import { colors } from './colors';

export function statusColor({ status, error }: LoggedRequest): string {
  if (error || (status && status >= 400)) return colors.bad;
  if (!status) return colors.muted;
  return status >= 300 ? colors.warning : colors.good;
}

/** "…" while the answer is still to come. */
export const statusText = ({ status, error }: LoggedRequest): string => String(status ?? (error ? 'failed' : '…'));

export const durationText = ({ duration }: LoggedRequest): string => (duration === undefined ? '' : `${duration} ms`);

/** The address as host and the rest. */
export function splitUrl(url: string): { host: string; path: string } {
  const [, host = '', path = url] = /^\w+:\/\/([^/?#]+)(.*)$/.exec(url) ?? [];
  return { host, path: path || '/' };
}

/** Bodies arrive in one line. */
export function readableBody(body: string): string {
  try {
    return toJson(JSON.parse(body), '  ');
  } catch {
    return body;
  }
}
