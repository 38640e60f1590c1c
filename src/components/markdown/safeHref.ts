import { decodeEntities } from '@/core/utils/decodeEntities';

const APP_SCHEME = /^corvane:\/+/i;
const OUTSIDE = /^(https?:\/\/|mailto:|tel:)/i;
const APP_PATH = /^\/(?![/\\])/;

/** Where a link of a text may lead: the web, a mail, a call or a page of the app. Nothing for the rest. */
export function safeHref(href: string): string | undefined {
  const target = decodeEntities(href).trim().replace(APP_SCHEME, '/');
  return OUTSIDE.test(target) || APP_PATH.test(target) ? target : undefined;
}
