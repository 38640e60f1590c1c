/*
 * Pairs switch titles with the persisted boolean atoms behind them, in two lists, and turns
 * whichever list it is handed into one ToggleAtom per row. The lists are plain data, so a new
 * switch takes one more row and no new component.
 */
import * as switches from '@/core/admin/switches';
import type { PersistedAtom } from '@/core/persisted';
import { ToggleAtom } from './ToggleAtom';

type FlagRows = readonly (readonly [title: string, atom: PersistedAtom<boolean>])[];

export const FEATURES: FlagRows = [
  ['Show Chat', switches.isChatState],
  ['Show Comments', switches.isCommentsState],
  ['Show Comments Count', switches.isShowCommentsCountState],
  ['Show Comments Reply', switches.isShowCommentsReplyState],
  ['Show Comments Sort', switches.isShowCommentsSortState],
  ['Enable Boxers', switches.isBoxersState],
  ['Show Fan Statistics', switches.isShowFanStatisticsState],
  ['Enable News', switches.isNewsState],
  ['Show BIO & Compare', switches.isFighterBIOState],
  ['Show Event Polls', switches.isEventPollState],
  ['Show Likes', switches.isShowLikesState],
];

export const NOTIFICATIONS: FlagRows = [
  ['Push Repeat Button', switches.isNotificationsButtonRepeatState],
  ['Show Information', switches.isNotificationsShowInfoState],
  ['Show News in Notifications', switches.isShowNewsNotificationsState],
];

/**
 * The title is also the React key, so it must be unique within a list. Rows appear in the order of
 * the array.
 */
export const FlagSwitches = ({ rows }: { rows: FlagRows }) =>
  rows.map(([title, atom]) => <ToggleAtom key={title} title={title} atom={atom} />);
