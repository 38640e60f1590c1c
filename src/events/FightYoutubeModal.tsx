import { useLayoutEffect } from 'react';
import { logError } from '@/core/crashLog';
import { useLatest } from '@/core/hooks';
import { openURL } from '@/platform/linking';

type FightYoutubeModalProps = {
  url?: string | null;
  visible: boolean;
  onPressOutside?: () => void;
  title?: string;
};

/** Opens a video in YouTube's own app as soon as it is visible, and reports back at once. */
export function FightYoutubeModal({ url, visible, onPressOutside }: FightYoutubeModalProps) {
  // Read through this, or a new callback would open the video once more.
  const latest = useLatest({ onPressOutside });
  useLayoutEffect(() => {
    if (!visible) return;
    const address = url?.trim();
    if (address) openURL(address).catch(logError);
    latest.onPressOutside?.();
  }, [visible, url, latest]);
  return null;
}
