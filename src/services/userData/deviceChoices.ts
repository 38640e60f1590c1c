/*
 * Reads and writes what this installation has chosen: its notification preferences and the events
 * and boxers it follows. Reads go through `ask` and writes through `change`; both run inside
 * `withDevice`, which supplies the installation id and, where the service doesn't know the device,
 * registers it and repeats the call once. `deviceFollow` puts the follow calls behind the outbox,
 * which sends them in order for one event or boxer.
 */
import * as v from 'valibot';
import { pathSegment } from '../api/query';
import { neededList, neededText, read, type Schema } from '../schemas';
import { type ApiRequestOptions, askService, userApiSend, withBody } from './client';
import { devicePath, withDevice } from './devices';
import { outgoing } from './outbox';

const preference = v.object({ type: neededText, enabled: v.boolean() });
export type NotificationPreference = v.InferOutput<typeof preference>;

const MOST_PREFERENCES = 100;

/**
 * `none` where the service says that nobody has chosen anything. Nothing for any other answer without its list: an empty
 * one would stand for choices taken back.
 */
async function ask<Answer extends Schema>(
  path: string,
  answer: Answer,
  none: v.InferOutput<Answer>,
): Promise<v.InferOutput<Answer> | null> {
  const envelope = await withDevice((id) => askService(`${devicePath(id)}${path}`, 'required'));
  return envelope?.data === null ? none : (read(answer, envelope?.data) ?? null);
}

const change = (path: string, options: ApiRequestOptions): Promise<unknown> =>
  withDevice((id) => userApiSend(`${devicePath(id)}${path}`, options));

export const getDevicePreferences = () =>
  ask('/preferences', v.object({ preferences: neededList(preference) }), { preferences: [] });

/** Sends the whole set of choices; nothing for an empty one. */
export async function putDevicePreferences(preferences: NotificationPreference[]): Promise<unknown> {
  // No request goes out here, so an empty array leaves the service's choices as they are; it is no
  // way to clear them.
  if (!preferences.length) return null;
  // Whatever comes after the hundredth entry is cut off, and the rebuilt objects leave out further
  // properties that a caller's values may carry.
  const sent = preferences.slice(0, MOST_PREFERENCES).map(({ type, enabled }) => ({ type, enabled }));
  return change('/preferences', withBody('PUT', { preferences: sent }));
}

const recordId = v.union([v.string(), v.number()]);
type Id = v.InferOutput<typeof recordId>;

export const listEventFollows = () =>
  ask('/follows/events', v.object({ event_ids: neededList(recordId) }), { event_ids: [] });
/**
 * Being async, it turns anything that `pathSegment` throws into a rejected promise.
 */
export const followEvent = async (id: Id) => change(`/follows/events/${pathSegment(id)}`, { method: 'PUT' });
export const unfollowEvent = async (id: Id) => change(`/follows/events/${pathSegment(id)}`, { method: 'DELETE' });
export const listBoxerFollows = () =>
  ask('/follows/boxers', v.object({ boxer_ids: neededList(recordId) }), { boxer_ids: [] });
export const followBoxer = async (id: Id) => change(`/follows/boxers/${pathSegment(id)}`, { method: 'PUT' });
export const unfollowBoxer = async (id: Id) => change(`/follows/boxers/${pathSegment(id)}`, { method: 'DELETE' });

/**
 * The place in a pair is `Number(isFollowed)`, so unfollowing has to come first: `{ type: 'boxer',
 * id: 7, isFollowed: false }` picks place 0 and ends in `unfollowBoxer(7)`.
 */
const FOLLOWS = { event: [unfollowEvent, followEvent], boxer: [unfollowBoxer, followBoxer] } as const;

/** Whether this device follows an event or a boxer. */
export const deviceFollow = outgoing('follow', {
  label: 'follows:mysql',
  params: v.object({ type: v.picklist(['event', 'boxer']), id: v.number(), isFollowed: v.boolean() }),
  // The wanted state isn't part of the subject: a follow and an unfollow of event 12 both give
  // `follow:event:12` and so meet in `join`, where the later one wins.
  subjectOf: ({ type, id }) => `follow:${type}:${id}`,
  join: (_earlier, later) => later,
  send: ({ type, id, isFollowed }) => FOLLOWS[type][Number(isFollowed) as 0 | 1](id),
});
