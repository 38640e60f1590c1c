import { minute } from '@/core/times';
import { resolveFullFightWatchUrl } from '@/core/utils/watchLinks';
import { fetchToken } from '../api/fetchToken';
import { assertRecord } from '../api/detailBody';
import { assertOkList } from '../api/listBody';
import { pathSegment, qs } from '../api/query';
import type { ContentOptions, FightEvent, FightEventsApi } from '../records';
import { memorableToFightEvent, mobileEventsToFightEventsApi, mobileEventToFightEvent } from './eventMapper';
import type { MobileEvent, MobileEventListItem } from './payloads';
import { mobileUrl, SHORT_LIFE } from './requests';
import { isYoutubeFrame } from './youtube';

export interface EventsParams {
  type?: 'upcoming' | 'past';
  offset?: number;
  limit?: number;
  name?: string;
  networks?: readonly (number | string)[];
  featured?: boolean;
  event_type?: string;
}

/** Sorted, so that one choice of networks is one address however it was made. */
const networksParam = (ids: EventsParams['networks']): string | undefined =>
  ids
    ?.filter((id) => String(id).trim() !== '')
    .map(Number)
    .filter(Number.isFinite)
    .sort((a, b) => a - b)
    .join(',');

export async function events(params: EventsParams, options: ContentOptions): Promise<{ data: FightEventsApi }> {
  const query = qs({
    upcoming: params.type === 'upcoming' ? 1 : undefined,
    past: params.type === 'past' ? 1 : undefined,
    offset: params.offset ?? 0,
    limit: params.limit || 20,
    name: params.name,
    networks: networksParam(params.networks),
    featured: params.featured ? 1 : undefined,
    event_type: params.event_type,
  });
  const { status, data } = await fetchToken(mobileUrl(options, `/events?${query}`), {
    liveTime: SHORT_LIFE,
    ...options,
  });
  return { data: mobileEventsToFightEventsApi(assertOkList<MobileEventListItem>('Events', status, data)) };
}

/** Past events whose fight and highlights can both be watched on YouTube; none when anything fails. */
export async function eventsMemorable({
  limit = 24,
  ...options
}: ContentOptions & { limit?: number }): Promise<FightEvent[]> {
  try {
    const query = qs({ limit, _r: Date.now() });
    const { status, data } = await fetchToken(mobileUrl(options, `/events/memorable?${query}`), {
      liveTime: minute,
      skipLiveTime: true,
      skipStore: true,
      ...options,
    });
    return assertOkList<MobileEventListItem>('Memorable events', status, data)
      .data.map(memorableToFightEvent)
      .filter((event) => isYoutubeFrame(event.watch_highlights_url) && isYoutubeFrame(resolveFullFightWatchUrl(event)));
  } catch {
    return [];
  }
}

export async function eventsId(id: number | string, options: ContentOptions): Promise<FightEvent> {
  const answer = await fetchToken(mobileUrl(options, `/events/${pathSegment(id)}`), {
    liveTime: SHORT_LIFE,
    ...options,
  });
  return mobileEventToFightEvent(assertRecord<MobileEvent>(answer));
}
