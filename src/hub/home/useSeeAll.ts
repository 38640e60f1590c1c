import { analytics } from '@/core/analytics';
import { useAppNavigation } from '@/core/shared/navigation';
import type { BottomRoutes } from '@/core/shared/routes';

/** The way from a section to the tab that has all of it. */
export function useSeeAll(section: string, screen: keyof BottomRoutes): () => void {
  const navigation = useAppNavigation();
  return () => {
    analytics.log('home_see_all_tap', { section });
    navigation.navigate('BottomNavigator', { screen, params: undefined });
  };
}
