/*
 * Holds the administrator's switches as persisted atoms, stored under keys that adminSwitchKey
 * forms from their names. Most wait for the asynchronous read and start from a fixed value, while
 * the back-end ones look into storage as they are created. No role is checked here; adminSelector
 * weighs the switches against it.
 */
import { createLocalStorageAtom, getBoolean, getsAsync, type PersistedAtom } from '../persisted';
import { adminSwitchKey } from './switchKey';

const effects = [getsAsync.getAsyncBoolean, getsAsync.setAsyncValue];

export const atomToggle = (name: string, initial = true): PersistedAtom<boolean> =>
  createLocalStorageAtom<boolean>(adminSwitchKey(name), initial, effects);

/** The back-end must be known to the launch's first request, so its switches are read at once. */
export const atomApiBackendToggle = (name: string, initial = false): PersistedAtom<boolean> =>
  createLocalStorageAtom<boolean>(adminSwitchKey(name), getBoolean(adminSwitchKey(name)) ?? initial, effects);

/**
 * The stored key follows the string, not the constant: this one is admin_local, while
 * isLocalModeState has admin_local_mode. Changing a string leaves the value under the old key
 * behind.
 */
export const isAdminLocalState = atomToggle('local', false);
export const postAsBrandState = atomToggle('post_as_brand', false);
/**
 * A feature's switch starts on, so an administrator who begins to override sees the feature even
 * where remote configuration hides it.
 */
export const isCommentsState = atomToggle('comments');
export const isChatState = atomToggle('chat');
export const isNewsState = atomToggle('news');
export const isBoxersState = atomToggle('boxers');
export const isShowFanStatisticsState = atomToggle('show_fan_statistics', false);
export const isFighterBIOState = atomToggle('fighter_bio');
export const isEventPollState = atomToggle('event_poll');
export const isShowLikesState = atomToggle('likes');
export const isShowCommentsCountState = atomToggle('comments_count');
export const isShowCommentsReplyState = atomToggle('comments_reply');
export const isShowCommentsSortState = atomToggle('comments_sort');
/**
 * Storage is read while this module loads, so it must be readable by then. A stored false is kept,
 * since ?? passes over only null and undefined.
 */
export const isStageModeState = atomApiBackendToggle('stage_mode');
export const isVultrModeState = atomApiBackendToggle('vultr_mode');
export const isLocalModeState = atomApiBackendToggle('local_mode');
export const isProcessingEventsState = atomToggle('processing_events', false);
export const isNotificationsButtonRepeatState = atomToggle('notifications_repeat', false);
export const isNotificationsShowInfoState = atomToggle('notifications_show_info', false);
export const isShowNewsNotificationsState = atomToggle('show_news_notifications', false);
export const isShowAdInfoState = atomToggle('ad_info', false);
export const isTableModeOnPhoneState = atomToggle('table_mode_on_phone', false);
export const isLanguagesLimitState = atomToggle('languages_limit', false);
