/*
 * Describes the content service's answers as valibot schemas, from which the payload types are
 * inferred. Parts used in several answers are kept as plain objects of fields and spread into the
 * schemas, so a change to one reaches each answer built from it. Objects drop keys they don't
 * name, so a field has to be added here before a mapper can read it.
 */
import * as v from 'valibot';
import {
  list,
  neededList,
  neededMap,
  neededNumber,
  neededText,
  optional,
  sent,
  sentNumber,
  sentText,
  text,
} from '../schemas';

/** What the content service sends, as far as the app reads it. */

/** A number or a text: "5.10" is not 5.1. */
const measure = sent(v.union([v.number(), v.string()]));

export const network = v.object({ id: neededNumber, alias: text, name: text });

/**
 * A quiz without options can't be read, while one with an empty list can.
 */
const mobileQuiz = v.object({
  uuid: neededText,
  title: text,
  visibility_type: text,
  options: neededList(v.object({ uuid: neededText, text })),
});
export type MobileQuiz = v.InferOutput<typeof mobileQuiz>;

/**
 * Used alike by events, boxers and posts, so a change here affects the related posts of all three.
 */
const mobileRelatedPost = v.object({
  id: neededNumber,
  uuid: text,
  title: text,
  post_at: sentText,
  image_thumb: sentText,
});
export type MobileRelatedPost = v.InferOutput<typeof mobileRelatedPost>;

/** What every answer tells of an event. */
const anyEvent = v.object({
  id: neededNumber,
  uuid: text,
  title: text,
  location: text,
  postponed: sentNumber,
  start_at: sentText,
  finish_at: sentText,
  image_thumb: sentText,
  image_width: sentNumber,
  image_height: sentNumber,
  full_fight_url: sentText,
  watch_highlights_url: sentText,
  full_card_highlight_url: sentText,
});
/**
 * The least that sharedFields may count on, whether the event comes from a list or from its own
 * page.
 */
export type AnyMobileEvent = v.InferOutput<typeof anyEvent>;

/** An event in a list of them, or in a boxer's profile. */
export const mobileEventListItem = v.object({
  ...anyEvent.entries,
  main_network_id: sentNumber,
  /** The first network and how many there are. */
  networks: v.fallback(v.object({ id: neededNumber, total_count: neededNumber }), { id: 0, total_count: 0 }),
});
export type MobileEventListItem = v.InferOutput<typeof mobileEventListItem>;

/**
 * Fields without v.object around them, so that they can be spread; only the id is needed to read a
 * person.
 */
const person = {
  id: neededNumber,
  uuid: text,
  first_name: text,
  last_name: text,
  image_thumb: sentText,
};
/**
 * Shared by the main boxers and the sides of a bout, which lets both keep heights and reaches
 * exactly as sent.
 */
const body = {
  nickname: sentText,
  birth_date: sentText,
  nationality: sentText,
  hometown: sentText,
  height: measure,
  reach: measure,
  stance: sentText,
};
/**
 * Each number may be missing on its own; the mappers decide whether that becomes 0 or stays
 * unknown.
 */
const record = { won: sentNumber, lost: sentNumber, draw: sentNumber };
/**
 * Kept apart from the record because an event's main boxers and a post's boxers come without it.
 */
const ranking = { division: sentText, division_place: sentNumber, p4p_place: sentNumber };

/**
 * Stays a plain object beside its schema, since mobileBoxer spreads it as well.
 */
const mainBoxer = { ...person, ...body, ...record, won_ko: sentNumber };
const mobileMainBoxer = v.object(mainBoxer);
export type MobileMainBoxer = v.InferOutput<typeof mobileMainBoxer>;

/**
 * A uuid may be missing even for a "boxer", so code that needs an id has to check both fields.
 */
const mobileBoutSide = v.object({
  /** "boxer", or anything else for a plain name. */
  type: text,
  name: text,
  uuid: sentText,
  image_thumb: sentText,
  ...body,
});
export type MobileBoutSide = v.InferOutput<typeof mobileBoutSide>;

