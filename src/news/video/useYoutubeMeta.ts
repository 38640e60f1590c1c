/*
 * Asks YouTube's oEmbed service for the size and address of a video's thumbnail and gives the
 * answer to components through the app's query layer. The plain fetch, the query's description and
 * the hook build on each other, so the three share one cache key and one time limit.
 */
import * as v from 'valibot';
import { type Question, useQueryItem } from '@/core/hooks';
import { answerPatience } from '@/core/times';
import { answerWithin } from '@/core/utils/timeout';
import { watchService } from '@/core/waiting';
import { settings } from '@/platform/settings';
import { getWatchUrl } from '@/services/content/youtube';
import { optional, read } from '@/services/schemas';

const youtubeMetaSchema = v.object({
  thumbnail_url: optional(v.pipe(v.string(), v.url())),
  thumbnail_width: optional(v.number()),
  thumbnail_height: optional(v.number()),
});

export type YoutubeMeta = v.InferOutput<typeof youtubeMetaSchema>;

const videoFacts = watchService();

/** What YouTube tells of a video's picture, which may be nothing. */
export function getYoutubeMeta(id: string, signal?: AbortSignal): Promise<YoutubeMeta> {
  const url = `${settings.videoFactsOrigin}/oembed?format=json&url=${encodeURIComponent(getWatchUrl(id))}`;
  return answerWithin(
    answerPatience,
    async (given) => {
      const response = await fetch(url, { signal: given });
      // It tells nothing of private videos; one that is too busy may tell later.
      const isRefused = response.status < 500 && response.status !== 429;
      // Three outcomes: a 200 is checked against the schema; a 404 becomes an empty object, a
      // valid answer that is kept for good; a 429 or 503 becomes false and throws below, so that
      // it isn't stored as an answer.
      const meta = response.ok ? read(youtubeMetaSchema, await response.json()) : isRefused && {};
      if (!meta) throw new Error(`No answer of use (${response.status})`);
      return meta;
    },
    signal,
  );
}

/** Asked once for each video. */
export const youtubeMetaQuery = (id: string): Question<YoutubeMeta> => ({
  queryKey: ['youtube-meta', id],
  getFetch: ({ signal }) => getYoutubeMeta(id, signal),
  service: videoFacts,
  staleTime: Infinity,
});

export function useYoutubeMeta(id: string): { loading: boolean; youtubeMeta: YoutubeMeta | null } {
  const { queryKey, ...options } = youtubeMetaQuery(id);
  // An empty id asks nothing, and `loading` is then false whatever the query reports, so nobody
  // waits for an answer that can't come.
  const { data, isAwaited } = useQueryItem(queryKey, { ...options, enabled: id !== '' });
  return { loading: id !== '' && isAwaited, youtubeMeta: data ?? null };
}
