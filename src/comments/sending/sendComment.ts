/*
 * Sends a comment or reply to one or both stores and then shows it in the lists that are live for
 * its place. Checks come first, then an id and one set of values that both writes draw on. The
 * write that decides success is awaited; when documents are written, the post to the API is
 * started alongside and may settle later. A failure of the awaited write gives the id back and
 * throws, so neither the lists nor the count change.
 */
import { getSendLock, stampSendLock } from '@/account/useSendLock';
import { USER_DEFAULT_NAME } from '@/account/userRecord';
import { ANSWERED_IS_GONE, NOT_SIGNED_IN } from '@/components/InputFixed/state';
import { adminKeySelector } from '@/core/admin/flags';
import { nextServiceTime } from '@/core/serviceTime';
import { userAuthDocIdSelect } from '@/core/shared/authState';
import { userPublicSelect } from '@/core/shared/userState';
import { store } from '@/core/store';
import { second } from '@/core/times';
import { withTimeout } from '@/core/utils/timeout';
import { getWriteMode, shouldWriteFirebase, shouldWriteMysql } from '@/core/writeMode';
import { getCommentsCountAtom, getCommentsCountInvalidateAtom } from '@/likes/state';
import { setDoc } from '@/platform/documents';
import { getCommentDoc, getSendCommentDoc } from '@/services/paths';
import type { Comment, CommentsTarget } from '@/services/records';
import { tellAuthor, tellRecord } from '@/services/talk/authorship';
import { answeredIn, answeredPath, BRAND_DISPLAY_NAME, commentsApiTarget, parentsIn } from '@/services/talk/comments';
import { type DocumentId, type RemarkId, type RemarkPath } from '@/services/talk/ids';
import { commentPost, createRetryIds, isSignedIn, writtenOrKept } from '@/services/userData';
import { findVisible } from '../thread/findVisible';
import { liveCommentsOf } from '../thread/liveComments';

export type SendRequest = CommentsTarget & {
  /** Of the event or post, or the name of who is answered. */
  title: string;
  text: string;
  source: string;
};

/**
 * Ids by who says what and where. One given back after a failure can be taken again by the same
 * key, so a retry writes to the same document instead of adding a second comment.
 */
const retryIds = createRetryIds<DocumentId>();

/** The event or post has one more, whomever the comment answers. */
function countOneMore({ collection, idCollection, parents }: CommentsTarget): void {
  // A reply under a post is counted with the post's own comments, hence one collection for both.
  // With `parents` ['a', 'b'] the count of 'b' rises, with none that of `idCollection`.
  const isOfPost = collection === 'newsComments' || collection === 'newsCommentsReply';
  const item = { collection: isOfPost ? 'newsComments' : 'comments', idCollection: parents.at(-1) ?? idCollection };
  store.set(getCommentsCountAtom(item), (known) => ({ count: (known?.count ?? 0) + 1 }));
  store.set(getCommentsCountInvalidateAtom(item), (changes) => changes + 1);
}

/** Whoever answers what is gone would talk to nobody. */
async function mustBeThere(id: RemarkId, path: RemarkPath | undefined, uid: string): Promise<void> {
  // No answer within a second, or a failed lookup, lets the comment through: only a definite
  // 'invisible' or 'deleted' stops it.
  const found = await withTimeout(findVisible(id, path), second).catch(() => undefined);
  if (found === 'invisible' || found === 'deleted') throw new Error(ANSWERED_IS_GONE);
  // Waiting above leaves time for the account to change, so the sender is checked again before
  // anything is written in that name.
  if (!isSignedIn(uid)) throw new Error('Somebody else is signed in.');
}

/**
 * Posts a comment, or a reply. Done means that the store by which others read it has it, or that the device keeps it
 * until there is a connection. Gives the id of the comment, unless there was nothing to say.
 */
export async function sendComment({ title, text, ...place }: SendRequest): Promise<string | undefined> {
  const said = text.trim();
  if (!said) return undefined;
  const uid = store.get(userAuthDocIdSelect);
  if (!uid) throw new Error(NOT_SIGNED_IN);
  if (getSendLock()) throw new Error('The user may not write now.');

  const { collection, idCollection, source } = place;
  const mode = getWriteMode('comments');
  // A null target is an error only in 'mysql' mode; where documents are written, the comment goes
  // out without a post to the API.
  const target = shouldWriteMysql(mode) ? commentsApiTarget(place) : null;
  if (mode === 'mysql' && !target) throw new Error('Comment is unavailable in the API');
  const isDocument = shouldWriteFirebase(mode);
  const answered = answeredPath(place);
  const answeredId = answeredIn(place);
  if (answeredId) await mustBeThere(answeredId, answered, uid);

  // Made from the trimmed text, so 'hi' and ' hi ' share a key.
  const key = JSON.stringify([uid, collection, idCollection, said]);
  const id = retryIds.take(key, () => getSendCommentDoc(place).id);
  const document = getCommentDoc({ ...place, id });
  const isBrand = store.get(adminKeySelector('isPostAsBrand'));
  const name = isBrand ? BRAND_DISPLAY_NAME : store.get(userPublicSelect).name || USER_DEFAULT_NAME;
  const fields = {
    parents: parentsIn(place),
    uid,
    created_at: nextServiceTime(),
    comment: said,
    added_data: { email: null, name, title },
    likes: 0,
    source,
    ...(isBrand && { as_brand: true as const }),
  } satisfies Omit<Comment, 'id'>;

  const posted = target && {
    target_type: target.target_type,
    target_id: target.target_id,
    body: said,
    firestore_id: id,
    ...(isBrand && { as_brand: true as const }),
    ...(target.parent_id && { parent_id: target.parent_id }),
    ...(answered && { answered }),
  };
  stampSendLock('lockSendComment');
  tellAuthor(document.path, { uid, text: said, at: fields.created_at });
  // The `!` counts on 'mysql' being the only mode without documents: a null target has already
  // thrown there.
  const alone = isDocument ? undefined : commentPost.tryOrKeep(posted!);
  const written = writtenOrKept(alone ?? setDoc(document, fields));
  // Kept before anything is waited for: the app may be closed meanwhile.
  const isPosted = alone ?? (posted && commentPost.keep({ ...posted, document: document.path }, written));
  try {
    await written;
  } catch (error) {
    retryIds.giveBack(key, id);
    throw error;
  }
  for (const live of liveCommentsOf(place)) live.addOwn({ id, ...fields });
  const storeOwn = () => {
    for (const live of liveCommentsOf(place)) live.storeOwn(id);
  };
  const learnOwn = (saved: Awaited<typeof isPosted>) => {
    // Its list may not tell which document it is the same as.
    if (saved) tellRecord(document.path, saved);
  };
  // Not awaited: with documents written, the id may be returned before the API has answered.
  // `storeOwn` is passed for both outcomes, so it runs after a failed post too, and on success
  // only once `learnOwn` is done.
  if (isPosted) isPosted.then(learnOwn).then(storeOwn, storeOwn);
  else storeOwn();
  countOneMore(place);
  return id;
}
