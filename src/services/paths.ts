/*
 * Turns ids into places in the two stores: a slash-separated path first, then a reference made
 * from it. Ids are checked before they enter a path, so one with a slash can't lead to a deeper
 * place. In the document store an even number of segments names a document and an odd number a
 * collection, while nodes of the realtime store may lie at any depth. Votes and likes have two
 * places each, one under the thing itself and one under the user. Only `getBoxerFanCountsBatch`
 * loads data; the others just build paths, references or queries.
 */
import {
  collection,
  collectionGroup,
  type CollectionReference,
  doc,
  type DocumentReference,
  type DocumentSnapshot,
  getDoc,
  getFirestore,
  orderBy,
  query,
  type Query,
  where,
} from '@/platform/documents';
import { type DatabaseReference, getDatabase, ref } from '@/platform/realtime';
import { type DocumentId, isSegment, type ListId, type RemarkPath } from './talk/ids';

export { DEFAULT_FAN_STARS } from '@/core/shared/userState';

/** The room that all fans share, in both stores and in the room list. */
export const GENERAL_CHAT_ID = 'general';

/** Stands in for an id that can't be one: no record has it. */
const NO_RECORD = 'no-record';

/**
 * Replaces a bad id instead of throwing, so callers still get a well-formed path. 'mia/votes'
 * would otherwise add a segment, and '' would leave an empty one.
 */
const segment = (id: string): string => (isSegment(id) ? id : NO_RECORD);
/**
 * Checks its parts one by one, so a ready path mustn't be passed as one part: its slashes would
 * make it a bad id.
 */
const join = (...ids: string[]): string => ids.map(segment).join('/');

/** The document of a message or comment. */
type RemarkReference = DocumentReference & { id: DocumentId; path: RemarkPath };

const documentAt = (path: string): DocumentReference => doc(getFirestore(), path);
/**
 * Without an id, `doc` picks a fresh one at each call, so keep the reference that you write to: a
 * second call names another document.
 */
const newRemarkAt = (path: string) => doc(collectionAt(path)) as RemarkReference;
const collectionAt = (path: string): CollectionReference => collection(getFirestore(), path);
const nodeAt = (path: string): DatabaseReference => ref(getDatabase(), path);

type DocId = { docId: string };
/**
 * Functions below take `collection` out as `store`, because under its own name it would hide the
 * imported function.
 */
type ListPlace = { idCollection: ListId; collection: string };
type ItemPlace = ListPlace & { id: DocumentId };
type LikesId = { collection: string; id: string };
type LikeId = LikesId & { idLike: string };
type User = { userId: string };
/**
 * All three are plain strings, so the compiler doesn't notice when two are swapped. They enter
 * paths in this order.
 */
type PollOption = { id: string; idVoted: string; idVote: string };

// People
export const getUserPrivatePath = ({ docId }: DocId) => join('users', docId);
export const getUserPrivateDoc = (user: DocId) => documentAt(getUserPrivatePath(user));
export const getUserPublicPath = ({ docId }: DocId) => join('usersPublic', docId);
export const getUserPublicDoc = (user: DocId) => documentAt(getUserPublicPath(user));
export const getSurveyDoc = ({ docId }: DocId) => documentAt(join('surveyV2', docId));
export const getScorecardsDocs = () => collectionAt('scorecards');
export const getScorecardDoc = ({ id }: { id: string }) => documentAt(join('scorecards', id));

// Content
export const getFightDoc = ({ uuid }: { uuid: string }) => documentAt(join('fights', uuid));
export const getNewsFeedStatsDoc = ({ uuid }: { uuid: string }) => documentAt(join('newsFeedStats', uuid));

// Polls
export const getQuizStorePath = () => 'quizzes';
/**
 * The same path as `getQuizRef`, but in the document store: the two are separate records.
 */
export const getQuizDoc = ({ id }: { id: string }) => documentAt(join(getQuizStorePath(), id));
export const getQuizRefPath = ({ id }: { id: string }) => join('quizzes', id);
export const getQuizRef = (poll: { id: string }) => nodeAt(getQuizRefPath(poll));
export const getVoteRefPath = ({ id, idVoted, idVote }: PollOption) => join('quizzes', id, idVoted, idVote);
export const getVoteRef = (option: PollOption) => nodeAt(getVoteRefPath(option));
/**
 * The node above all flags of one user in one poll: users/mia/votes/900 holds
 * users/mia/votes/900/q1/b.
 */
export const getUserVotesRefPath = ({ userId, id }: User & { id: string }) => join('users', userId, 'votes', id);
export const getUserVotesRef = (poll: User & { id: string }) => nodeAt(getUserVotesRefPath(poll));
/**
 * From the poll's id on, the segments must stay the same as in `getVoteRefPath`, so that a vote
 * and its flag can be matched.
 */
export const getUserVotedRefPath = ({ userId, id, idVoted, idVote }: User & PollOption) =>
  join('users', userId, 'votes', id, idVoted, idVote);
