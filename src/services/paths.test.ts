/*
 * Checks that ids unfit for one path segment end at the shared `no-record` place, and that the
 * paths of a vote and of the user's own flag end alike.
 */
import {
  getCommentDoc,
  getLikeRef,
  getUserPrivateDoc,
  getUserPublicPath,
  getUserVotedRefPath,
  getVoteRefPath,
} from './paths';

import type { DocumentId } from './talk/ids';

test.each(['', 'mia/votes', '..', 'a.b', 'a#b'])('%j is no id and leads to no record', (id) => {
  expect(getUserPrivateDoc({ docId: id }).path).toBe('users/no-record');
  // The cast gets the bad id past the compiler, so that the check at run time is tested.
  expect(getCommentDoc({ collection: 'comments', idCollection: 'event', id: id as DocumentId }).path).toBe(
    'comments/event/comments/no-record',
  );
  expect(getLikeRef({ collection: 'news', id: '_', idLike: id })).toMatchObject({ path: 'likes/news/_/no-record' });
});

test('a vote and its flag lie at matching places', () => {
  const option = { id: '900', idVoted: 'q1', idVote: 'b' };
  expect(getVoteRefPath(option)).toBe('quizzes/900/q1/b');
  expect(getUserVotedRefPath({ ...option, userId: 'mia' })).toBe('users/mia/votes/900/q1/b');
  expect(getUserPublicPath({ docId: 'mia' })).toBe('usersPublic/mia');
});
