import { enableNetworkProviderAsync, hasServicesEnabledAsync } from 'expo-location';

export type LocationServicesOptions = { interval?: number };

/** Asks to switch the location services on; a refusal rejects with the code "ERR00". */
export async function promptForEnableLocation(
  _options: LocationServicesOptions,
): Promise<'already-enabled' | 'enabled'> {
  if (await hasServicesEnabledAsync()) return 'already-enabled';
  await enableNetworkProviderAsync().catch(() => {
    throw Object.assign(new Error('The location services stay off'), { code: 'ERR00' });
  });
  return 'enabled';
}
