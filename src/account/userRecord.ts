/*
 * Checks and reads stored user records in two ways. The guards accept or refuse a value as a whole
 * and leave it unchanged, whereas `readUserPublic` runs a schema that also transforms the name,
 * the photo and the bio.
 */
import * as v from 'valibot';
import { cutText, isRecordId, splitWrap } from '@/core/utils';
import type { UserPrivate, UserPublic, User } from '@/core/shared/userState';
import { fanName } from '@/services/fanName';
import { fanPhoto } from '@/services/fanPhoto';
import { neededList, neededText, optional, read, sent, sentText, text } from '@/services/schemas';

export const USER_DEFAULT_NAME = 'Anonymous';
export const MAX_BIO = 350;

const isOptionalText = (value: unknown): boolean => value == null || typeof value === 'string';

/**
 * Name and photo may be null or missing, but stars may only be missing: {} passes, while stars of
 * null or -1 are refused.
 */
export function isUserPublic(value: unknown): value is UserPublic {
  if (value === null || typeof value !== 'object') return false;
  const { name, photo, fanStarsAvailable: stars } = value as Record<string, unknown>;
  const isStars = stars === undefined || (typeof stars === 'number' && stars >= 0);
  return isOptionalText(name) && isOptionalText(photo) && isStars;
}

/**
 * Shared by the four moderation fields, each of which holds a number.
 */
const end = sent(v.number());

/** Its owner may write anything into it: a field that can't be read counts as missing, and hides none of the others. */
const publicRecord = v.object({
  name: sent(v.pipe(v.string(), v.transform(fanName))),
  photo: sent(v.pipe(v.string(), v.transform(fanPhoto))),
  bio: sent(
    v.pipe(
      v.string(),
      v.transform((bio) => cutText(splitWrap(bio), MAX_BIO)),
    ),
  ),
  memberSince: sentText,
  fanStarsAvailable: optional(v.pipe(v.number(), v.minValue(0))),
  votedBoxers: optional(
    neededList(
      v.object({
        boxerId: v.pipe(
          neededText,
          v.check((id: string) => isRecordId(id)),
        ),
        votedAt: text,
      }),
    ),
  ),
  mute: end,
  ban: end,
  lockSendChat: end,
  lockSendComment: end,
});

/** What can be relied on of a stored public record; nothing where there is none. */
export const readUserPublic = (value: unknown): UserPublic | undefined => read(publicRecord, value);

/**
 * The entries of `roles` are not looked at. A null `added_data` passes, since typeof null is
 * 'object', so readers have to allow for it.
 */
export function isUserPrivate(value: unknown): value is UserPrivate {
  if (value === null || typeof value !== 'object') return false;
  const { roles, added_data: added } = value as Record<string, unknown>;
  return (roles === undefined || Array.isArray(roles)) && (added === undefined || typeof added === 'object');
}

/**
 * The private check comes first because it proves that the value is an object before `public` is
 * read from it. A user without `public` is refused.
 */
export const isUser = (value: unknown): value is User =>
  isUserPrivate(value) && isUserPublic((value as { public?: unknown }).public);
