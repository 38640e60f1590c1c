import { openURL } from '@/platform/linking';

const OPENED = /^(https?:|mailto:|tel:|corvane:\/\/|\/)/i;

/** Hands a text's link to the system. Any other scheme could start something else on the device, so it is ignored. */
export async function openLink(href: string): Promise<void> {
  if (!OPENED.test(href)) return;
  try {
    await openURL(href);
  } catch {
    // Nothing on the device opens it.
  }
}
