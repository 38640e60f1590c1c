/*
 * Decides which back-end a request goes to and by which headers the app is known there. The
 * switches of a mode choose both address and credential, with local before vultr and vultr before
 * stage. createHeaders puts the headers together for a given mode, and createContentHeaders first
 * works the mode out from the address. User, language and installation id are looked up at each
 * call, so a change counts from the next request on.
 */
import type { ApiMode } from '@/core/admin/flags';
import { getBoolean } from '@/core/persisted';
import { getActiveLanguage } from '@/core/shared/text';
import { auth } from '@/platform/auth';
import { device } from '@/platform/device';
import { createKeyValueStore } from '@/platform/keyValue';
import { os, osVersion } from '@/platform/os';
import { randomBytes } from '@/platform/randomBytes';
import { settings } from '@/platform/settings';

/** The product's web site, under which shared links stand. */
export const LIVE_API = settings.webOrigin;
export const VULTR_API = settings.apiOrigin;
export const STAGE_API = settings.stageOrigin;
export const LOCAL_API = settings.localOrigin;
export const VULTR_API_BEARER_TOKEN = settings.apiBearerToken;

const API_VERSION = '2022-05';
const INSTALLATION_KEY = 'installation_id';

const deviceStore = createKeyValueStore('device');

/**
 * The order is stage, local, vultr, and as all three are booleans, the compiler won't notice a
 * swap. Stage counts only without vultr: (true, false, true) gives the same address as no switch
 * at all.
 */
export function getApiUrl(stage: boolean, local = false, vultr = false): string {
  if (local) return `${LOCAL_API}/api`;
  return `${stage && !vultr ? STAGE_API : VULTR_API}/api`;
}

export const getApiV1Url = (stage: boolean, local = false, vultr = false) => `${getApiUrl(stage, local, vultr)}/v1`;

export const getApiV2MobileUrl = (stage: boolean, local = false, vultr = false) =>
  `${getApiUrl(stage, local, vultr)}/v2/mobile`;

/** Read from the store, so that calls outside screens and before the first render agree with them. */
export const getStoredApiMode = (): ApiMode => ({
  stage: getBoolean('admin_stage_mode') ?? false,
  vultr: getBoolean('admin_vultr_mode') ?? false,
  local: getBoolean('admin_local_mode') ?? false,
});

export function getApiEnvironmentName({ stage, local }: ApiMode): 'Local' | 'Staging' | 'Production' {
  if (local) return 'Local';
  return stage ? 'Staging' : 'Production';
}

/** The language that content is asked for. */
export function getContentLocale(): string {
  // 'de_AT' becomes 'de-at' and then 'de'. Without an active language the result is 'en'.
  const language = (getActiveLanguage() ?? '').trim().toLowerCase().replaceAll('_', '-');
  return language.split('-')[0] || 'en';
}

/**
 * Keeps a language that the address already names, in whatever case the parameter is written. The
 * address must not have a fragment, since the parameter goes to the very end.
 */
export function withContentLang(url: string): string {
  if (/[?&]lang=/i.test(url)) return url;
  return `${url}${url.includes('?') ? '&' : '?'}lang=${encodeURIComponent(getContentLocale())}`;
}

type ServerLabel = 'Local' | 'Vultr' | 'Stage' | 'Production';

export async function createUserAgent({ userId, server }: { userId: string; server: ServerLabel }): Promise<string> {
  const tokens = {
    AppVersion: device.version(),
    AppBuildVersion: device.buildNumber(),
    Platform: os,
    PlatformVersion: osVersion,
    UserId: userId,
    ToServer: server,
  };
  const agent = await device.userAgent();
  // The tokens follow the device's own agent in the order in which they are written above, so
  // ToServer ends the line.
  return [agent, ...Object.entries(tokens).map(([name, value]) => `${settings.agentPrefix}${name}/${value}`)].join(' ');
}

const bearer = { Authorization: `Bearer ${VULTR_API_BEARER_TOKEN}` };
const token = { 'Application-Token': settings.applicationToken };

/**
 * Vultr and production share an address, so it is the credential and the label that tell them
 * apart. The application token goes out only when no switch is set.
 */
function headerSet({ stage, vultr, local }: ApiMode): { credential: Record<string, string>; server: ServerLabel } {
  if (local) return { credential: bearer, server: 'Local' };
  if (vultr) return { credential: bearer, server: 'Vultr' };
  if (stage) return { credential: bearer, server: 'Stage' };
  return { credential: token, server: 'Production' };
}

export type ApplicationHeaders = Record<string, string>;

/** The headers by which the app's back-end knows it, over those that the caller brings. */
export async function createHeaders({
  stage = false,
  vultr = false,
  local = false,
  headers = {},
}: Partial<ApiMode> & { headers?: Record<string, string> }): Promise<ApplicationHeaders> {
  const userId = auth().currentUser?.uid || 'NotAuthUser';
  const { credential, server } = headerSet({ stage, vultr, local });
  const userAgent = await createUserAgent({ userId, server });
  return {
    ...headers,
    ...credential,
    'X-Api-Version': API_VERSION,
    'Accept-Language': getContentLocale(),
    'User-Agent': userAgent,
  };
}

/** Content is asked for as the app that the host of its address knows. */
export function createContentHeaders(url: string): Promise<ApplicationHeaders> {
  // At most one of the three is set. Production's address is the same as VULTR_API, so content
  // from there is asked for with the bearer token and the Vultr label.
  const vultr = url.startsWith(VULTR_API);
  const stage = !vultr && url.startsWith(STAGE_API);
  const local = !vultr && !stage && url.startsWith(LOCAL_API);
  return createHeaders({ vultr, stage, local });
}

export function createUuidV4(): string {
  const bytes = randomBytes(16);
  // The upper half of this byte becomes 4, the UUID version: 0xab turns into 0x4b.
  bytes[6] = ((bytes[6] ?? 0) & 0x0f) | 0x40;
  // The top two bits become 10, the UUID variant, so the digit is 8, 9, a or b: 0xff turns into
  // 0xbf.
  bytes[8] = ((bytes[8] ?? 0) & 0x3f) | 0x80;
  // Without the padding a byte such as 5 would give one digit, and the slices below would shift.
  const hex = Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
  return [hex.slice(0, 8), hex.slice(8, 12), hex.slice(12, 16), hex.slice(16, 20), hex.slice(20)].join('-');
}

/** Names this installation to the user-data service, for as long as its data last. */
export function getInstallationId(): string {
  const known = deviceStore.getString(INSTALLATION_KEY);
  if (known) return known;
  const created = createUuidV4();
  // Stored before it is returned, so that later calls find the same id.
  deviceStore.set(INSTALLATION_KEY, created);
  return created;
}
