/** Position of one page in a list of the content service. */
export interface Pagination {
  total: number;
  offset: number;
  limit: number;
  /** Only products tell. */
  has_more?: boolean;
}

/** An answer of the content service. */
export interface ContentBody<Data = unknown> {
  data: Data;
  meta?: { pagination?: Pagination | null; categories?: string[] | null } | null;
  pagination?: Pagination | null;
}

export type ContentListBody<Item = unknown> = ContentBody<Item[]>;

/** One mapped page. */
export interface ContentPage<Item> {
  data: Item[];
  pagination: Pagination;
}

export interface FetchTokenResult<Body = unknown> {
  status: number;
  statusText: string;
  data: Body;
}

export interface FetchTokenOptions {
  /** How long a stored answer stays fresh, in ms. */
  liveTime?: number;
  /** The first look into the cache takes an expired answer too. */
  skipLiveTime?: boolean;
  /** Don't keep the answer: its address never comes again. */
  skipStore?: boolean;
  /** Go to the network, and drop the older answers of the same path on success. */
  refreshing?: boolean;
  abortController?: { signal?: AbortSignal };
}

/** What every content endpoint takes as its last argument. */
export interface ContentOptions extends FetchTokenOptions {
  stage?: boolean;
  vultr?: boolean;
  local?: boolean;
}
