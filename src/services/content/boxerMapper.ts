/*
 * Turns the boxers of the mobile endpoints into the records the app works with, whether they come
 * from a list, a fight history, an event or a profile. Each source knows a different amount, so
 * what it lacks is filled with an empty text, zero or undefined. A profile builds on the
 * attributes of a main boxer, and writes over them what only a profile tells.
 */
import { paginationOf } from '../api/listBody';
import type {
  BoxerAttributes,
  BoxerEvent,
  BoxerEventAttributes,
  BoxersApi,
  BoxersData,
  Complete,
  ContentListBody,
} from '../records';
import { boxerImageDataFromThumb, mobileImageData } from './images';
import { listedEvent } from './listedEvent';
import type { MobileBoxer, MobileBoxerListItem, MobileMainBoxer, MobileOpponent } from './payloads';
import { relatedPostToNewsData } from './relatedPost';
import { unknownBoxer } from './unknownBoxer';

/**
 * A zero or an empty text here means that the list doesn't tell, not that the value is known: a
 * height of 0 or a won_ko of 0 must not be shown as a fact about the boxer.
 */
const listedBoxerAttributes = (boxer: MobileBoxerListItem): Complete<BoxerAttributes> => ({
  id: boxer.id,
  uuid: boxer.uuid,
  first_name: boxer.first_name,
  last_name: boxer.last_name,
  nickname: boxer.nickname,
  birth_date: '',
  nationality: '',
  hometown: '',
  height: 0,
  reach: 0,
  stance: '',
  won: boxer.won ?? 0,
  won_ko: 0,
  lost: boxer.lost,
  draw: boxer.draw,
  bio: '',
  division: boxer.division,
  division_place: boxer.division_place,
  p4p_place: boxer.p4p_place,
  image_data: boxerImageDataFromThumb(boxer.image_thumb),
});

const mobileListItemToBoxersData = (boxer: MobileBoxerListItem): BoxersData => ({
  attributes: listedBoxerAttributes(boxer),
});

/**
 * The paging must come from the whole body, since without any from the service it is made up from
 * the entries: 7 boxers give a total and a limit of 7.
 */
export const mobileBoxersToBoxersApi = (body: ContentListBody<MobileBoxerListItem>): BoxersApi => ({
  data: body.data.map(mobileListItemToBoxersData),
  pagination: paginationOf(body),
});

/**
 * The unknown boxer is spread first, so that the five values an opponent brings win over it.
 */
const fightHistoryBoxerStub = ({ id, uuid, first_name, last_name, image_thumb }: MobileOpponent): BoxerAttributes => ({
  ...unknownBoxer,
  id,
  uuid,
  first_name,
  last_name,
  image_data: boxerImageDataFromThumb(image_thumb),
});

/** What an event tells about its main boxers, and a profile too. */
export const mainBoxerAttributes = (boxer: MobileMainBoxer): Complete<BoxerAttributes> => ({
  id: boxer.id,
  uuid: boxer.uuid,
  first_name: boxer.first_name,
  last_name: boxer.last_name,
  nickname: boxer.nickname,
  birth_date: boxer.birth_date ?? '',
  nationality: boxer.nationality ?? '',
  hometown: boxer.hometown ?? '',
  height: boxer.height ?? 0,
  reach: boxer.reach ?? 0,
  stance: boxer.stance ?? '',
  won: boxer.won ?? 0,
  won_ko: boxer.won_ko ?? 0,
  lost: boxer.lost,
  draw: boxer.draw,
  bio: '',
  division: undefined,
  division_place: undefined,
  p4p_place: undefined,
  image_data: boxerImageDataFromThumb(boxer.image_thumb),
});

/**
 * The spread must stay first: it sets bio, the division, both places and the image too, and the
 * lines below replace them. An empty wiki_link becomes undefined. The keys of the opponents are
 * put in lower case, so they have to be looked up that way; of two that differ only in case the
 * later one stays.
 */
const profileAttributes = (boxer: MobileBoxer): Complete<BoxerEventAttributes> => ({
  ...mainBoxerAttributes(boxer),
  lost_ko: boxer.lost_ko,
  wiki_link: boxer.wiki_link || undefined,
  bio: boxer.bio ?? '',
  division: boxer.division,
  division_place: boxer.division_place,
  p4p_place: boxer.p4p_place,
  fightHistory: boxer.fight_history,
  technicalOverview: boxer.technical_overview,
  videos: boxer.videos ?? [],
  image_data: mobileImageData(boxer.image, boxer.image_thumb),
  fightHistoryBoxers: Object.fromEntries(
    Object.entries(boxer.fight_history_boxers ?? {}).map(([key, opponent]) => [
      key.toLowerCase(),
      fightHistoryBoxerStub(opponent),
    ]),
  ),
});

/**
 * Tags, posts and events that are null or absent become empty lists, so whoever reads the
 * relations can go through them without a check.
 */
export const mobileBoxerToBoxerEvent = (boxer: MobileBoxer): BoxerEvent => ({
  attributes: profileAttributes(boxer),
  relations: {
    tags: boxer.tags ?? [],
    posts: (boxer.related_posts ?? []).map(relatedPostToNewsData),
    events: (boxer.related_events ?? []).map(listedEvent),
  },
});
