import * as v from 'valibot';
import type { UserPrivate, UserPublic, User } from '@/core/shared/userState';
import { neededList, neededText, optional, read, sentText, text } from '@/services/schemas';

export const USER_DEFAULT_NAME = 'Anonymous';

const isOptionalText = (value: unknown): boolean => value == null || typeof value === 'string';

export function isUserPublic(value: unknown): value is UserPublic {
  if (value === null || typeof value !== 'object') return false;
  const { name, photo, fanStarsAvailable: stars } = value as Record<string, unknown>;
  const isStars = stars === undefined || (typeof stars === 'number' && stars >= 0);
  return isOptionalText(name) && isOptionalText(photo) && isStars;
}

const publicFields = v.looseObject({
  bio: sentText,
  memberSince: sentText,
  votedBoxers: optional(neededList(v.object({ boxerId: neededText, votedAt: text }))),
});

/** A stored public record with fields that can be relied on; nothing for what is none. */
export const readUserPublic = (value: unknown): UserPublic | undefined =>
  isUserPublic(value) ? read(publicFields, value) : undefined;

export function isUserPrivate(value: unknown): value is UserPrivate {
  if (value === null || typeof value !== 'object') return false;
  const { roles, added_data: added } = value as Record<string, unknown>;
  return (roles === undefined || Array.isArray(roles)) && (added === undefined || typeof added === 'object');
}

export const isUser = (value: unknown): value is User =>
  isUserPrivate(value) && isUserPublic((value as { public?: unknown }).public);
