/*
 * Builds the fields that listed and full events share, and on top of them the listed form. A list
 * item has no full picture address, so mobileImageData uses the thumbnail for both.
 */
import { normalizeWatchVideoUrl } from '@/core/utils/watchLinks';
import type { Complete, ListedEvent } from '../records';
import { mobileImageData } from './images';
import type { AnyMobileEvent, MobileEvent, MobileEventListItem } from './payloads';
import { eventTimes } from './times';

/**
 * The three omitted fields differ between the forms, so each mapper that spreads the shared ones
 * sets its own.
 */
type Shared = Omit<Complete<ListedEvent>, 'type' | 'main_network_id' | 'networks'>;

/** What lists and the event's own page tell in the same way. */
export const sharedFields = (event: AnyMobileEvent & Pick<MobileEvent, 'image'>): Shared => ({
  id: event.id,
  uuid: event.uuid,
  title: event.title,
  location: event.location,
  postponed: event.postponed,
  ...eventTimes(event.start_at, event.finish_at),
  image_data: mobileImageData(event.image, event.image_thumb, { width: event.image_width, height: event.image_height }),
  full_fight_url: normalizeWatchVideoUrl(event.full_fight_url),
  watch_highlights_url: normalizeWatchVideoUrl(event.watch_highlights_url),
  full_card_highlight_url: normalizeWatchVideoUrl(event.full_card_highlight_url),
});

/**
 * Here networks stays the object with the first id and the total, not an array.
 */
export const listedEvent = (event: MobileEventListItem): Complete<ListedEvent> => ({
  ...sharedFields(event),
  type: 'min',
  main_network_id: event.main_network_id,
  networks: event.networks,
});
