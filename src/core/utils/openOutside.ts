import { openURL } from '@/platform/linking';
import { toWebAddress } from './webAddress';

/** Opens what a page of others leads to: only web pages, and only outside the app. */
export function openOutside(address: string): void {
  const page = toWebAddress(address);
  if (page) openURL(page).catch(() => {});
}
