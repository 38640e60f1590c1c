import { isAvailableAsync, requestReview } from 'expo-store-review';

/** The store's own prompt for a rating. */
export const storeReview = { isAvailable: isAvailableAsync, requestReview };
