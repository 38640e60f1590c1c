/** Counts installs for the social network's ads; only Android has an SDK for it. */
export const facebook = {
  initializeSDK(): void {},
};
