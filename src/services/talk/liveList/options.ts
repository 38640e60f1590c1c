import type { WriteDomain } from '@/core/writeMode';
import type { DocumentSnapshot, Query } from '@/platform/documents';
import type { RemarkId } from '../ids';
import type { Listed } from './known';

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

export type Page<Item> = {
  /** Newest first, hidden ones too. */
  items: readonly Listed<Item>[];
  /** Where the service goes on with what is older; absent when there is nothing. */
  next?: string;
};

export type ServiceReader<Item> = {
  /** Null, or a failure, when the service gives no answer. */
  readPage: (size: number, cursor?: string) => Promise<Page<Item> | null>;
  /** It gives no more at once. */
  longestPage: number;
  /** So many of those known, at most, are asked for with each look. */
  longestLook: number;
};

export type DocumentsReader<Item> = {
  /** Newest first. */
  query: Query;
  toItem: (document: DocumentSnapshot) => Item | undefined;
  /** Asks for those that may be the same, where the service doesn't tell when something was written. */
  find?: (item: Item) => Promise<DocumentSnapshot[]>;
};

export type ListOptions<Item> = {
  domain: WriteDomain;
  /** Absent when the service can't have the list. */
  service?: ServiceReader<Item>;
  documents: DocumentsReader<Item>;
  /** For a list whose newest don't stand together: all of it is read, however long it is. */
  isWhole?: boolean;
  isVisible: (item: Item, isAdmin: boolean) => boolean;
  compare: (a: Item, b: Item) => number;
  /** Looks again and again, until the function it gives is called. */
  keepLooking: (look: () => Promise<void>) => () => void;
  /** These have left the list, or were told without coming into it: nobody reads so far back. */
  onLetGo?: (ids: readonly RemarkId[]) => void;
  /** What another view knows of the same, until a store tells. */
  remembered?: readonly Item[];
};

/** One of the stores, as far as it was read for a list. */
export type Feed = {
  /** All that was written since is there. In the moment of the last one read others may have been written, too. */
  reach: () => number;
  hasMore: () => boolean;
  /** Whether it has ever told anything. */
  hasTold: () => boolean;
  /** Whether it answered when it was last asked; nothing before that. */
  isAnswering: () => boolean | undefined;
  /** Reads on with older ones; false when none came. */
  readOn: (count?: number) => Promise<boolean>;
  /** What was written before needn't be there any more. Reading on goes on from where the feed reaches then. */
  letGo: (since: number) => void;
};
