import { useNavigation } from '@react-navigation/native';
import { navigationGoBack } from '@/core/shared/navigation';

/** Closes the screen that calls it, unless the person left it while they waited. */
export function useCloseScreen(): () => void {
  const navigation = useNavigation();
  return () => {
    if (navigation.isFocused()) navigationGoBack();
  };
}
