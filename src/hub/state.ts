import { createLocalStorageAtom, getsAsync } from '@/core/persisted';

/** Whether live TV on Home may play by itself. */
export const homeLiveAutoplayEnabledState = createLocalStorageAtom<boolean>('home_live_tv_autoplay_enabled', true, [
  getsAsync.getAsyncBoolean,
  getsAsync.setAsyncValue,
]);