export const getUserVotedRef = (option: User & PollOption) => nodeAt(getUserVotedRefPath(option));

// Fan stars
export const getBoxerFanCountDoc = ({ boxerId }: { boxerId: string }) => documentAt(join('boxerFans', boxerId));
/**
 * A fixed path goes straight to `documentAt`; `join` would refuse its slash.
 */
export const getBoxerFanTop50Doc = () => documentAt('rankings/fanTop50');

/** The fan count of each boxer; 0 for one that nobody gave a star. */
export async function getBoxerFanCountsBatch(ids: string[]): Promise<Record<string, number>> {
  // The reads run side by side, and one that fails rejects the whole batch. An empty list gives an
  // empty object.
  const counts = await Promise.all(
    [...new Set(ids)].map(async (boxerId) => {
      const count = (await getDoc(getBoxerFanCountDoc({ boxerId }))).data()?.count;
      // Keyed by the id as it was given, even when the read went to `no-record`. A missing
      // document or a count that isn't a number gives 0.
      return [boxerId, typeof count === 'number' ? count : 0] as const;
    }),
  );
  return Object.fromEntries(counts);
}

// Chat
export const getChatPath = ({ idCollection, collection: store }: ListPlace) => join(store, idCollection, 'messages');
export const getMessagesDocs = (room: ListPlace): Query => collectionAt(getChatPath(room));
/** Newest first. */
export const getChatDocs = (room: ListPlace): Query => query(getMessagesDocs(room), orderBy('created_at', 'desc'));
/**
 * Once `id` is taken out, the rest is the room itself, so a message's path is sure to begin with
 * its room's chat path.
 */
export const getMessagePath = ({ id, ...room }: ItemPlace) => getRemarkPathIn(getChatPath(room), id);
export const getMessageDoc = (message: ItemPlace) => documentAt(getMessagePath(message)) as RemarkReference;
/** A new message; its id can be read before anything is written. */
export const getSendMessageDoc = (room: ListPlace) => newRemarkAt(getChatPath(room));

// Comments
export const getCommentsPath = ({ idCollection, collection: store }: ListPlace) =>
  join(store, idCollection, 'comments');
/**
 * Ordering by `created_at` also leaves out documents that lack this field.
 */
export const getCommentsDocs = (list: ListPlace): Query =>
  query(collectionAt(getCommentsPath(list)), orderBy('created_at', 'desc'));
export const getCommentPath = ({ id, ...list }: ItemPlace) => getRemarkPathIn(getCommentsPath(list), id);
export const getCommentDoc = (comment: ItemPlace) => documentAt(getCommentPath(comment)) as RemarkReference;
export const getSendCommentDoc = (list: ListPlace) => newRemarkAt(getCommentsPath(list));
/** What somebody has said there in these words. */
export const getSameCommentsDocs = ({ uid, comment, ...list }: ListPlace & { uid: string; comment: string }): Query =>
  query(collectionAt(getCommentsPath(list)), where('uid', '==', uid), where('comment', '==', comment));
/** All comments below an event or post, replies included. */
export const getCommentsBelowDocs = ({ idCollection }: { idCollection: string }): Query =>
  query(collectionGroup(getFirestore(), 'comments'), where('parents', 'array-contains', idCollection));

// Messages and comments by their paths
export const getRemarkPath = ({ ref: { path } }: DocumentSnapshot) => path as RemarkPath;
/**
 * `list` is a path already and is used as it is; only the id is checked. Pass a list path built by
 * `getChatPath` or `getCommentsPath`.
 */
export const getRemarkPathIn = (list: string, id: DocumentId) => `${list}/${segment(id)}` as RemarkPath;
/** Where it lies with the others of its list. */
export const getRemarksPath = (path: RemarkPath): string => path.slice(0, path.lastIndexOf('/'));
/**
 * Undoes `getRemarkPathIn`: 'comments/event/comments/c1' gives 'c1', and `getRemarksPath` gives
 * the part before it.
 */
export const getRemarkId = (path: RemarkPath) => path.slice(path.lastIndexOf('/') + 1) as DocumentId;

// Likes
export const getLikesRef = ({ collection: store, id }: LikesId) => nodeAt(join('likes', store, id));
/**
 * One segment below `getLikesRef`, so reading that node brings all likes of the item.
 */
export const getLikeRefPath = ({ collection: store, id, idLike }: LikeId) => join('likes', store, id, idLike);
export const getLikeRef = (like: LikeId) => nodeAt(getLikeRefPath(like));
export const getUserLikesRef = ({ userId, collection: store, id }: User & LikesId) =>
  nodeAt(join('users', userId, 'likes', store, id));
/**
 * Mirrors `getLikeRefPath` below the user: likes/news/7/x is matched by users/mia/likes/news/7/x.
 */
export const getUserLikeRefPath = ({ userId, collection: store, id, idLike }: User & LikeId) =>
  join('users', userId, 'likes', store, id, idLike);
export const getUserLikeRef = (like: User & LikeId) => nodeAt(getUserLikeRefPath(like));
