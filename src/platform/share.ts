import type { ShareContent, ShareResult } from './deviceTypes';
import { outsideLog } from './outsideLog';
import { systemUi } from './systemUi';

export type { ShareContent, ShareResult } from './deviceTypes';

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
