import { normalizeWatchVideoUrl, resolveFullFightWatchUrl } from '@/core/utils';
import { isYoutubeFrame, thumbFor } from '@/services/content/youtube';
import type { FightEvent } from '@/services/records';

/** "full_card" stands in for a full fight that nobody recorded. */
export type WatchKind = 'full' | 'full_card' | 'highlights';

type CardVideos = {
  main?: 'full' | 'full_card';
  hasHighlights: boolean;
  /** The still picture of the better one. */
  still?: string;
};

/** What a memorable event has to watch. */
export function cardVideos(event: FightEvent): CardVideos {
  const full = resolveFullFightWatchUrl(event);
  const highlights = normalizeWatchVideoUrl(event.watch_highlights_url);
  const kind = normalizeWatchVideoUrl(event.full_fight_url) ? 'full' : 'full_card';
  return {
    main: isYoutubeFrame(full) ? kind : undefined,
    hasHighlights: isYoutubeFrame(highlights),
    still: thumbFor(full ?? highlights),
  };
}
