import { DeviceEventEmitter } from 'react-native';

type Query = { path: string; registration: object };

/** What the phone kept, what the service has, and when the two are connected. */
export const database = {
  kept: {} as Record<string, unknown>,
  values: {} as Record<string, unknown>,
  connectsAfter: 0,
};

function tell({ path, registration }: Query, value: unknown): void {
  const data = { key: path.split('/').at(-1), value, exists: value !== undefined, childKeys: [] };
  const body = { eventType: 'value', registration, data };
  setTimeout(() => DeviceEventEmitter.emit('rnfb_database_sync_event', { body }));
}

/** ReactNativeFirebaseDatabaseQueryModule.java, RNFBDatabaseQueryModule.m */
export const queryMethods = {
  off: undefined,
  once: undefined,
  on(_app: string, _url: string, query: Query) {
    const { kept, values, connectsAfter } = database;
    const { path } = query;
    if (path === '.info/connected') {
      // A number on iOS (DatabaseDataSnapshot.js).
      tell(query, 0);
      setTimeout(() => tell(query, 1), connectsAfter);
    } else {
      // The phone's own value comes first.
      if (path in kept) tell(query, kept[path]);
      if (path in values) setTimeout(() => tell(query, values[path]), connectsAfter + 100);
    }
  },
};
