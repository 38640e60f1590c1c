import type { Device } from './devices';

/** What tells an app who uses it, and where all that they write is kept. */
export const loadSession = () => ({
  store: (require('@/core/store') as typeof import('@/core/store')).store,
  auth: require('@/core/shared/authState') as typeof import('@/core/shared/authState'),
  config: require('@/platform/remoteConfig') as typeof import('@/platform/remoteConfig'),
});

const DOMAINS = ['chat', 'comments', 'follows', 'devices_prefs', 'scorecards', 'survey', 'fan_stars'];

/** Brings an app in line with the session of its device, as its start does; with `person` as one of the made-up people. */
export async function begin<App extends ReturnType<typeof loadSession>>(
  device: Device<App>,
  mode: string,
  person?: string,
): Promise<Device<App>> {
  const { store, auth, config } = device.app;
  await config.remoteConfig.setDefaults(Object.fromEntries(DOMAINS.map((domain) => [`mysql_write_${domain}`, mode])));
  if (person) await device.signInAs(person);
  store.set(auth.userAuthSelect, device.auth.auth().currentUser);
  return device;
}
