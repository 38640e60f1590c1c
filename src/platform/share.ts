import { outsideLog } from './standIns/outsideLog';
import { systemUi } from './standIns/systemUi';
import type { ShareContent, ShareResult } from './types/device';

export type { ShareContent, ShareResult } from './types/device';

const TARGETS = ['Messages', 'Mail'];

/** Opens the share sheet; resolves when it closes. */
export const share = ({ message }: ShareContent): Promise<ShareResult> =>
  new Promise((resolve) => {
    systemUi.show({
      look: 'sheet',
      title: 'Share',
      message,
      buttons: [...TARGETS.map((text) => ({ text })), { text: 'Cancel', style: 'cancel' }],
      isCancelable: true,
      onAnswer(index = TARGETS.length) {
        const target = TARGETS[index];
        if (target) outsideLog.add('share', { message, target });
        resolve({ action: target ? 'sharedAction' : 'dismissedAction' });
      },
    });
  });
