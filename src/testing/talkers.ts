/*
 * Opens simulated devices whose app has the session, comments, chat, likes and moderation modules
 * loaded. `openFan`, `openFans` and `reopen` all end in `enter`, which awaits `begin` first and
 * only then looks at the store, because the user that `begin` puts there decides about the admin
 * rights. The app's modules are required only when `loadApp` runs, not when this module is
 * imported.
 */
import type { Device, startDevices } from './devices';
import { begin, loadSession } from './session';

/** All that people read, write and moderate with. */
const loadApp = () => ({
  ...loadSession(),
  kept: (require('@/account/keptCalls') as typeof import('@/account/keptCalls')).keptCalls,
  user: require('@/core/shared/userState') as typeof import('@/core/shared/userState'),
  switches: require('@/core/admin/switches') as typeof import('@/core/admin/switches'),
  appState: require('@/platform/appState') as typeof import('@/platform/appState'),
  keyValue: require('@/platform/keyValue') as typeof import('@/platform/keyValue'),
  userData: require('@/services/userData') as typeof import('@/services/userData'),
  ...(require('@/likes/store/toggleLike') as typeof import('@/likes/store/toggleLike')),
  ...(require('@/likes/store/followLike') as typeof import('@/likes/store/followLike')),
  ...(require('@/likes/state') as typeof import('@/likes/state')),
  ...(require('@/comments/thread/liveComments') as typeof import('@/comments/thread/liveComments')),
  ...(require('@/comments/sending/sendComment') as typeof import('@/comments/sending/sendComment')),
  ...(require('@/comments/sending/moderateComment') as typeof import('@/comments/sending/moderateComment')),
  ...(require('@/comments/notified/loadComment') as typeof import('@/comments/notified/loadComment')),
  ...(require('@/chat/room/liveRoom') as typeof import('@/chat/room/liveRoom')),
  ...(require('@/chat/sending/sendMessage') as typeof import('@/chat/sending/sendMessage')),
  ...(require('@/chat/moderation/moderateMessage') as typeof import('@/chat/moderation/moderateMessage')),
  ...(require('@/chat/moderation/reportMessage') as typeof import('@/chat/moderation/reportMessage')),
});
export type Fan = Device<ReturnType<typeof loadApp>>;

/**
 * Only `createDevice` is asked for, so anything with that method will do here.
 */
type Services = Pick<Awaited<ReturnType<typeof startDevices>>, 'createDevice'>;

/** Nora is an administrator. */
async function enter(device: Fan, mode: string, person?: string): Promise<Fan> {
  const { store, auth, user, switches } = (await begin(device, mode, person)).app;
  // The id comes from the store, not from `person`, which `reopen` leaves out. It can be read only
  // after `begin` has stored the current user.
  if (store.get(auth.userAuthDocIdSelect) === 'nora') {
    store.set(user.userSetSelect, { roles: ['admin'] });
    store.set(switches.isAdminLocalState, true);
  }
  return device;
}

/**
 * `loadApp` is handed over uncalled; its return type is what gives `Fan` its `app`.
 */
export const openFan = (services: Services, person: string, mode: string): Promise<Fan> =>
  enter(services.createDevice(loadApp), mode, person);

/**
 * The devices start side by side, and the result keeps the order of `names` whichever is ready
 * first. The tuple type is fixed at four, so a caller takes out only as many as it named.
 */
export const openFans = (services: Services, mode: string, ...names: string[]) =>
  Promise.all(names.map((name) => openFan(services, name, mode))) as Promise<[Fan, Fan, Fan, Fan]>;

/** The app is closed, and opened again. */
export const reopen = (fan: Fan, mode: string): Promise<Fan> => enter(fan.restart(), mode);
