import { AndroidVisibility, localNotifications, NotificationSounds } from '@/platform/localNotifications';
import { os } from '@/platform/os';

/** What Android shows for the app lies in one channel, which the person may silence. */
export const CHANNEL_BOXING = 'boxing';

type ChannelState = 'not_use_platform' | 'exist' | 'created';

/** Creates the channel once an installation; a channel that is there stays as the person set it. */
export async function createChannelAndroid(): Promise<ChannelState> {
  if (os !== 'android') return 'not_use_platform';
  if (await localNotifications.isChannelCreated(CHANNEL_BOXING)) return 'exist';
  const sounds = await NotificationSounds.getNotifications('notification');
  await localNotifications.createChannel({
    id: CHANNEL_BOXING,
    name: 'boxing',
    vibration: true,
    visibility: AndroidVisibility.PUBLIC,
    sound: 'default',
    soundURI: sounds?.[0]?.url,
  });
  return 'created';
}