/**
 * Even an empty object is a bout here; the card's writer leaves out those with no side to show.
 * is_live is only tested for truth, so 1 means the same as true, and 0 the same as false.
 */
const mobileBout = v.object({
  boxer1: sent(mobileBoutSide),
  boxer2: sent(mobileBoutSide),
  rounds: measure,
  weight_class: sentText,
  start_time: sentText,
  result: sentText,
  is_live: sent(v.union([v.boolean(), v.number()])),
});
export type MobileBout = v.InferOutput<typeof mobileBout>;

/**
 * The card's code maps over bouts without a check and so relies on getting an array here.
 */
const mobileCardSection = v.object({ title: text, start_time: sentText, bouts: list(mobileBout) });
export type MobileCardSection = v.InferOutput<typeof mobileCardSection>;

/**
 * The sections may be absent, which its readers treat as a card without bouts.
 */
const mobileCard = v.object({ sections: sent(neededList(mobileCardSection)) });
export type MobileCard = v.InferOutput<typeof mobileCard>;

/**
 * Here networks is a list of whole networks, while a list item has an object with the first id and
 * a count under the same name. The two event types therefore can't stand in for each other.
 */
export const mobileEvent = v.object({
  ...anyEvent.entries,
  networks: list(network),
  description: sentText,
  image: sentText,
  how_to_watch_text: sentText,
  watch_online_url: sentText,
  tickets_url: sentText,
  ticket_price: sentText,
  videos: sent(neededList(v.object({ title: text, url: neededText }))),
  event_results: sentText,
  main_network_alias: sentText,
  quizzes: list(mobileQuiz),
  related_posts: list(mobileRelatedPost),
  // In the order of their sides; one that isn't known yet is null.
  main_boxers: list(v.nullable(mobileMainBoxer)),
  card: sent(mobileCard),
});
export type MobileEvent = v.InferOutput<typeof mobileEvent>;

/**
 * Has the record and ranking but no body measures, which come with the boxer's own page.
 */
export const mobileBoxerListItem = v.object({ ...person, nickname: sentText, ...record, ...ranking });
export type MobileBoxerListItem = v.InferOutput<typeof mobileBoxerListItem>;

const mobileOpponent = v.object(person);
export type MobileOpponent = v.InferOutput<typeof mobileOpponent>;

const videoLink = v.object({ url: neededText, title: text });

/**
 * The related events use the list item's schema, so a profile can show them with the same mapper
 * as a list. The keys of fight_history_boxers are uuids in the case sent; the mapper lower-cases
 * them.
 */
export const mobileBoxer = v.object({
  ...mainBoxer,
  ...ranking,
  lost_ko: sentNumber,
  wiki_link: sentText,
  bio: sentText,
  fight_history: sentText,
  technical_overview: sentText,
  videos: sent(neededList(v.object({ title: text, links: list(videoLink) }))),
  image: sentText,
  fight_history_boxers: sent(neededMap(mobileOpponent)),
  tags: sent(neededList(neededText)),
  related_posts: sent(neededList(mobileRelatedPost)),
  related_events: sent(neededList(mobileEventListItem)),
});
export type MobileBoxer = v.InferOutput<typeof mobileBoxer>;

/**
 * Either address may be missing, and a post with only a thumbnail still gets a picture.
 */
const mobilePostImage = v.object({ src: sentText, thumb_src: sentText });
export type MobilePostImage = v.InferOutput<typeof mobilePostImage>;

/**
 * Quizzes are optional as a whole, so a post whose polls can't be read is still a post.
 */
const anyPost = {
  id: neededNumber,
  uuid: text,
  title: text,
  post_at: sentText,
  image_data: sent(mobilePostImage),
  is_featured: optional(neededNumber),
  type: optional(v.picklist(['news', 'post', 'video', 'poll'])),
  images: sentText,
  images_count: sentNumber,
  video_url: sentText,
  video_file: sentText,
  quizzes: sent(neededList(mobileQuiz)),
};

