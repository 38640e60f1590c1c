import { Settings } from 'react-native-fbsdk-next';

export const facebook = {
  initializeSDK: (): void => Settings.initializeSDK(),
};
