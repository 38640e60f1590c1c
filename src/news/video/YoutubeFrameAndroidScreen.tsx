import { useLayoutEffect } from 'react';
import { logError } from '@/core/crashLog';
import { navigationGoBack, useAppRoute } from '@/core/shared/navigation';
import { openURL } from '@/platform/linking';

/** Opens a video outside the app, and is gone before anybody has seen it. */
export function YoutubeFrameAndroidScreen() {
  const { url, onClose } = useAppRoute<'YoutubeFrameAndroid'>().params;
  useLayoutEffect(() => {
    const address = url.trim();
    if (address) openURL(address).catch(logError);
    navigationGoBack();
    onClose?.();
    // Once, whatever the navigation still changes.
    // oxlint-disable-next-line react/exhaustive-deps
  }, []);
  return null;
}
