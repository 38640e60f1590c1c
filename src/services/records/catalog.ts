import type { Pagination } from './list';

export interface Division {
  alias: string;
  name: string;
}

/** A broadcast network. */
export interface Network {
  id: number;
  alias: string;
  name: string;
}

export interface Product {
  uuid: string;
  slug: string;
  title: string;
  description?: string;
  image_url?: string | null;
  image_thumb_url?: string | null;
  price_cents: number;
  /** On sale when present and below `price_cents`. */
  sale_price_cents?: number | null;
  /** ISO 4217; "USD" when absent. */
  currency?: string;
  /** "own" for the shop's own products, anything else is a partner's. */
  kind: string;
  /** Where it is bought; without it the product can't be bought yet. */
  external_url?: string | null;
  shipping_details?: string | null;
}

export interface ProductPage {
  products: Product[];
  categories: string[];
  pagination: Pagination | null;
}

/** Switches of the content service for the whole app. */
export interface ContentSettings {
  app_home_live_youtube_active?: boolean | number | null;
  app_home_live_youtube_videos?: string[] | null;
  app_home_live_youtube_autoplay?: boolean | number | null;
}
