/*
 * Fetches events from the content service: a filtered page, the memorable ones and a single
 * record. Each function builds an address, has the answer read against a schema and passes it to a
 * mapper from eventMapper. The two lists go through assertOkList before they are mapped.
 */
import { minute } from '@/core/times';
import { resolveFullFightWatchUrl } from '@/core/utils/watchLinks';
import { assertOkList } from '../api/listBody';
import { pathSegment, qs } from '../api/query';
import { neededList } from '../schemas';
import type { ContentOptions, FightEvent, FightEventsApi } from '../records';
import { memorableToFightEvent, mobileEventsToFightEventsApi, mobileEventToFightEvent } from './eventMapper';
import { mobileEvent, mobileEventListItem } from './payloads';
import { fetchContent, fetchRecord, mobileUrl } from './requests';
import { isYoutubeFrame } from './youtube';

interface EventsParams {
  type?: 'upcoming' | 'past';
  offset?: number;
  limit?: number;
  name?: string;
  /**
   * Ids may be numbers or texts and are compared as numbers: ['12', 3, ' ', 'x'] becomes "3,12".
   * Blank texts have to go first, since Number(' ') is 0 and would pass as an id.
   */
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
  // An offset of 0 is kept by ??, while || turns a limit of 0 into 20. A false featured is the
  // same as none: it doesn't ask for events that aren't featured.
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
  const { status, body } = await fetchContent(
    mobileUrl(options, `/events?${query}`),
    neededList(mobileEventListItem),
    options,
  );
  return { data: mobileEventsToFightEventsApi(assertOkList('Events', status, body)) };
}

/** Past events whose fight and highlights can both be watched on YouTube. */
export async function eventsMemorable({
  limit = 24,
  ...options
}: ContentOptions & { limit?: number }): Promise<FightEvent[]> {
  // The current time makes the address differ from one call to a later one.
  const query = qs({ limit, _r: Date.now() });
  // The caller's options are spread last, so they override these three defaults.
  const { status, body } = await fetchContent(
    mobileUrl(options, `/events/memorable?${query}`),
    neededList(mobileEventListItem),
    { liveTime: minute, skipLiveTime: true, skipStore: true, ...options },
  );
  // Filtering needs the mapped event, whose links are already normalized. It comes after the limit
  // was applied by the request, so fewer than limit events may remain, or none.
  return assertOkList('Memorable events', status, body)
    .data.map(memorableToFightEvent)
    .filter((event) => isYoutubeFrame(event.watch_highlights_url) && isYoutubeFrame(resolveFullFightWatchUrl(event)));
}

export const eventsId = async (id: number | string, options: ContentOptions): Promise<FightEvent> =>
  mobileEventToFightEvent(await fetchRecord(mobileUrl(options, `/events/${pathSegment(id)}`), mobileEvent, options));
