import { useAtomValue } from 'jotai';
import { useEffect } from 'react';
import { useAdminKeySelector } from '@/core/admin/flags';
import { appReadyState } from '@/core/shared/appAtoms';
import { getLinkState, navigateToLink } from '@/core/shared/appLinking';
import { navigationContainerRef } from '@/core/shared/navigation';
import { UrlLinking } from '@/platform/linking';

let isFollowed = false;

/**
 * Follows the link that opened the app when it leads to one of these screens: they exist only once the role is known,
 * which is after the launch. Whoever has gone elsewhere by then stays there.
 */
export function useOpeningLink(screens: readonly string[]): void {
  const isAdminUser = useAdminKeySelector('isAdminUser');
  const isReady = useAtomValue(appReadyState);
  useEffect(() => {
    if (!isAdminUser || !isReady || isFollowed) return;
    isFollowed = true;
    void UrlLinking.getInitialUrl()
      .catch(() => null)
      .then((link) => {
        const screen = link && getLinkState(link)?.routes.at(-1)?.name;
        const isAtTabs = navigationContainerRef.getRootState()?.routes.length === 1;
        if (screen && screens.includes(screen) && isAtTabs) navigateToLink(link);
      });
  }, [isAdminUser, isReady, screens]);
}
