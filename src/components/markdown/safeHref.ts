import { decodeHTMLStrict } from 'entities/decode';
import { isOpened } from '@/theme/texts/links';

const APP_SCHEME = /^corvane:\/+/i;
const BARE_YOUTUBE = /^(?=(?:(?:www|m)\.)?(?:youtube\.com|youtu\.be)\/)/i;

/** Where a link of a text leads, the app's own addresses as paths. Nothing for one that may not be followed. */
export function safeHref(href: string): string | undefined {
  const target = decodeHTMLStrict(href).trim().replace(APP_SCHEME, '/').replace(BARE_YOUTUBE, 'https://');
  return isOpened(target) ? target : undefined;
}
