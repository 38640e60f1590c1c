import * as v from 'valibot';
import { pathSegment } from '../api/query';
import { type ApiRequestOptions, userApiFetch, withBody } from './client';
import { devicePath, withDevice } from './devices';
import { outgoing } from './outbox';

export type NotificationPreference = { type: string; enabled: boolean };

const MOST_PREFERENCES = 100;

const read = <T>(place: string): Promise<T | null> => withDevice((id) => userApiFetch<T>(`${devicePath(id)}${place}`));

const change = (place: string, options: ApiRequestOptions): Promise<unknown> =>
  withDevice((id) => userApiFetch(`${devicePath(id)}${place}`, options));

export const getDevicePreferences = () => read<{ preferences: NotificationPreference[] }>('/preferences');

/** Sends the whole set of choices; nothing for an empty one. */
export async function putDevicePreferences(preferences: NotificationPreference[]): Promise<unknown> {
  if (!preferences.length) return null;
  const sent = preferences.slice(0, MOST_PREFERENCES).map(({ type, enabled }) => ({ type, enabled }));
  return change('/preferences', withBody('PUT', { preferences: sent }));
}

type Id = string | number;

export const listEventFollows = () => read<{ event_ids: Id[] }>('/follows/events');
export const followEvent = async (id: Id) => change(`/follows/events/${pathSegment(id)}`, { method: 'PUT' });
export const unfollowEvent = async (id: Id) => change(`/follows/events/${pathSegment(id)}`, { method: 'DELETE' });
export const listBoxerFollows = () => read<{ boxer_ids: Id[] }>('/follows/boxers');
export const followBoxer = async (id: Id) => change(`/follows/boxers/${pathSegment(id)}`, { method: 'PUT' });
export const unfollowBoxer = async (id: Id) => change(`/follows/boxers/${pathSegment(id)}`, { method: 'DELETE' });

const FOLLOWS = { event: [unfollowEvent, followEvent], boxer: [unfollowBoxer, followBoxer] } as const;

/** Whether this device follows an event or a boxer. */
export const deviceFollow = outgoing('follow', {
  label: 'follows:mysql',
  params: v.object({ type: v.picklist(['event', 'boxer']), id: v.number(), isFollowed: v.boolean() }),
  subjectOf: ({ type, id }) => `follow:${type}:${id}`,
  join: (_earlier, later) => later,
  send: ({ type, id, isFollowed }) => FOLLOWS[type][Number(isFollowed) as 0 | 1](id),
});
