import { storeReview } from '@/platform/review';
import { getConfigNumber } from '../remoteConfig/getters';

/** Asks for a rating on every n-th launch; the store decides whether its prompt shows. */
export async function inAppReview(count: number): Promise<void> {
  const every = getConfigNumber('showInAppReview');
  if (!every || count % every !== 0) return;
  if (await storeReview.isAvailable()) await storeReview.requestReview();
}
