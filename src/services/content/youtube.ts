import { isUrl } from '@/core/utils/guards';
import { getParams } from '@/core/utils/queryString';
import { settings } from '@/platform/settings';

export const YouTubeUrls = { youtube: 'youtube.com', youtu: 'youtu.be' } as const;

/** What ends with a video's id. On other paths, and under two names that look like ids, are channels and lists. */
const VIDEO_PATH = /(?:\/\/youtu\.be|\/(?:embed|live|shorts|v))\/(?!videoseries|live_stream)([^/?#]+)\/?(?:[?#]|$)/i;

/** The video's id; none for other links and for those marked "frame=no". */
export function getYoutubeVideoId(url: unknown): string | null {
  if (!isUrl(url) || !Object.values(YouTubeUrls).some((domain) => url.includes(domain))) return null;
  const link = url.trim();
  const params = getParams(link);
  if (params.get('frame') === 'no') return null;
  return params.get('v') || VIDEO_PATH.exec(link)?.[1] || null;
}

export const isYoutubeFrame = (url: unknown): url is string => getYoutubeVideoId(url) !== null;

/** The page on which a video is watched. */
export const getWatchUrl = (id: string): string =>
  `https://www.${YouTubeUrls.youtube}/watch?v=${encodeURIComponent(id)}`;

export const getStillUrl = (id: string): string =>
  `${settings.videoStillsOrigin}/vi/${encodeURIComponent(id)}/hqdefault.jpg`;

/** The still picture of a video. */
export function thumbFor(url: unknown): string | undefined {
  const id = getYoutubeVideoId(url);
  return id ? getStillUrl(id) : undefined;
}

/** The second at which a video starts, from "90", "90s" or "1h2m3s". */
export function getYoutubeStart(params: ReadonlyMap<string, string>): number {
  const start = params.get('t') ?? '';
  const [, hours = 0, minutes = 0, seconds = 0] = /^(?:(\d+)h)?(?:(\d+)m)?(?:(\d+)s?)?$/i.exec(start) ?? [];
  const total = Number(hours) * 3600 + Number(minutes) * 60 + Number(seconds);
  return total || Number(start.replace(/\D/g, '')) || 0;
}
