import { useCallback } from 'react';
import { authState } from '@/core/shared/authState';
import { getBestLng, languageChoice } from '@/core/shared/language';
import { userPublicSelect, type UserAddedData } from '@/core/shared/userState';
import { store } from '@/core/store';
import { locationPermissions, messagingPermissions } from '@/core/utils/permissions';
import { IDFA } from '@/core/utils/trackingConsent';
import { device } from '@/platform/device';
import { os } from '@/platform/os';
import { getAuthCreationTime } from './currentAccount';
import { USER_DEFAULT_NAME } from './userRecord';
import { useUserRef } from './useUserRef';

/** Builds the record of the user's device and consents, as they are when it is asked for. */
export function useUserAddedData(): { getUserAddedData: () => Promise<UserAddedData | undefined> } {
  const { userPrivateRef } = useUserRef();

  const getUserAddedData = useCallback(async () => {
    if (!userPrivateRef) return undefined;
    const { email } = store.get(authState);
    const { name } = store.get(userPublicSelect);
    const idfa = await IDFA();
    const [location, notifications] = await Promise.all([locationPermissions.check(), messagingPermissions.check()]);
    return {
      name: name || USER_DEFAULT_NAME,
      email: email || null,
      os,
      idfa,
      location,
      notifications,
      registration_date: getAuthCreationTime(),
      version: device.readableVersion(),
      // Another one may have been chosen while the questions were open, or by whoever had the phone before.
      language: store.get(languageChoice.own) ?? getBestLng(),
    };
  }, [userPrivateRef]);

  return { getUserAddedData };
}
