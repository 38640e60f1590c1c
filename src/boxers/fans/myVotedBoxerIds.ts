import { selectAtom } from 'jotai/utils';
import { userPublicSelect } from '@/core/shared/userState';
import { getStars } from './changeStar';

/** The boxers to whom the signed-in fan gave a star; the fan's own record is live. */
export const myVotedBoxerIdsState = selectAtom(
  userPublicSelect,
  (fan) => getStars(fan).map(({ boxerId }) => boxerId),
  (before, now) => before.join() === now.join(),
);
