import { getActionFromState, getStateFromPath, LinkingContext } from '@react-navigation/native';
import { useContext } from 'react';

import { navigationContainerRef } from './navigation';

/** Opens a path of the app through the container's link table; throws when no screen answers to it. */
export function useNavigatePath(): (path: string) => void {
  const linking = useContext(LinkingContext);
  return (path) => {
    if (!navigationContainerRef.isReady()) throw new Error('No screens to open a path in');
    const { options } = linking;
    const state = (options?.getStateFromPath ?? getStateFromPath)(path, options?.config);
    if (!state) throw new Error(`No screen for ${path}`);
    const action = getActionFromState(state, options?.config);
    if (action) navigationContainerRef.dispatch(action);
    else navigationContainerRef.reset(state as Parameters<typeof navigationContainerRef.reset>[0]);
  };
}
