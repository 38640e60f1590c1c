import type { WriteDomain } from '@/core/writeMode';
import type { DocumentsReader } from './documentsFeed';
import type { Page } from './known';

export type ListData<Item> = {
  /** In their order, without those that the viewer may not see. */
  items: readonly Item[];
  /** False once the oldest is there. */
  hasMore: boolean;
  /** A first answer is still to come, or was asked for again. */
  loading: boolean;
  /** A store has told what the list holds, so that an empty one is known to be empty. */
  isKnown: boolean;
};

type ServiceReader<Item> = {
  /** Null, or a failure, when the service gives no answer. */
  readPage: (size: number, cursor?: string) => Promise<Page<Item> | null>;
  /** It gives no more at once. */
  longestPage: number;
  /** So many of those known, at most, are asked for with each look… */
  longestLook: number;
  /** …and the others in turn, a page with every second look: some may have been hidden. */
  checksAll?: boolean;
};

export type ListOptions<Item> = {
  domain: WriteDomain;
  /** Absent when the service can't have the list. */
  service?: ServiceReader<Item>;
  documents: DocumentsReader<Item>;
  /** By what an item is known in both stores. */
  keyOf: (item: Item) => string;
  isVisible: (item: Item, isAdmin: boolean) => boolean;
  compare: (a: Item, b: Item) => number;
  /** Looks again and again, until the function it gives is called. */
  keepLooking: (look: () => Promise<void>) => () => void;
  /** What another view knows of the same, until a store tells. */
  remembered?: readonly Item[];
};
