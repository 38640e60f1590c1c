import { useEffect, useState } from 'react';
import { getMessaging, getToken, onTokenRefresh } from '@/platform/messaging';

/** The device's push token; empty until there is one. */
export function useFcmToken(): { fcmToken: string } {
  const [fcmToken, setFcmToken] = useState('');
  useEffect(() => {
    getToken(getMessaging()).then(setFcmToken, () => {});
    return onTokenRefresh(getMessaging(), setFcmToken);
  }, []);
  return { fcmToken };
}
