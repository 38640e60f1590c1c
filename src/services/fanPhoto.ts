import { isStoredFile } from '@/platform/storage';
import { LOCAL_API, STAGE_API, VULTR_API } from './api/apiMode';

/** Where Google keeps the photos of its accounts; Apple gives none. */
const FROM_PROVIDER = /^https:\/\/lh\d\.googleusercontent\.com\//;

const originOf = (address: string) => /^https?:\/\/[^/]+\//.exec(`${address}/`)?.[0] ?? address;
const OWN_ORIGINS = [VULTR_API, STAGE_API, LOCAL_API].map(originOf);

/**
 * The photo that a fan has chosen, as others load it: empty when there is none, or when it lies with somebody else, who
 * would learn from it who reads what and when.
 */
export function fanPhoto(address: string): string {
  const isOwn = isStoredFile(address) || OWN_ORIGINS.some((origin) => address.startsWith(origin));
  return isOwn || FROM_PROVIDER.test(address) ? address : '';
}