/**
 * A list sends an excerpt where the post's own page has the description; both end up as the
 * description in the app.
 */
export const mobilePostListItem = v.object({ ...anyPost, excerpt: text });
export type MobilePostListItem = v.InferOutput<typeof mobilePostListItem>;

const mobilePostBoxer = v.object({ ...person, ...record });
export type MobilePostBoxer = v.InferOutput<typeof mobilePostBoxer>;

/**
 * An author_id that is missing or unreadable falls back to 0 and doesn't fail the post.
 */
export const mobilePost = v.object({
  ...anyPost,
  author_id: v.fallback(neededNumber, 0),
  description: text,
  slug: text,
  created_at: sentText,
  updated_at: sentText,
  deleted_at: sentText,
  tags: list(neededText),
  boxers: list(mobilePostBoxer),
  related_posts: list(mobileRelatedPost),
});
export type MobilePost = v.InferOutput<typeof mobilePost>;

/**
 * Not built on anyEvent: a place's event has one network object and no video links or picture
 * size.
 */
const mobileLinkedEvent = v.object({
  id: neededNumber,
  uuid: text,
  title: text,
  start_at: sentText,
  finish_at: sentText,
  location: text,
  postponed: sentNumber,
  main_network_id: sentNumber,
  network: sent(network),
  image: sentText,
  image_thumb: sentText,
});
export type MobileLinkedEvent = v.InferOutput<typeof mobileLinkedEvent>;

/**
 * The values of is_featured and types are taken as they come, so an odd one can't make the place
 * unreadable. Their meaning is settled later: "1" for is_featured becomes 1 in the mapper.
 */
const anyPlace = {
  id: neededNumber,
  uuid: text,
  name: sentText,
  description: sentText,
  image_data: sent(v.object({ src: sentText, thumb_src: sentText, width: sentNumber, height: sentNumber })),
  phone: sentText,
  capacity: sentNumber,
  is_featured: v.optional(v.unknown()),
  types: v.optional(v.unknown()),
};
/**
 * The newer answer has these beside the name, the older one under address.components.
 */
const addressParts = { building: sentText, city: sentText, state: sentText, zip: sentText };
/**
 * These lie at the top of a newer place and under relations in an older one.
 */
const shown = { networks: list(network), events: list(mobileLinkedEvent) };

/**
 * Both coordinates are read separately, so one may be present without the other; the mapper then
 * uses neither.
 */
export const v2Place = v.object({
  ...anyPlace,
  ...addressParts,
  ...shown,
  address: sentText,
  lat: sentNumber,
  lng: sentNumber,
});
export type V2Place = v.InferOutput<typeof v2Place>;

/** A place as the older endpoint sends it. */
export const olderPlace = v.object({
  attributes: v.object({
    ...anyPlace,
    email: sentText,
    address: sent(
      v.object({
        text: sentText,
        components: sent(v.object(addressParts)),
        coordinates: sent(v.object({ latitude: sentNumber, longitude: sentNumber })),
      }),
    ),
  }),
  relations: sent(v.object(shown)),
});
export type OlderPlace = v.InferOutput<typeof olderPlace>;

/**
 * A product can't do without slug and price_cents, the first of which also opens its own page. The
 * sale price may be missing.
 */
export const product = v.object({
  uuid: text,
  slug: neededText,
  title: text,
  description: optional(neededText),
  image_url: sentText,
  image_thumb_url: sentText,
  price_cents: neededNumber,
  sale_price_cents: sentNumber,
  currency: optional(neededText),
  kind: text,
  external_url: sentText,
  shipping_details: sentText,
});

/** On for any true value. */
const flag = v.pipe(v.optional(v.unknown()), v.transform(Boolean));

/**
 * A missing flag is off, but any text that isn't empty turns it on, even "0" or "false".
 */
export const contentSettings = v.object({
  app_home_live_youtube_active: flag,
  app_home_live_youtube_videos: sent(neededList(neededText)),
  app_home_live_youtube_autoplay: flag,
});
