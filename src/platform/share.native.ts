import { Share } from 'react-native';
import type { ShareContent, ShareResult } from './types/device';

export type { ShareContent, ShareResult } from './types/device';

export const share = async ({ message }: ShareContent): Promise<ShareResult> => {
  const { action } = await Share.share({ message });
  return { action: action === Share.dismissedAction ? 'dismissedAction' : 'sharedAction' };
};
