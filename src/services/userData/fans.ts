import * as v from 'valibot';
import type { ApiMode } from '@/core/admin/flags';
import { answerPatience } from '@/core/times';
import { answerWithin } from '@/core/utils/timeout';
import { auth } from '@/platform/auth';
import { pathSegment } from '../api/query';
import { list, neededText, optional, read, sentNumber, sentText } from '../schemas';
import { callDirectly } from './direct';

// Reads that answer null on any failure, and after ten seconds: their callers go on with the document database.

/** What the service says, null for a record that it lacks; undefined on any failure. */
async function apiGet(mode: ApiMode, path: () => string, isTokenNeeded = false): Promise<unknown> {
  try {
    const token = await auth().currentUser?.getIdToken();
    if (isTokenNeeded && !token) return undefined;
    const { isOk, status, data } = await answerWithin(answerPatience, (signal) =>
      callDirectly(mode, path(), { token, signal }),
    );
    return isOk || status === 404 ? data : undefined;
  } catch {
    return undefined;
  }
}

const ownProfile = v.object({ display_name: sentText, photo_url: sentText });

type OwnPublicProfile = { name?: string | null; photo?: string | null };

/** The signed-in user's name and photo, as far as the service has any. */
export async function fetchMysqlOwnPublicProfile(mode: ApiMode, userId: string): Promise<OwnPublicProfile | null> {
  if (userId !== auth().currentUser?.uid) return null;
  const profile = read(v.nullable(ownProfile), await apiGet(mode, () => '/v2/me', true));
  return profile === undefined ? null : { name: profile?.display_name, photo: profile?.photo_url };
}

const fanSummary = v.object({ total_stars: sentNumber, fan_score: sentNumber });

export async function fetchMysqlBoxerFanCount(mode: ApiMode, boxerId: string): Promise<number | null> {
  const summary = read(fanSummary, await apiGet(mode, () => `/v2/boxers/${pathSegment(boxerId)}/fan-summary`));
  return summary ? (summary.total_stars ?? summary.fan_score ?? 0) : null;
}

/** The count of each boxer; null when one is missing. */
export async function fetchMysqlBoxerFanCountsBatch(
  mode: ApiMode,
  boxerIds: readonly string[],
): Promise<Record<string, number> | null> {
  const counts = await Promise.all(
    boxerIds.map(async (id) => [id, await fetchMysqlBoxerFanCount(mode, id)] as [string, number]),
  );
  return counts.some(([, count]) => count === null) ? null : Object.fromEntries(counts);
}

const rankedBoxer = v.object({ uuid: optional(neededText), id: optional(neededText) });
const fanTop = list(v.object({ boxer: rankedBoxer, fan_score: sentNumber }));

export type FanTop = { orderedIds: string[]; counts: Record<string, number> };

/** The fans' favourites by id, or by uuid without one, in the service's order. */
export async function fetchMysqlFanTop50(mode: ApiMode): Promise<FanTop | null> {
  const data = await apiGet(mode, () => '/v2/rankings/fan-top-boxers?limit=50');
  if (!Array.isArray(data)) return null;
  const entries = (read(fanTop, data) ?? []).flatMap(({ boxer, fan_score }): [string, number][] => {
    const key = boxer.id ?? boxer.uuid;
    return key === undefined ? [] : [[key, fan_score ?? 0]];
  });
  return { orderedIds: entries.map(([key]) => key), counts: Object.fromEntries(entries) };
}
