import { CommonActions, useNavigation, useRoute } from '@react-navigation/native';
import { navigationGoBack } from '@/core/shared/navigation';

/** Closes the screen that calls it, also below one that was opened since; nothing happens once the person has left it. */
export function useCloseScreen(): () => void {
  const navigation = useNavigation();
  const { key } = useRoute();
  return () => {
    if (navigation.isFocused()) return navigationGoBack();
    const { key: target, routes } = navigation.getState()!;
    if (routes.some((route) => route.key === key)) navigation.dispatch({ ...CommonActions.goBack(), target });
  };
}
