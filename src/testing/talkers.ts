import type { Device, startDevices } from './devices';

/** All that people read, write and moderate with. */
const loadApp = () => ({
  kept: (require('@/account/keptCalls') as typeof import('@/account/keptCalls')).keptCalls,
  store: (require('@/core/store') as typeof import('@/core/store')).store,
  auth: require('@/core/shared/authState') as typeof import('@/core/shared/authState'),
  user: require('@/core/shared/userState') as typeof import('@/core/shared/userState'),
  config: require('@/platform/remoteConfig') as typeof import('@/platform/remoteConfig'),
  switches: require('@/core/admin/switches') as typeof import('@/core/admin/switches'),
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

type Services = Pick<Awaited<ReturnType<typeof startDevices>>, 'createDevice'>;

/** Begins with the session that the device has, or as one of the made-up people; Nora is an administrator. */
async function begin(device: Fan, mode: string, person?: string): Promise<Fan> {
  const { store, auth, user, config, switches } = device.app;
  await config.remoteConfig.setDefaults({ mysql_write_comments: mode, mysql_write_chat: mode });
  const signedIn = person ? (await device.signInAs(person)).user : device.auth.auth().currentUser;
  store.set(auth.userAuthSelect, signedIn);
  if (signedIn?.uid === 'nora') {
    store.set(user.userSetSelect, { roles: ['admin'] });
    store.set(switches.isAdminLocalState, true);
  }
  return device;
}

export const openFan = (services: Services, person: string, mode: string): Promise<Fan> =>
  begin(services.createDevice(loadApp), mode, person);

export const openFans = (services: Services, mode: string, ...names: string[]) =>
  Promise.all(names.map((name) => openFan(services, name, mode))) as Promise<[Fan, Fan, Fan, Fan]>;

/** The app is closed, and opened again. */
export const reopen = (fan: Fan, mode: string): Promise<Fan> => begin(fan.restart(), mode);
