import { queryOptions, useQuery } from '@tanstack/react-query';
import * as v from 'valibot';
import { assertAnswer, useWanted } from '@/core/hooks/queryFetch';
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

/** What YouTube tells of a video's picture, which may be nothing; null without an answer. */
export async function getYoutubeMeta(id: string, signal?: AbortSignal): Promise<YoutubeMeta | null> {
  const url = `${settings.videoFactsOrigin}/oembed?format=json&url=${encodeURIComponent(getWatchUrl(id))}`;
  try {
    return await answerWithin(
      answerPatience,
      async (given) => {
        const response = await fetch(url, { signal: given });
        if (response.ok) return read(youtubeMetaSchema, await response.json()) ?? null;
        return response.status < 500 ? {} : null;
      },
      signal,
    );
  } catch {
    return null;
  }
}

/** Asked once for each video. */
export const youtubeMetaQuery = (id: string) =>
  queryOptions({
    queryKey: ['youtube-meta', id],
    queryFn: async ({ signal }) => assertAnswer(await getYoutubeMeta(id, signal)),
    staleTime: Infinity,
    // A still picture is there without it.
    retry: false,
    meta: { service: videoFacts },
  });

export function useYoutubeMeta(id: string): { loading: boolean; youtubeMeta: YoutubeMeta | null } {
  const { data, isFetching } = useQuery({ ...youtubeMetaQuery(id), enabled: useWanted(id !== '') });
  return { loading: isFetching, youtubeMeta: data ?? null };
}
