/*
 * Runs one device registration for the signed-in account under keepTrying, and starts again when
 * the account key changes. An attempt waits until the account sync has settled, writes the device
 * record, takes theme and language from the answer, and then lets both hydrations set push topics
 * through `take`. The checks on `me` between the awaits tie the attempt to the user who began it.
 */
import { useEffect } from 'react';
import { errorText, logLine } from '@/core/crashLog';
import { accountThemeState } from '@/core/shared/appAtoms';
import { asked } from '@/core/shared/asked';
import { accountLanguageState, isLanguage } from '@/core/shared/language';
import { store } from '@/core/store';
import { keepTrying } from '@/core/waiting';
import { hydrateDeviceFollows } from '@/notifications/hydrateDeviceFollows';
import { hydrateDevicePreferences } from '@/notifications/hydrateDevicePreferences';
import { keepTopic, type SetTopic } from '@/notifications/useTopic';
import { userDataService } from '@/services/serviceFetch';
import { deviceRecord, deviceRemoval, writeUserData, type DeviceRecord } from '@/services/userData';
import { themesList } from '@/theme/themes';
import { awaitAppAccountSync, useAccountKey } from './useEnsureAppAccount';

const syncDevice = (userId: string) =>
  asked(async (me): Promise<void> => {
    if (me.uid !== userId) return;
    // The account is back before the service has heard that it left.
    deviceRemoval.drop(({ uid }) => uid === userId);
    await me.after(awaitAppAccountSync());

    // Filled by the toMysql callback. If that callback doesn't run, or the answer is null, the
    // destructuring below yields no theme and no language, and the device keeps its own.
    const answer: { stored?: DeviceRecord | null } = {};
    const { ok } = await writeUserData('devices_prefs', {
      toMysql: async () => (answer.stored = await deviceRecord.tryNow({})),
    });
    if (!ok) throw new Error('not registered');
    me.mustBeHere();
    const { language, ...stored } = answer.stored ?? {};
    // What was chosen while the answer was on its way counts too.
    const theme = themesList.find((id) => id === stored.theme);
    if (theme && !store.get(accountThemeState)) store.set(accountThemeState, theme);
    if (isLanguage(language) && !store.get(accountLanguageState)) store.set(accountLanguageState, language);

    // A topic that ends up other than wanted is only noted here, so the remaining topics still get
    // their turn; the throw at the end then reports the attempt as failed.
    let isTaken = true;
    const take: SetTopic = async (topic, wanted) => {
      me.mustBeHere();
      const isOn = await me.after(keepTopic(topic, wanted));
      if (isOn !== wanted) isTaken = false;
      return isOn;
    };
    await me.after(hydrateDevicePreferences(take));
    await hydrateDeviceFollows(take);
    if (!isTaken) throw new Error('the push service did not take every topic');
  });

/** Registers this device with the account, and takes over what the account has chosen and the device hasn't. */
export function useEnsureDeviceSync(): void {
  const { userId, key } = useAccountKey();

  useEffect(() => {
    if (!userId || !key) return undefined;
    return keepTrying(userDataService, async () => {
      try {
        await syncDevice(userId);
      } catch (error) {
        logLine(`device sync failed: ${errorText(error)}`);
        // Logging alone would make the attempt look done to keepTrying, so the error has to go on.
        throw error;
      }
    });
  }, [userId, key]);
}
