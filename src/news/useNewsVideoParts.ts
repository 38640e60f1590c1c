/*
 * Turns the two video fields of a post into a list of videos, each with the kind of player it
 * needs. The fields are first split into trimmed links, then each link is sorted by its form, and
 * the hook adds shortcuts for the first video. The order of the fields is kept, so `video_url`
 * comes before anything from `video_file`.
 */
import { useMemo } from 'react';
import { YouTubeUrls } from '@/services/content/youtube';
import type { NewsAttributes } from '@/services/records';

export type VideoKind = 'youtube' | 'vimeo' | 'file';
export type VideoPart = { kind: VideoKind; url: string };

export type NewsVideoParts = {
  hasAnyVideo: boolean;
  videos: VideoPart[];
  /** Of the first video, as the links below. */
  videoKind: VideoKind | null;
  /**
   * At most one of these three links is set, the one that matches `videoKind`.
   */
  vimeoUrl: string | null;
  youtubeUrl: string | null;
  fileUrl: string | null;
};

type VideoFields = Pick<NewsAttributes, 'type' | 'video_url' | 'video_file'>;

export function getVideoKind(link: string): VideoKind | null {
  // Lower case serves the comparison only; callers keep the link as it was written.
  const url = link.trim().toLowerCase();
  if (!url) return null;
  if (Object.values(YouTubeUrls).some((domain) => url.includes(domain))) return 'youtube';
  // Digits alone, or with a query as in `12345?h=1`, count as a Vimeo id; `12345abc` doesn't and
  // is a file.
  return url.includes('vimeo.com') || url.startsWith('vimeo://') || /^\d+(\?.*)?$/.test(url) ? 'vimeo' : 'file';
}

function readList(text: string): string[] | undefined {
  try {
    const list: unknown = JSON.parse(text);
    if (!Array.isArray(list)) return undefined;
    // Entries that are blank or no text are skipped, so `["a.mp4", " ", 7]` gives one link.
    return list.flatMap((link) => (typeof link === 'string' && link.trim() ? [link.trim()] : []));
  } catch {
    // Undefined means no list at all, while an empty list is a valid one that adds nothing.
    return undefined;
  }
}

/** The links of a post; `allowsLists` lets the second field hold several, or one more. */
export function collectVideoUrls(
  video_url: string | null | undefined,
  video_file: string | null | undefined,
  allowsLists: boolean,
): string[] {
  const first = video_url?.trim();
  const second = video_file?.trim();
  const urls = first ? [first] : [];
  if (!second) return urls;
  // Text that starts with a bracket but can't be read falls through and is judged as a single
  // link.
  const list = allowsLists && second.startsWith('[') ? readList(second) : undefined;
  if (list) return [...urls, ...list];
  // Next to a first link, the second must be a full web address; with no first link, any text will
  // do.
  return !first || (allowsLists && /^https?:\/\//i.test(second)) ? [...urls, second] : urls;
}

export const toVideoParts = (links: string[]): VideoPart[] =>
  links.flatMap((url) => {
    const kind = getVideoKind(url);
    return kind ? [{ kind, url }] : [];
  });

/** The videos of a post; of one that isn't a video post only with `ignoreTypeGate`. */
export function useNewsVideoParts(
  { type, video_url, video_file }: VideoFields,
  { ignoreTypeGate = false }: { ignoreTypeGate?: boolean } = {},
): NewsVideoParts {
  return useMemo(() => {
    // The same option opens the gate and allows lists, so a plain video post gets one video at
    // most.
    const hasVideos = ignoreTypeGate || type === 'video';
    const videos = hasVideos ? toVideoParts(collectVideoUrls(video_url, video_file, ignoreTypeGate)) : [];
    const [first] = videos;
    const urlOf = (kind: VideoKind) => (first?.kind === kind ? first.url : null);
    return {
      hasAnyVideo: videos.length > 0,
      videos,
      videoKind: first?.kind ?? null,
      vimeoUrl: urlOf('vimeo'),
      youtubeUrl: urlOf('youtube'),
      fileUrl: urlOf('file'),
    };
  }, [type, video_url, video_file, ignoreTypeGate]);
}
