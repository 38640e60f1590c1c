/*
 * Asks the API for upcoming events and lends their posters to the events it is given.
 */
import { useQuery } from '@tanstack/react-query';
import { api } from '@/services/api';
import type { FightEvent } from '@/services/records';

const MODE = { stage: false, vultr: false, local: false };

/** Made-up events with the posters of the local services; nothing until these are known. */
export function usePosters(events: readonly FightEvent[]): FightEvent[] {
  const { data } = useQuery({
    queryKey: ['gallery', 'posters'],
    queryFn: () => api.events({ type: 'upcoming' }, MODE),
    networkMode: 'always',
  });
  const posters = data?.data.data.map(({ image_data }) => image_data) ?? [];
  if (!posters.length) return [];
  // Event 0 gets poster 2, event 1 poster 3; past the end it is null. Titles that start with "No
  // picture" keep their own `image_data`.
  return events.map((event, index) =>
    event.title.startsWith('No picture') ? event : { ...event, image_data: posters[index + 2] ?? null },
  );
}
