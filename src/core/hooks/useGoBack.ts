import { useNavigation } from '@react-navigation/native';
import { processingIsRunSelector } from '../processing';
import { store } from '../store';
import { useBackHandler } from './useBackHandler';

/** The hardware back button leaves the screen, unless a busy task runs or nothing lies below. */
export function useGoBack(enabled = true): void {
  const navigation = useNavigation();
  useBackHandler(() => {
    if (!enabled || store.get(processingIsRunSelector) || !navigation.canGoBack()) return false;
    navigation.goBack();
    return true;
  });
}
