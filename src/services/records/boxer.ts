import type { FightEvent } from './event';
import type { ImageData } from './image';
import type { ContentPage } from './list';
import type { NewsData } from './post';

/** Sent as a number or a text, and kept as sent: "5.10" is not 5.1. 0 when unknown. */
export type BodyMeasure = number | string;

export interface BoxerAttributes {
  id: number;
  uuid: string;
  first_name: string;
  last_name: string;
  nickname?: string | null;
  birth_date: string;
  nationality: string;
  hometown: string;
  height: BodyMeasure;
  reach: BodyMeasure;
  stance: string;
  won: number;
  won_ko: number;
  /** Absent when the boxer's record isn't loaded. */
  lost?: number | null;
  draw?: number | null;
  /** Markdown. */
  bio: string;
  division?: string | null;
  /** Absent, null or 0 when unranked. */
  division_place?: number | null;
  p4p_place?: number | null;
  image_data: ImageData | null;
}

/** A boxer in lists and summaries. */
export interface BoxersData {
  attributes: BoxerAttributes;
}

export type BoxersApi = ContentPage<BoxersData>;

export interface BoxerVideoGroup {
  title: string;
  links: { url: string; title: string }[];
}

export interface BoxerEventAttributes extends BoxerAttributes {
  lost_ko?: number | null;
  wiki_link?: string;
  /** One fight a line. */
  fightHistory?: string | null;
  /** Markdown. */
  technicalOverview?: string | null;
  videos?: BoxerVideoGroup[];
  /** Opponents by lower-case key of the fight history. */
  fightHistoryBoxers?: Record<string, BoxerAttributes>;
}

/** A boxer's profile; the main boxers of an event carry the same form with less in it. */
export interface BoxerEvent {
  attributes: BoxerEventAttributes;
  relations: {
    tags: string[];
    posts: NewsData[];
    events: FightEvent[];
  };
}
