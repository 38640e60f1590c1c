/*
 * Turns parsed event payloads into the app's records at three depths: list items, memorable list
 * items filled up to the full shape, and an event's own page. All of them take their common fields
 * from sharedFields, directly or through listedEvent, so times, pictures and video links come out
 * alike whichever request brought the event. The mappers expect bodies already read by the
 * schemas, since they map over arrays without checking them.
 */
import { paginationOf } from '../api/listBody';
import type { BoxerEvent, Complete, ContentListBody, FightEvent, FightEventsApi } from '../records';
import { mainBoxerAttributes } from './boxerMapper';
import { cardBoxers, mobileCardToUndercardInformation } from './fightCard';
import { listedEvent, sharedFields } from './listedEvent';
import type { MobileEvent, MobileEventListItem, MobileMainBoxer } from './payloads';
import { mobileQuizzesToQuizFight } from './polls';
import { relatedPostToNewsData } from './relatedPost';

export const mobileEventsToFightEventsApi = (body: ContentListBody<MobileEventListItem>): FightEventsApi => ({
  data: body.data.map(listedEvent),
  pagination: paginationOf(body),
});

/**
 * The payload is only a list item, so what a list doesn't tell is filled with empty values of the
 * full shape. networks is emptied rather than copied, because a list item holds an object with an
 * id and a count there, not an array.
 */
export const memorableToFightEvent = (event: MobileEventListItem): FightEvent => ({
  ...sharedFields(event),
  type: 'full',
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

/**
 * Taking main_boxers by index always yields a pair: with one boxer sent, index 1 is undefined and
 * mainBoxer turns it into null, so a side never moves up.
 */
export const mobileEventToFightEvent = (event: MobileEvent): Complete<FightEvent> => ({
  ...sharedFields(event),
  type: 'full',
  // It has an alias instead.
  main_network_id: undefined,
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
