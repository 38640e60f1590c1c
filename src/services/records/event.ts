import type { Dayjs } from 'dayjs';
import type { BoxerAttributes, BoxerEvent } from './boxer';
import type { Network } from './catalog';
import type { ImageData } from './image';
import type { ContentPage } from './list';
import type { BarsData } from './place';
import type { QuizFight } from './poll';
import type { NewsData } from './post';

/** What a list item tells about its networks: the first one's id and how many there are. */
interface NetworkSummary {
  id: number;
  total_count: number;
}

export interface EventVideo {
  title: string;
  url: string;
}

/** What lists tell of an event: the "min" form, enough for cards. */
export interface ListedEvent {
  id: number;
  uuid: string;
  title: string;
  type: 'min' | 'full';
  location: string;
  /** 1 when postponed. */
  postponed?: number | null;
  /** Invalid when the service sends no readable time; the ms beside it are then not a number. */
  start: Dayjs;
  start_at: number;
  finish: Dayjs;
  finish_at: number;
  created_at: string;
  updated_at: string;
  deleted_at: null;
  image_data: ImageData | null;
  full_fight_url?: string | null;
  watch_highlights_url?: string | null;
  full_card_highlight_url?: string | null;
  main_network_id?: number | null;
  /** A summary in the "min" form, the networks themselves in the "full" form. */
  networks: NetworkSummary | Network[];
}

/** An event. Its page loads the "full" form, which fills these fields as well. */
export interface FightEvent extends ListedEvent {
  /** Markdown. */
  description?: string;
  /** Markdown. */
  how_to_watch_text?: string | null;
  watch_online_link?: string | null;
  tickets_url?: string | null;
  ticket_price?: string | null;
  videos?: EventVideo[];
  /** Markdown. */
  event_results?: string | null;
  main_network_alias?: string | null;
  places?: BarsData[];
  quizzes?: QuizFight[];
  posts?: NewsData[];
  /** The two main boxers. */
  boxers?: [BoxerEvent | null, BoxerEvent | null];
  /** The fight card as one text, see `mobileCardToUndercardInformation`. */
  undercard_information?: string | null;
  /** The boxers of the fight card by lower-case uuid; their records (won, lost, draw) aren't loaded. */
  cardBoxers?: Record<string, BoxerAttributes>;
}

/** What a service's answer is made into: it names every field, be it as undefined, so that a new one isn't forgotten. */
export type Complete<Made> = { [Field in keyof Required<Made>]: Made[Field] };

export type FightEventsApi = ContentPage<FightEvent>;
