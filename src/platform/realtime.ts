import * as client from './localServices/realtime';
import type { RealtimeSdk } from './types/realtime';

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
}: RealtimeSdk = client;
