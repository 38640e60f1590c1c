import { useAtomValue } from 'jotai';
import { useMemo } from 'react';
import type { ContentSettings } from '@/services/records';
import { homeLiveAutoplayEnabledState } from '../../state';

/** The videos that the editors switched on, and whether they may play by themselves. */
export function useTv(settings: ContentSettings | null | undefined) {
  const mayPlay = useAtomValue(homeLiveAutoplayEnabledState);
  return useMemo(() => {
    if (!settings?.app_home_live_youtube_active) return null;
    const urls = (settings.app_home_live_youtube_videos ?? []).map((url) => url.trim()).filter(Boolean);
    return urls.length > 0 ? { urls, autoplay: mayPlay && Boolean(settings.app_home_live_youtube_autoplay) } : null;
  }, [settings, mayPlay]);
}
