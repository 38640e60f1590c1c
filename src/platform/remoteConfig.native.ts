import * as sdk from '@react-native-firebase/remote-config';
import type { RemoteConfig } from './types/remoteConfig';

export type * from './types/remoteConfig';

const service = sdk.getRemoteConfig();
// Until this is done it has no values, not even those of the last start.
sdk.ensureInitialized(service).catch(() => {});

export const remoteConfig: RemoteConfig = {
  fetch: (cacheSeconds) => sdk.fetch(service, cacheSeconds),
  async setDefaults(values) {
    await sdk.setDefaults(service, values);
  },
  fetchAndActivate: () => sdk.fetchAndActivate(service),
  getString: (key) => sdk.getString(service, key),
  getNumber: (key) => sdk.getNumber(service, key),
  getAll: () => Object.fromEntries(Object.entries(sdk.getAll(service)).map(([key, value]) => [key, value.asString()])),
};
