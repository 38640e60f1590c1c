/*
 * Derives the flags that features ask for from the user's role, the stored switches and remote
 * configuration. adminSelector computes them all in one record, and adminKeySelector narrows that
 * to a single field. The back-end modes are also read straight from their switches by
 * apiModeSelector, which depends on neither role nor configuration.
 */
import { atom, useAtomValue, type Atom } from 'jotai';
import { keyedFamily } from '../keyedFamily';
import type { ConfigBooleanKey } from '../remoteConfig/defaults';
import { getConfigBoolean } from '../remoteConfig/getters';
import { configSync } from '../remoteConfig/state';
import { isUserAdminSelect } from '../shared/userState';
import * as switches from './switches';

export type ApiMode = { stage: boolean; vultr: boolean; local: boolean };

/** Features that remote configuration turns on for everybody and an administrator for themselves. */
const FEATURES = {
  isComments: [switches.isCommentsState, 'comments_show'],
  isChat: [switches.isChatState, 'chat_show'],
  isNews: [switches.isNewsState, 'news_show'],
  isBoxers: [switches.isBoxersState, 'boxers_show'],
  isEventPoll: [switches.isEventPollState, 'event_poll_show'],
  isShowLikes: [switches.isShowLikesState, 'likes_show'],
  isShowCommentsCount: [switches.isShowCommentsCountState, 'comments_count_show'],
  isShowCommentsReply: [switches.isShowCommentsReplyState, 'comments_reply'],
  isShowCommentsSort: [switches.isShowCommentsSortState, 'comments_sort'],
} as const satisfies Record<string, readonly [Atom<boolean>, ConfigBooleanKey]>;

/** What only an administrator can turn on. */
const ADMIN_ONLY = {
  isShowFanStatistics: switches.isShowFanStatisticsState,
  isProcessingEvents: switches.isProcessingEventsState,
  isNotificationsButtonRepeat: switches.isNotificationsButtonRepeatState,
  isNotificationsShowInfo: switches.isNotificationsShowInfoState,
  isShowNewsNotifications: switches.isShowNewsNotificationsState,
  isShowAdInfo: switches.isShowAdInfoState,
  isTableModeOnPhone: switches.isTableModeOnPhoneState,
  isLanguagesLimit: switches.isLanguagesLimitState,
} as const satisfies Record<string, Atom<boolean>>;

/**
 * The keys come from the two tables, so a new entry there becomes a flag without a change here.
 */
export type AdminFlags = Record<
  | 'isAdmin'
  | 'isAdminUser'
  | 'isPostAsBrand'
  | keyof typeof FEATURES
  | keyof typeof ADMIN_ONLY
  | 'isStageMode'
  | 'isVultrMode'
  | 'isLocalMode',
  boolean
>;

export const adminSelector = atom<AdminFlags>((get) => {
  const isAdminUser = get(isUserAdminSelect);
  const isAdmin = get(switches.isAdminLocalState) && isAdminUser;
  // configSync stands first so that && can't skip reading it. getConfigBoolean is a plain call
  // that jotai doesn't track; this dependency is what gets the remote values read again after a
  // sync.
  const isOverriding = get(configSync) && isAdmin;
  // The role alone is enough to post as a brand, without admin mode. The three back-end modes
  // follow their switches for any user.
  const flags: Record<string, boolean> = {
    isAdmin,
    isAdminUser,
    isPostAsBrand: get(switches.postAsBrandState) && isAdminUser,
    isStageMode: get(switches.isStageModeState),
    isVultrMode: get(switches.isVultrModeState),
    isLocalMode: get(switches.isLocalModeState),
  };
  for (const [name, [toggle, remoteKey]] of Object.entries(FEATURES)) {
    flags[name] = isOverriding ? get(toggle) : getConfigBoolean(remoteKey);
  }
  for (const [name, toggle] of Object.entries(ADMIN_ONLY)) {
    flags[name] = isOverriding && get(toggle);
  }
  // The compiler can't see that the loops fill in the remaining keys. They do, because they walk
  // the same tables that AdminFlags is built from.
  return flags as AdminFlags;
});

/**
 * adminSelector returns a new object whenever it is computed again. A boolean picked from it
 * compares equal to the last one, so its readers stay at rest.
 */
export const adminKeySelector = keyedFamily(
  (field: keyof AdminFlags) => field,
  (field) => atom((get) => get(adminSelector)[field]),
);

/** One flag; the caller is drawn again only when that one changes. */
export const useAdminKeySelector = (field: keyof AdminFlags): boolean => useAtomValue(adminKeySelector(field));

/**
 * The three booleans alone make up the key: stage mode by itself gives "true,false,false".
 */
const apiModes = keyedFamily(
  ({ stage, vultr, local }: ApiMode) => [stage, vultr, local].join(),
  (mode): ApiMode => mode,
);

export const apiModeSelector = atom<ApiMode>((get) =>
  apiModes({
    stage: get(switches.isStageModeState),
    vultr: get(switches.isVultrModeState),
    local: get(switches.isLocalModeState),
  }),
);

/** The same record until one of its values changes, so it can end query keys. */
export const useAdminApiMode = (): ApiMode => useAtomValue(apiModeSelector);
