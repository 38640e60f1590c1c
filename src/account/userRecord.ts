import type { UserPrivate, UserPublic, User } from '@/core/shared/userState';

export const USER_DEFAULT_NAME = 'Anonymous';

const isOptionalText = (value: unknown): boolean => value == null || typeof value === 'string';

export function isUserPublic(value: unknown): value is UserPublic {
  if (value === null || typeof value !== 'object') return false;
  const { name, photo, fanStarsAvailable: stars } = value as Record<string, unknown>;
  const isStars = stars === undefined || (typeof stars === 'number' && stars >= 0);
  return isOptionalText(name) && isOptionalText(photo) && isStars;
}

export function isUserPrivate(value: unknown): value is UserPrivate {
  if (value === null || typeof value !== 'object') return false;
  const { roles, added_data: added } = value as Record<string, unknown>;
  return (roles === undefined || Array.isArray(roles)) && (added === undefined || typeof added === 'object');
}

export const isUser = (value: unknown): value is User =>
  isUserPrivate(value) && isUserPublic((value as { public?: unknown }).public);
