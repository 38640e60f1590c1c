import { Share } from 'react-native';
import type { ShareContent, ShareResult } from './deviceTypes';

export type { ShareContent, ShareResult } from './deviceTypes';

export const share = async ({ message }: ShareContent): Promise<ShareResult> => {
  const { action } = await Share.share({ message });
  return { action: action === Share.dismissedAction ? 'dismissedAction' : 'sharedAction' };
};
