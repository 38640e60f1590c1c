/*
 * Looks up the proportions of pictures and the metadata of YouTube videos before posts are shown.
 * Each post yields a list of pending lookups, and all lists of a page are awaited together under
 * one time limit.
 */
import { type QueryClient, useQueryClient } from '@tanstack/react-query';
import { useCallback } from 'react';
import { askAhead } from '@/core/hooks';
import { second } from '@/core/times';
import { getAspectRatio, getAspectRatioCache, withTimeout } from '@/core/utils';
import { getYoutubeVideoId } from '@/services/content/youtube';
import type { NewsAttributes } from '@/services/records';
import { collectVideoUrls } from '../useNewsVideoParts';
import { youtubeMetaQuery } from '../video/useYoutubeMeta';
import { readImages, toPictures } from './pictures';

/**
 * The limit is for the whole batch, not for each picture.
 */
const PATIENCE = second;

type Shown = Pick<NewsAttributes, 'image_data' | 'images' | 'video_url' | 'video_file'>;

/** Learns the shapes of what a post shows. */
function measure({ image_data, images, video_url, video_file }: Shown, queries: QueryClient): Promise<unknown>[] {
  const videos = collectVideoUrls(video_url, video_file, true);
  // A post with videos gets no picture lookups, even if none of the addresses yields a YouTube id.
  if (videos.length > 0) {
    const ids = videos.map(getYoutubeVideoId).filter((id) => id !== null);
    return ids.map((id) => askAhead(queries, youtubeMetaQuery(id)));
  }
  const pictures = image_data?.src ? toPictures(image_data, readImages(images)) : [];
  // Skips pictures that came with both sizes or are already in the cache; a width without a height
  // still counts as unknown.
  const unknown = pictures.filter(({ src, width, height }) => !(width && height) && !getAspectRatioCache(src));
  return unknown.map(({ src }) => getAspectRatio(src));
}

/** Waits a moment for the shapes of pictures and videos, so that nothing moves when they come. */
export function useMeasureMedia() {
  const queries = useQueryClient();
  return useCallback(
    async (posts: { attributes: Shown }[]): Promise<void> => {
      // One failed lookup doesn't cut the wait for the others short, as allSettled waits for every
      // one.
      const measured = posts.flatMap(({ attributes }) => measure(attributes, queries));
      await withTimeout(Promise.allSettled(measured), PATIENCE);
    },
    [queries],
  );
}
