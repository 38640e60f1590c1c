import { CHANNEL_BOXING, createChannelAndroid } from '@/notifications/androidChannel';
import { localNotifications } from '@/platform/localNotifications';

const LONGEST = 320;

/** Whole pieces of markdown that a notification leaves out: code, pictures and links with their text. */
const LEFT_OUT = [/```[^]*?```/g, /!\[[^\]]*\]\([^)]*\)/g, /\[[^\]]*\]\([^)]*\)/g];

/** What a notification tells of the results; nothing when they are no more than links and pictures. */
export function liveResultsPlainForNotification(markdown: string, limit = LONGEST): string {
  const text = LEFT_OUT.reduce((rest, piece) => rest.replace(piece, ' '), markdown.trim());
  return text
    .replace(/[#>*_~`|[\]()\\-]/g, ' ')
    .replace(/\s+/g, ' ')
    .trim()
    .slice(0, limit);
}

/** A newer update takes the place of the event's earlier one. */
export async function showLiveResultsUpdateNotification(title: string, markdown: string, eventId: number) {
  await createChannelAndroid();
  const body = liveResultsPlainForNotification(markdown);
  if (!body) return;
  await localNotifications.displayNotification({
    id: `live_results_${eventId}`,
    title: `${title} Live Update`,
    body,
    android: { channelId: CHANNEL_BOXING, pressAction: { id: 'default' }, smallIcon: 'notification_icon' },
    ios: { sound: 'default' },
  });
}
