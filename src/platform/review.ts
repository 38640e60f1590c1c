import { outsideLog } from './standIns/outsideLog';
import { systemUi } from './standIns/systemUi';

/** The store's own prompt for a rating. */
export const storeReview = {
  isAvailable: async (): Promise<boolean> => true,
  /** Resolves at once: whether a prompt shows, and what is answered, stays with the store. */
  async requestReview(): Promise<void> {
    systemUi.show({
      look: 'alert',
      title: 'Enjoying Corvane?',
      message: 'Tap a star to rate it in the store.',
      buttons: [{ text: '★★★★★' }, { text: 'Not now', style: 'cancel' }],
      isCancelable: true,
      onAnswer: (index) => {
        if (index === 0) outsideLog.add('review', 5);
      },
    });
  },
};
