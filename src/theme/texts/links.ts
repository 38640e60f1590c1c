import { navigateToLink } from '@/core/shared/appLinking';
import { openURL } from '@/platform/linking';
import { settings } from '@/platform/settings';

/** The web, a mail, a call or a page of the app; any other scheme could start something else on the device. */
const OPENED = /^(https?:\/\/|mailto:|tel:|corvane:\/\/|\/(?![/\\]))/i;

/** Whether a link of a text may be followed. */
export const isOpened = (href: string): boolean => OPENED.test(href);

/** Hands a text's link to the system. */
export async function openLink(href: string): Promise<void> {
  if (!isOpened(href)) return;
  try {
    await openURL(href);
  } catch {
    // Nothing on the device opens it.
  }
}

/** Goes to where a link leads: a screen of the app, or a page of the web site for which there is none. */
export function followLink(href: string): void {
  if (!isOpened(href) || !href.startsWith('/')) return void openLink(href);
  try {
    navigateToLink(href);
  } catch {
    void openLink(settings.webOrigin + href);
  }
}
