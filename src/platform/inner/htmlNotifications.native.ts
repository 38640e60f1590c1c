import type {
  EventDetail,
  LocalNotification,
  LocalNotificationsSdk,
  NotificationContent,
} from '../types/localNotifications';

type Sdk = LocalNotificationsSdk['localNotifications'];

const CODES: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '\n': '<br>' };
const SIGNS = Object.fromEntries(Object.entries(CODES).map(([sign, code]) => [code, sign]));

const toHtml = (text?: string) => text?.replace(/[&<>\n]/g, (sign) => CODES[sign]!);
const toText = (html?: string) => html?.replace(/&amp;|&lt;|&gt;|<br>/g, (code) => SIGNS[code]!);

const change = <Content extends NotificationContent>(content: Content, by: typeof toHtml): Content => ({
  ...content,
  title: by(content.title),
  body: by(content.body),
});

function written(notification: LocalNotification): LocalNotification {
  const { android } = notification;
  const style = android?.style && { ...android.style, summary: toHtml(android.style.summary) };
  return { ...change(notification, toHtml), ...(android && { android: { ...android, style } }) };
}

const told = <Detail extends EventDetail>(detail: Detail): Detail => ({
  ...detail,
  notification: detail.notification && change(detail.notification, toText),
});

/** Texts as they are, for an SDK that reads them as HTML and tells of them as it got them. */
export const readingHtml = (sdk: Sdk): Sdk => ({
  ...sdk,
  displayNotification: (notification) => sdk.displayNotification(written(notification)),
  async getDisplayedNotifications() {
    const displayed = await sdk.getDisplayedNotifications();
    // Those with a tag were shown by the system itself.
    return displayed.map((shown) => (shown.notification.android?.tag ? shown : told(shown)));
  },
  async getInitialNotification() {
    const detail = await sdk.getInitialNotification();
    return detail && told(detail);
  },
  onForegroundEvent: (listener) =>
    sdk.onForegroundEvent(({ type, detail }) => listener({ type, detail: told(detail) })),
  onBackgroundEvent: (handler) => sdk.onBackgroundEvent(({ type, detail }) => handler({ type, detail: told(detail) })),
});
