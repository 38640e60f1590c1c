import { atom } from 'jotai';
import { userAuthDocIdSelect } from '@/core/shared/authState';
import { type ModerationExpiry, type UserPublic, userPublicSelect } from '@/core/shared/userState';
import { store } from '@/core/store';
import { isModerationActive } from '@/core/utils/moderation';

const othersState = atom<ReadonlyMap<string, ModerationExpiry>>(new Map());

/** Keeps what somebody's public record says of a ban. */
export function tellBan(uid: string, { ban }: UserPublic): void {
  const known = store.get(othersState);
  if (known.get(uid) === ban || (!ban && !known.has(uid))) return;
  store.set(othersState, new Map(known).set(uid, ban));
}

/**
 * The ends of people's bans, as far as their records were read. That of an author is read as soon as anything by them is
 * drawn.
 */
export const bansState = atom((get): ReadonlyMap<string, ModerationExpiry> => {
  const own = get(userAuthDocIdSelect);
  const { ban } = get(userPublicSelect);
  return own && ban ? new Map(get(othersState)).set(own, ban) : get(othersState);
});

/** What is said in the product's name stays, whoever wrote it. */
export const isKnownAsBanned = ({ uid, as_brand }: { uid: string; as_brand?: boolean }): boolean =>
  !as_brand && isModerationActive(store.get(bansState).get(uid));
