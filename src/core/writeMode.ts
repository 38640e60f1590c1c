import { getConfigBoolean, getConfigString } from './remoteConfig/getters';

export type WriteMode = 'firebase' | 'mysql' | 'both';

const DOMAIN_KEYS = {
  devices_prefs: 'mysql_write_devices_prefs',
  follows: 'mysql_write_follows',
  scorecards: 'mysql_write_scorecards',
  comments: 'mysql_write_comments',
  fan_stars: 'mysql_write_fan_stars',
  chat: 'mysql_write_chat',
  survey: 'mysql_write_survey',
  news_impressions: 'mysql_write_news_impressions',
} as const;

export type WriteDomain = keyof typeof DOMAIN_KEYS;

export const DEFAULT_WRITE_MODE: WriteMode = 'both';

export const isWriteMode = (value: unknown): value is WriteMode =>
  value === 'firebase' || value === 'mysql' || value === 'both';

/** Which sides a kind of user data is written to, as remote configuration says right now. */
export function getWriteMode(domain: WriteDomain): WriteMode {
  if (!Object.hasOwn(DOMAIN_KEYS, domain)) return DEFAULT_WRITE_MODE;
  const mode = (getConfigString(DOMAIN_KEYS[domain]) ?? '').trim().toLowerCase();
  return isWriteMode(mode) ? mode : DEFAULT_WRITE_MODE;
}

export const shouldWriteFirebase = (mode: WriteMode): boolean => mode !== 'mysql';
export const shouldWriteMysql = (mode: WriteMode): boolean => mode !== 'firebase';
export const shouldReadMysql = (mode: WriteMode): boolean => mode !== 'firebase';

/** Plain reads at the moment of the call, without a subscription. */
export const useMysqlProfiles = (): boolean => getConfigBoolean('mysql_read_profiles');
export const useMysqlBoxerRatings = (): boolean => getConfigBoolean('mysql_read_boxer_ratings');
