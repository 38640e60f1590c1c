/** No store prompt until an SDK is bound. */
export const storeReview = {
  isAvailable: (): boolean => false,
  requestReview: async (): Promise<void> => {},
};
