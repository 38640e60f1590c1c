import { isMap, type DocumentData } from '../../src/platform/localServices/documentQuery.ts';

const LONGEST_TEXT = 10_000;
/** Room for clocks that are a little ahead. */
const AHEAD = 5 * 60_000;
/** What a fan starts with. */
const FAN_STARS = 3;

/** A message or a comment: some text, but no book. */
export const isSayable = (text: unknown): text is string =>
  typeof text === 'string' && text.trim() !== '' && [...text].length <= LONGEST_TEXT;

/** Lists are ordered by these times: one from the future would stay on top. */
export const isTimely = (time: unknown, now: number): boolean =>
  typeof time === 'number' && Number.isFinite(time) && time <= now + AHEAD;

/** The boxers to whom a profile gives a star. */
export const starredIn = (profile: DocumentData | undefined): unknown[] =>
  Array.isArray(profile?.votedBoxers) ? profile.votedBoxers.map((star) => isMap(star) && star.boxerId) : [];

/** The fan stars that a profile still has to give. */
export function starsLeft(profile: DocumentData | undefined): number {
  const { fanStarsAvailable: left } = profile ?? {};
  const known = left === undefined ? FAN_STARS - starredIn(profile).length : Number(left);
  return Math.max(0, known) || 0;
}
