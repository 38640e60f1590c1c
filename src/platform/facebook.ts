/** Counts installs for the social network's ads; nothing to count until an SDK is bound. */
export const facebook = {
  initializeSDK(): void {},
};
