import type { Message } from '@/services/records';
import { keepKnown } from '@/services/talk/keepKnown';

/**
 * A message with its place in the order of the store that listed it. That is not the order shown: the clocks of the
 * phones on which messages are written differ.
 */
export type ListedMessage = Message & { listedAt: number };

/** The place of a message that the store of the newest ones doesn't list. */
export const UNLISTED = -Infinity;

/** Where a store goes on with older messages. */
export type PagePlace = { cursor: string } | { before: number };

export type MessagePage = {
  /** Hidden ones too. */
  messages: ListedMessage[];
  /** Absent when there are no older ones. */
  next?: PagePlace;
};

/** More arrived than the newest page holds; those between it and `until` are still to be loaded. */
export type Gap = { next: PagePlace; until: number };

/** Newest first, in the same order for everybody. */
export function byNewest(a: Message, b: Message): number {
  if (a.created_at !== b.created_at) return b.created_at - a.created_at;
  return a.id === b.id ? 0 : a.id < b.id ? 1 : -1;
}

export const oldestOf = (messages: ListedMessage[]): number =>
  messages.reduce((oldest, { listedAt }) => Math.min(oldest, listedAt), Infinity);

export const newestOf = (messages: ListedMessage[]): number =>
  messages.reduce((newest, { listedAt }) => Math.max(newest, listedAt), UNLISTED);

/** Adds messages and takes nothing away. */
export function addMessages(known: ListedMessage[], came: ListedMessage[]): ListedMessage[] {
  const reports = new Map(known.map(({ id, reportedBy }) => [id, reportedBy]));
  // The service doesn't tell who reported what.
  const complete = came.map((message) => {
    const reportedBy = message.reportedBy ?? reports.get(message.id);
    return reportedBy ? { ...message, reportedBy } : message;
  });
  const ids = new Set(came.map(({ id }) => id));
  return [...keepKnown(known, complete), ...known.filter(({ id }) => !ids.has(id))];
}

/** Takes a room's newest page: what it should hold and doesn't is gone. */
export function takeNewest(
  known: ListedMessage[],
  { messages, next }: MessagePage,
): { messages: ListedMessage[]; gap?: Gap } {
  const oldest = next ? oldestOf(messages) : UNLISTED;
  const newestKnown = newestOf(known);
  const isApart = next && newestKnown !== UNLISTED && newestKnown < oldest;
  const ids = new Set(messages.map(({ id }) => id));
  return {
    messages: addMessages(
      known.filter(({ id, listedAt }) => ids.has(id) || listedAt <= oldest),
      messages,
    ),
    gap: isApart ? { next, until: newestKnown } : undefined,
  };
}

/** What is left to load of a gap after a page of it. */
export const shrinkGap = ({ until }: Gap, { messages, next }: MessagePage): Gap | undefined =>
  next && oldestOf(messages) > until ? { next, until } : undefined;

/** Where a list can be cut off: what lies before it comes again from `next`. */
export type Mark = { from: number; next: PagePlace };

/** A night's messages without the early ones, once so many have come since the mark. */
export function cutOff(known: ListedMessage[], mark: Mark, most: number): ListedMessage[] | undefined {
  const later = known.filter(({ listedAt }) => listedAt >= mark.from);
  return later.length > most ? later : undefined;
}
