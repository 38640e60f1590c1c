import * as sdk from '@react-native-firebase/database';
import type { DatabaseQuery, DataSnapshot, RealtimeSdk } from './types/realtime';

export type * from './types/realtime';

/** By then a server that the phone is connected to has answered. */
const MOMENT = 500;
/** After that what the phone knows stands in. */
const PATIENCE = 10_000;

// Before the first use, so that what was written without a connection outlives a restart.
sdk.setPersistenceEnabled(sdk.getDatabase(), true);

const listen: RealtimeSdk['onValue'] = sdk.onValue;

/** A moment after the phone is connected, which it may be already. */
const connection = (): Promise<void> =>
  new Promise((resolve) => {
    const end = () => {
      clearTimeout(patience);
      stop();
      resolve();
    };
    const patience = setTimeout(end, PATIENCE);
    const stop = listen(sdk.ref(sdk.getDatabase(), '.info/connected'), (state) => {
      if (state.val()) setTimeout(end, MOMENT);
    });
  });

/** The SDK's own would be content with a value that the device kept, however old. */
async function getNewest(query: DatabaseQuery): Promise<DataSnapshot> {
  let newest: DataSnapshot | undefined;
  let stop = () => {};
  const first = new Promise<void>((resolve, reject) => {
    const next = (snapshot: DataSnapshot) => {
      newest = snapshot;
      resolve();
    };
    stop = listen(query, next, reject);
  });
  try {
    await Promise.all([first, connection()]);
    return newest!;
  } finally {
    stop();
  }
}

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
