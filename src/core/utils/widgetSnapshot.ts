/*
 * Condenses events, network names and a post into one small object and passes it to the
 * home-screen widget as JSON. Building is pure apart from the default time: events are filtered
 * and sorted, the first becomes the snapshot itself and later ones its list. Sending is a separate
 * step that callers take with the finished snapshot.
 */
import { os } from '@/platform/os';
import { widgetBridge } from '@/platform/widgetBridge';
import type { FightEvent, Network, NewsData } from '@/services/records';
import { minute } from '../times';
import { cutText } from './cutText';

type WidgetFight = { id: string; title: string; startsAt: number; network: string | null };

/** What the home-screen widget shows; its keys are written in this order. */
export type NextFightWidgetSnapshot = WidgetFight & {
  updatedAt: number;
  /**
   * Counts the next event too, and those without a uuid that the list leaves out.
   */
  upcomingCount: number;
  moreFights: WidgetFight[];
  news: { id: string; title: string; summary: string | null } | null;
};

type NetworkMap = Readonly<Record<number, Pick<Network, 'name'> | undefined>>;

/** An event that has just started still is the next one. */
const STARTED_BEFORE = 30 * minute;
/**
 * Applied before events without a uuid are dropped, so the list may be shorter although more
 * events follow.
 */
const MORE_FIGHTS = 4;
const MAX_SUMMARY = 120;

const isIosWidgetSupported = os === 'ios' && typeof widgetBridge?.setSnapshot === 'function';

/**
 * The main network's name wins over the summary's first one, and the rest are a number: three
 * networks give "Main +2". Null when no name is known or the count is zero.
 */
function networkLabel({ main_network_id: mainId, networks }: FightEvent, networksById: NetworkMap): string | null {
  // Networks come as a list or as a summary already; an empty list yields no id and a count of 0.
  const summary = Array.isArray(networks) ? { id: networks[0]?.id, total_count: networks.length } : networks;
  const network = (mainId ? networksById[mainId] : undefined) ?? (summary?.id ? networksById[summary.id] : undefined);
  if (!network || !summary?.total_count) return null;
  return summary.total_count > 1 ? `${network.name} +${summary.total_count - 1}` : network.name;
}

const toFight = (event: FightEvent, networksById: NetworkMap): WidgetFight => ({
  id: event.uuid,
  title: event.title,
  startsAt: event.start_at,
  network: networkLabel(event, networksById),
});

function toNews(post: NewsData | null | undefined): NextFightWidgetSnapshot['news'] {
  const { uuid, id, title = '', description } = post?.attributes ?? {};
  if (!uuid && !id) return null;
  // Tags become spaces, not nothing, so that words on both sides of one stay apart; the runs this
  // makes are then collapsed.
  const text = (description ?? '')
    .replace(/<[^>]*>/g, ' ')
    .replace(/\s+/g, ' ')
    .trim();
  return { id: uuid || String(id), title, summary: cutText(text, MAX_SUMMARY) || null };
}

/** The soonest event with the ones after it and one post; null when there is nothing to show. */
export function buildNextFightWidgetSnapshot(
  events: readonly FightEvent[],
  networksById: NetworkMap = {},
  updatedAt: number = Date.now(),
  post?: NewsData | null,
): NextFightWidgetSnapshot | null {
  const upcoming = events
    .filter((event) => event.start_at > updatedAt - STARTED_BEFORE)
    .toSorted((a, b) => a.start_at - b.start_at);
  const [next, ...later] = upcoming;
  // A soonest event without a uuid empties the whole snapshot; the one after it isn't promoted.
  if (!next?.uuid) return null;
  return {
    ...toFight(next, networksById),
    updatedAt,
    upcomingCount: upcoming.length,
    moreFights: later
      .slice(0, MORE_FIGHTS)
      .filter((event) => event.uuid)
      .map((event) => toFight(event, networksById)),
    news: toNews(post),
  };
}

/** Hands the snapshot to the widget; does nothing where there is none. */
export async function setNextFightWidgetSnapshot(snapshot: NextFightWidgetSnapshot): Promise<void> {
  if (isIosWidgetSupported) await widgetBridge?.setSnapshot?.(JSON.stringify(snapshot));
}
