/** The social network's SDK, which only Android has. */
export const facebook = {
  initializeSDK(): void {},
};
