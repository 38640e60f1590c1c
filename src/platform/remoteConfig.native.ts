import * as sdk from '@react-native-firebase/remote-config';
import type { RemoteConfig } from './types/remoteConfig';

export type * from './types/remoteConfig';

// Never `ensureInitialized`: Android then answers no other older module before the service has answered.
const service = sdk.getRemoteConfig();

export const remoteConfig: RemoteConfig = {
  fetch: (cacheSeconds) => sdk.fetch(service, cacheSeconds),
  async setDefaults(values) {
    await sdk.setDefaults(service, values);
  },
  activate: () => sdk.activate(service),
  getString: (key) => sdk.getString(service, key),
  getNumber: (key) => sdk.getNumber(service, key),
  getAll: () => Object.fromEntries(Object.entries(sdk.getAll(service)).map(([key, value]) => [key, value.asString()])),
};
