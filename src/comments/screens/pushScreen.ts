import { StackActions } from '@react-navigation/native';
import { navigationContainerRef } from '@/core/shared/navigation';
import type { AppRoutes } from '@/core/shared/routes';

/** Opens one more screen, from a sheet as well, which isn't part of any. */
export function pushScreen<Name extends 'Comments' | 'CommentsReply'>(name: Name, params: AppRoutes[Name]): void {
  if (navigationContainerRef.isReady()) navigationContainerRef.dispatch(StackActions.push(name, params));
}
