import { analytics } from '@/core/analytics';
import { useAppNavigation } from '@/core/shared/navigation';

type Tab = 'FightsNavigator' | 'NewsList' | 'BoxersNavigator';

/** The way from a section to the tab that has all of it. */
export function useSeeAll(section: string, screen: Tab): () => void {
  const navigation = useAppNavigation();
  return () => {
    analytics.log('home_see_all_tap', { section });
    navigation.navigate('BottomNavigator', { screen, params: undefined });
  };
}
