import { pathSegment } from '../api/query';
import { userApiFetch, withBody } from './client';
import { devicePath, withDevice } from './devices';

export type NotificationPreference = { type: string; enabled: boolean };

const MOST_PREFERENCES = 100;

const call = <T>(place: string, method?: string): Promise<T | null> =>
  withDevice((id) => userApiFetch<T>(`${devicePath(id)}${place}`, { method }));

export const getDevicePreferences = () => call<{ preferences: NotificationPreference[] }>('/preferences');

/** Sends the whole set of choices; nothing for an empty one. */
export async function putDevicePreferences(preferences: NotificationPreference[]): Promise<unknown> {
  if (!preferences.length) return null;
  const sent = preferences.slice(0, MOST_PREFERENCES).map(({ type, enabled }) => ({ type, enabled }));
  return withDevice((id) => userApiFetch(`${devicePath(id)}/preferences`, withBody('PUT', { preferences: sent })));
}

type Id = string | number;

export const listEventFollows = () => call<{ event_ids: Id[] }>('/follows/events');
export const followEvent = async (id: Id) => call<unknown>(`/follows/events/${pathSegment(id)}`, 'PUT');
export const unfollowEvent = async (id: Id) => call<unknown>(`/follows/events/${pathSegment(id)}`, 'DELETE');
export const listBoxerFollows = () => call<{ boxer_ids: Id[] }>('/follows/boxers');
export const followBoxer = async (id: Id) => call<unknown>(`/follows/boxers/${pathSegment(id)}`, 'PUT');
export const unfollowBoxer = async (id: Id) => call<unknown>(`/follows/boxers/${pathSegment(id)}`, 'DELETE');
