/*
 * Holds the default values of the remote config, one object for each kind of value, and merges
 * them into the flat map `DEFAULT_CONFIG`. Lists and objects become JSON texts on the way;
 * numbers, strings and booleans go in as they are. The key types are derived from the same
 * objects, so a new entry shows up in the map and in its type at once. A key belongs in one object
 * only, as in the merge a later one would replace the earlier.
 */
import { settings } from '@/platform/settings';

/**
 * The three `version_upgrade` entries share this one object, so a change here changes the default
 * of all three.
 */
const versionUpgrade = { recommended: '', forceAfter: '', url: '' };

export const DEFAULT_CONFIG_ARRAY = {
  notifications_hide: [] as unknown[],
};

export const DEFAULT_CONFIG_OBJECT = {
  sponsorBannerAd: {},
  sponsorInterstitialAd: {},
  adBannerMaxHeight: { android: { mobile: 80, tablet: 100 }, ios: { mobile: 70, tablet: 100 } },
  version_upgrade_ios: versionUpgrade,
  version_upgrade_play: versionUpgrade,
  version_upgrade_direct: versionUpgrade,
};

export const DEFAULT_CONFIG_NUMBER = {
  lockSendComment: 15,
  lockSendChat: 1,
  showInAppReview: 7,
  showUserSurvey: 10,
  adReturnFromBack: 45,
  reminderShowAdByPress: 3,
  divisionsCacheKey: 1,
  networksCacheKey: 2,
  adBannerRefreshIntervalSeconds: 15,
};

export const DEFAULT_CONFIG_STRING = {
  idfaShow: 'first',
  description:
    "We're a mobile app that helps eager sports fans locate bars, restaurants, and venues that stream boxing matches near them!",
  link: settings.webOrigin,
  thankYou: "Thank you for mentioning us at your favorite local sports bars. You're awesome!",
  howToScoreText: '',
  mysql_write_devices_prefs: 'both',
  mysql_write_follows: 'both',
  mysql_write_scorecards: 'both',
  mysql_write_comments: 'both',
  mysql_write_fan_stars: 'both',
  mysql_write_chat: 'both',
  mysql_write_survey: 'both',
  mysql_write_news_impressions: 'both',
};

export const DEFAULT_CONFIG_BOOLEAN = {
  comments_show: true,
  chat_show: true,
  event_poll_show: true,
  news_show: true,
  likes_show: true,
  comments_count_show: true,
  comments_reply: true,
  comments_sort: false,
  boxers_show: true,
  mysql_read_profiles: false,
  mysql_read_boxer_ratings: false,
};

/**
 * Turns only the values into texts and leaves the keys alone: the empty list of
 * `notifications_hide` becomes the text `[]`.
 */
const asTexts = (values: Record<string, unknown>): Record<string, string> =>
  Object.fromEntries(Object.entries(values).map(([key, value]) => [key, JSON.stringify(value)]));

/** Every key in the form that the service takes as in-app defaults. */
export const DEFAULT_CONFIG: Record<string, string | number | boolean> = {
  ...asTexts(DEFAULT_CONFIG_ARRAY),
  ...asTexts(DEFAULT_CONFIG_OBJECT),
  ...DEFAULT_CONFIG_NUMBER,
  ...DEFAULT_CONFIG_STRING,
  ...DEFAULT_CONFIG_BOOLEAN,
};

/**
 * Unions of the literal names, so moving an entry to another object also moves its key to another
 * type.
 */
export type ConfigArrayKey = keyof typeof DEFAULT_CONFIG_ARRAY;
export type ConfigObjectKey = keyof typeof DEFAULT_CONFIG_OBJECT;
export type ConfigNumberKey = keyof typeof DEFAULT_CONFIG_NUMBER;
export type ConfigStringKey = keyof typeof DEFAULT_CONFIG_STRING;
export type ConfigBooleanKey = keyof typeof DEFAULT_CONFIG_BOOLEAN;
