import { minute, week } from '@/core/times';
import { serviceNow } from '@/core/serviceTime';
import { doc, getDoc, getFirestore } from '@/platform/documents';
import type { RemarkPath } from '../talk/ids';
import { readVisible } from '../talk/visibility';
import { isNotFound } from './client';
import { beforeCall } from './owner';
import { PointlessError } from './refusals';

/** A slow service may have a remark this long after its author's device has sent it. */
const LONGEST_WAY = 2 * minute;

/** The service gets to know a remark within this time, or never. */
const LONGEST_WAIT = week;

/**
 * Fails for good when somebody has deleted or hidden a remark: the service's copy, or a call about it, would bring it
 * back. `path` leads to its document; without one, or without a connection, nobody can say.
 */
export async function mustStand(path: RemarkPath | undefined) {
  const found = path ? await beforeCall(getDoc(doc(getFirestore(), path)).catch(() => undefined)) : undefined;
  const data = found?.data();
  if (found && (!data || (typeof data.visible === 'string' && readVisible(data.visible) !== 'visible')))
    throw new PointlessError('It was taken away meanwhile.');
  return data;
}

/**
 * For calls that take a remark away: one that the service doesn't have may be on its way there, and would come back. The
 * error stands once that is over; `at` tells when the remark was taken away.
 */
export function awaitArrival(error: unknown, at: number | undefined): never {
  if (!isNotFound(error) || at === undefined || at < serviceNow() - LONGEST_WAY) throw error;
  throw new Error('The service may be about to get it.');
}

/**
 * For calls about a remark that the service lacks: its author's outbox may still bring it, so they wait. The error that
 * it isn't there stands when it will never come.
 */
export async function awaitRemark(error: unknown, path: RemarkPath | undefined): Promise<never> {
  if (!isNotFound(error) || !path) throw error;
  const created_at = Number((await mustStand(path))?.created_at ?? Infinity);
  if (created_at < serviceNow() - LONGEST_WAIT) throw error;
  throw new Error('The service is still to get what this is about.');
}
