import type { BodyMeasure, BoxerVideoGroup, EventVideo, Network, NetworkSummary, PostType } from '../records';

/** What the content service sends, as far as the app reads it. */

type Sent<T> = T | null | undefined;

export interface MobileQuiz {
  uuid: string;
  title: string;
  visibility_type: string;
  options: { uuid: string; text: string }[];
}

export interface MobileRelatedPost {
  id: number;
  uuid: string;
  title: string;
  post_at?: Sent<string>;
  image_thumb?: Sent<string>;
}

export interface MobileEventListItem {
  id: number;
  uuid: string;
  title: string;
  location: string;
  postponed?: Sent<number>;
  main_network_id?: Sent<number>;
  networks: NetworkSummary;
  start_at?: Sent<string>;
  finish_at?: Sent<string>;
  image_thumb?: Sent<string>;
  image_width?: Sent<number>;
  image_height?: Sent<number>;
  full_fight_url?: Sent<string>;
  watch_highlights_url?: Sent<string>;
  full_card_highlight_url?: Sent<string>;
}

export interface MobileMainBoxer {
  id: number;
  uuid: string;
  first_name: string;
  last_name: string;
  nickname?: Sent<string>;
  birth_date?: Sent<string>;
  nationality?: Sent<string>;
  hometown?: Sent<string>;
  height?: Sent<BodyMeasure>;
  reach?: Sent<BodyMeasure>;
  stance?: Sent<string>;
  won?: Sent<number>;
  won_ko?: Sent<number>;
  lost?: Sent<number>;
  draw?: Sent<number>;
  image_thumb?: Sent<string>;
}

export interface MobileBoutSide {
  /** "boxer", or anything else for a plain name. */
  type: string;
  name: string;
  uuid?: Sent<string>;
  nickname?: Sent<string>;
  birth_date?: Sent<string>;
  nationality?: Sent<string>;
  hometown?: Sent<string>;
  height?: Sent<BodyMeasure>;
  reach?: Sent<BodyMeasure>;
  stance?: Sent<string>;
  image_thumb?: Sent<string>;
}

export interface MobileBout {
  boxer1?: Sent<MobileBoutSide>;
  boxer2?: Sent<MobileBoutSide>;
  rounds?: Sent<number | string>;
  weight_class?: Sent<string>;
  start_time?: Sent<string>;
  result?: Sent<string>;
  is_live?: Sent<boolean | number>;
}

export interface MobileCardSection {
  title: string;
  start_time?: Sent<string>;
  bouts: MobileBout[];
}

export interface MobileCard {
  sections?: Sent<MobileCardSection[]>;
}

export interface MobileEvent extends Omit<MobileEventListItem, 'main_network_id' | 'networks'> {
  networks: Network[];
  description?: Sent<string>;
  image?: Sent<string>;
  how_to_watch_text?: Sent<string>;
  watch_online_url?: Sent<string>;
  tickets_url?: Sent<string>;
  ticket_price?: Sent<string>;
  videos?: Sent<EventVideo[]>;
  event_results?: Sent<string>;
  main_network_alias?: Sent<string>;
  quizzes: MobileQuiz[];
  related_posts: MobileRelatedPost[];
  main_boxers: MobileMainBoxer[];
  card?: Sent<MobileCard>;
}

export interface MobileBoxerListItem {
  id: number;
  uuid: string;
  first_name: string;
  last_name: string;
  nickname?: Sent<string>;
  won?: Sent<number>;
  lost?: Sent<number>;
  draw?: Sent<number>;
  division?: Sent<string>;
  division_place?: Sent<number>;
  p4p_place?: Sent<number>;
  image_thumb?: Sent<string>;
}

export interface MobileOpponent {
  id: number;
  uuid: string;
  first_name: string;
  last_name: string;
  image_thumb?: Sent<string>;
}

export type MobileRelatedEvent = Pick<
  MobileEventListItem,
  | 'id'
  | 'uuid'
  | 'title'
  | 'location'
  | 'postponed'
  | 'main_network_id'
  | 'networks'
  | 'start_at'
  | 'finish_at'
  | 'image_thumb'
>;

export interface MobileBoxer extends MobileMainBoxer {
  lost_ko?: Sent<number>;
  wiki_link?: Sent<string>;
  bio?: Sent<string>;
  division?: Sent<string>;
  division_place?: Sent<number>;
  p4p_place?: Sent<number>;
  fight_history?: Sent<string>;
  technical_overview?: Sent<string>;
  videos?: Sent<BoxerVideoGroup[]>;
  image?: Sent<string>;
  fight_history_boxers?: Sent<Record<string, MobileOpponent>>;
  tags?: Sent<string[]>;
  related_posts?: Sent<MobileRelatedPost[]>;
  related_events?: Sent<MobileRelatedEvent[]>;
}

export interface MobilePostImage {
  src?: Sent<string>;
  thumb_src?: Sent<string>;
}

interface MobilePostBase {
  id: number;
  uuid: string;
  title: string;
  post_at?: Sent<string>;
  image_data?: Sent<MobilePostImage>;
  is_featured?: number;
  type?: PostType;
  images?: Sent<string>;
  images_count?: Sent<number>;
  video_url?: Sent<string>;
  video_file?: Sent<string>;
  quizzes?: Sent<MobileQuiz[]>;
}

export interface MobilePostListItem extends MobilePostBase {
  excerpt: string;
}

export interface MobilePostBoxer extends MobileOpponent {
  won?: Sent<number>;
  lost?: Sent<number>;
  draw?: Sent<number>;
}

export interface MobilePost extends MobilePostBase {
  author_id: number;
  description: string;
  slug: string;
  created_at?: Sent<string>;
  updated_at?: Sent<string>;
  deleted_at?: Sent<string>;
  tags?: string[];
  boxers: MobilePostBoxer[];
  related_posts: MobileRelatedPost[];
}

export interface MobileLinkedEvent {
  id: number | string;
  uuid?: Sent<string>;
  title?: Sent<string>;
  start_at?: Sent<string>;
  finish_at?: Sent<string>;
  location?: Sent<string>;
  postponed?: Sent<number>;
  main_network_id?: Sent<number>;
  network?: Sent<Network>;
  image?: Sent<string>;
  image_thumb?: Sent<string>;
}

export interface V2Place {
  id: number | string;
  uuid: string;
  name?: Sent<string>;
  description?: Sent<string>;
  image_data?: Sent<MobilePostImage>;
  phone?: Sent<string>;
  capacity?: Sent<number>;
  is_featured?: unknown;
  types?: unknown;
  address?: Sent<string>;
  building?: Sent<string>;
  city?: Sent<string>;
  state?: Sent<string>;
  zip?: Sent<string>;
  lat?: Sent<number | string>;
  lng?: Sent<number | string>;
  networks?: Sent<Network[]>;
  events?: Sent<MobileLinkedEvent[]>;
}
