import { pathSegment } from '../api/query';
import { type ApiRequestOptions, userApiFetch, withBody } from './client';
import { devicePath, withDevice } from './devices';
import { changeInOrder } from './changeInOrder';

export type NotificationPreference = { type: string; enabled: boolean };

const MOST_PREFERENCES = 100;

const read = <T>(place: string): Promise<T | null> => withDevice((id) => userApiFetch<T>(`${devicePath(id)}${place}`));

const change = (place: string, options: ApiRequestOptions): Promise<unknown> =>
  changeInOrder(place, () => withDevice((id) => userApiFetch(`${devicePath(id)}${place}`, options)));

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
