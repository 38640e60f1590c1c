import * as sdk from '@react-native-firebase/database';
import type { DatabaseQuery, DataSnapshot, RealtimeSdk } from './types/realtime';

export type * from './types/realtime';

/** By then the server has answered, if it can be reached. */
const MOMENT = 500;

// Before the first use, so that what was written without a connection outlives a restart.
sdk.setPersistenceEnabled(sdk.getDatabase(), true);

const listen: RealtimeSdk['onValue'] = sdk.onValue;

/** The SDK's own would be content with a value that the device kept, however old. */
const getNewest = (query: DatabaseQuery): Promise<DataSnapshot> =>
  new Promise((resolve, reject) => {
    let newest: DataSnapshot | undefined;
    const stop = listen(
      query,
      (snapshot) => {
        if (!newest) setTimeout(end, MOMENT);
        newest = snapshot;
      },
      reject,
    );
    const end = () => {
      stop();
      resolve(newest!);
    };
  });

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
}: RealtimeSdk = { ...sdk, get: getNewest };
