import { normalizeWatchVideoUrl } from '@/core/utils/watchLinks';
import { paginationOf } from '../api/listBody';
import type { BoxerEvent, ContentListBody, FightEvent, FightEventsApi } from '../records';
import { mainBoxerAttributes } from './boxerMapper';
import { cardBoxers, mobileCardToUndercardInformation } from './fightCard';
import { mobileImageData } from './images';
import type { MobileEvent, MobileEventListItem, MobileMainBoxer } from './payloads';
import { mobileQuizzesToQuizFight } from './polls';
import { relatedPostToNewsData } from './relatedPost';
import { eventTimes } from './times';

type Shared = Omit<MobileEventListItem, 'main_network_id' | 'networks'>;

const sharedFields = (event: Shared) => ({
  id: event.id,
  uuid: event.uuid,
  title: event.title,
  location: event.location,
  postponed: event.postponed,
  ...eventTimes(event.start_at, event.finish_at),
  full_fight_url: normalizeWatchVideoUrl(event.full_fight_url),
  watch_highlights_url: normalizeWatchVideoUrl(event.watch_highlights_url),
  full_card_highlight_url: normalizeWatchVideoUrl(event.full_card_highlight_url),
});

const sizeOf = (event: Shared) => ({ width: event.image_width, height: event.image_height });

const listPicture = (event: Shared) => mobileImageData(event.image_thumb, event.image_thumb, sizeOf(event));

const listItemToFightEvent = (event: MobileEventListItem): FightEvent => ({
  ...sharedFields(event),
  type: 'min',
  image_data: listPicture(event),
  main_network_id: event.main_network_id,
  networks: event.networks,
});

export const mobileEventsToFightEventsApi = (body: ContentListBody<MobileEventListItem>): FightEventsApi => ({
  data: body.data.map(listItemToFightEvent),
  pagination: paginationOf(body),
});

export const memorableToFightEvent = (event: MobileEventListItem): FightEvent => ({
  ...sharedFields(event),
  type: 'full',
  image_data: listPicture(event),
  networks: [],
  description: '',
  event_results: null,
  main_network_alias: null,
  places: [],
  quizzes: [],
  posts: [],
  boxers: [null, null],
});

const mainBoxer = (boxer: MobileMainBoxer | null | undefined): BoxerEvent | null =>
  boxer ? { attributes: mainBoxerAttributes(boxer), relations: { tags: [], posts: [], events: [] } } : null;

export const mobileEventToFightEvent = (event: MobileEvent): FightEvent => ({
  ...sharedFields(event),
  type: 'full',
  image_data: mobileImageData(event.image, event.image_thumb, sizeOf(event)),
  networks: event.networks,
  description: event.description ?? '',
  how_to_watch_text: event.how_to_watch_text,
  watch_online_link: event.watch_online_url,
  tickets_url: event.tickets_url,
  ticket_price: event.ticket_price,
  videos: event.videos ?? [],
  event_results: event.event_results,
  main_network_alias: event.main_network_alias,
  places: [],
  quizzes: mobileQuizzesToQuizFight(event.quizzes),
  posts: event.related_posts.map(relatedPostToNewsData),
  boxers: [mainBoxer(event.main_boxers[0]), mainBoxer(event.main_boxers[1])],
  undercard_information: mobileCardToUndercardInformation(event.card),
  cardBoxers: cardBoxers(event.card),
});
