import { useCallback } from 'react';
import { navigationContainerRef, useAppNavigation } from '@/core/shared/navigation';

/** Opens the sign-in on the next turn, when the sheet or menu that asked for it has closed. */
export function useOpenSignIn(): () => void {
  const navigation = useAppNavigation();
  return useCallback(() => {
    setTimeout(() => {
      try {
        if (navigationContainerRef.isReady()) navigationContainerRef.navigate('SignIn');
        else navigation.navigate('SignIn');
      } catch {
        // The screen that asked is gone.
      }
    });
  }, [navigation]);
}
