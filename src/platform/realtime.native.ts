import * as sdk from '@react-native-firebase/database';
import type { RealtimeSdk } from './types/realtime';

// Before the first use, so that what was written without a connection outlives a restart.
sdk.setPersistenceEnabled(sdk.getDatabase(), true);

export type * from './types/realtime';
export const {
  get,
  getDatabase,
  increment,
  onChildAdded,
  onChildChanged,
  onChildRemoved,
  onValue,
  ref,
  set,
  update,
}: RealtimeSdk = sdk;
