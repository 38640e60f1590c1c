/*
 * Keeps comments on events and posts in a journal table, with replies pointing to their parent,
 * and serves lists, counts and changes of status. Reading goes through one filter that leaves out
 * deleted comments, and the counts narrow it further to visible ones. Deleting only changes the
 * status, so the record stays and its document's id remains known to later requests.
 */
import { randomUUID } from 'node:crypto';
import type { Core } from '../core.ts';
import { authorOf, checkMaySpeak, statusOf, type Status } from './chat.ts';
import type { Likes } from './likes.ts';
import { forbidden, invalid, notFound, pageOf, saidIn, textOf, type Call, type Route } from './routes.ts';

export type CommentRecord = {
  id: string;
  firestore_id: string | null;
  uid: string;
  target_type: 'event' | 'post';
  target_id: string;
  /**
   * Holds the service's id even if the caller named the parent by its document; null means top
   * level.
   */
  parent_id: string | null;
  body: string;
  as_brand: boolean;
  status: Status;
  created_at: number;
  updated_at?: number;
};

/**
 * Can promise one of the two types because invalid does not return.
 */
const typeOf = (value: unknown): 'event' | 'post' =>
  value === 'event' || value === 'post' ? value : invalid('target_type is unknown.');

export function commentRoutes(core: Core, likes: Likes): Route[] {
  const comments = core.journal.table<CommentRecord>('comments');

  // Spreading false adds no key, so firestore_id is absent, not null, unless
  // core.tellsMore.current is set when the answer is made.
  const toDto = (comment: CommentRecord) => ({
    id: comment.id,
    ...(core.tellsMore.current && { firestore_id: comment.firestore_id }),
    author: authorOf(core, comment.uid),
    body: comment.body,
    like_count: likes.stateOf('comment', comment.id, '').like_count,
    status: comment.status,
    as_brand: comment.as_brand,
    created_at: new Date(comment.created_at).toISOString(),
    updated_at: comment.updated_at && new Date(comment.updated_at).toISOString(),
    target_type: comment.target_type,
    target_id: comment.target_id,
    parent_comment_id: comment.parent_id,
  });

  /** By the service's id or by that of its document. */
  const lookUp = (id: string): CommentRecord | undefined => {
    const known = comments.get(id);
    if (known) return known;
    for (const comment of comments.values()) if (comment.firestore_id === id) return comment;
    return undefined;
  };

  // A deleted comment counts as missing. So a second deletion is answered with notFound, and
  // administrators can not bring the comment back by setting its status.
  const find = ({ params }: Call): CommentRecord => {
    const comment = lookUp(params.id ?? '');
    return comment && comment.status !== 'deleted' ? comment : notFound();
  };

  // Finds all comments of a target, replies and hidden ones included. The documents keep those of
  // posts and events under different roots, hence the two paths.
  const below = (type: unknown, id: string): CommentRecord[] => {
    core.prepare(`${type === 'post' ? 'newsComments' : 'comments'}/${id}/comments`);
    return [...comments.values()].filter(
      ({ target_type, target_id, status }) => target_type === type && target_id === id && status !== 'deleted',
    );
  };

  // With three visible, one hidden and one deleted comment this gives 3, while the unfiltered list
  // has 4.
  const countOf = (type: 'event' | 'post', id: string): number =>
    below(type, id).filter(({ status }) => status === 'visible').length;

  function create(call: Call) {
    checkMaySpeak(call);
    const { body, uid } = call;
    const firestore_id = typeof body.firestore_id === 'string' ? body.firestore_id : null;
    // Uses lookUp, not find, so that a comment deleted in the meantime is recognised too and not
    // created again.
    const known = firestore_id === null ? undefined : lookUp(firestore_id);
    if (firestore_id !== null && !core.mayName(firestore_id, uid, known?.uid)) return forbidden();
    // The answer to the first try was lost.
    if (known?.uid === uid) return core.answerWrite(toDto(known));
    const parent = typeof body.parent_id === 'string' ? lookUp(body.parent_id) : undefined;
    // An empty or null parent_id makes a top-level comment; one that leads to no comment is
    // refused, so that a reply does not turn up as a comment of its own.
    if (body.parent_id && !parent) return notFound('PARENT_NOT_FOUND');
    // A wrong target_type ends the call while the record is being built, before anything is
    // stored.
    const comment: CommentRecord = {
      id: randomUUID(),
      firestore_id,
      uid,
      target_type: typeOf(body.target_type),
      target_id: textOf(body.target_id, 'target_id'),
      parent_id: parent?.id ?? null,
      body: saidIn(body.body),
      as_brand: body.as_brand === true,
      status: 'visible',
      created_at: core.now(),
    };
    comments.set(comment.id, comment);
    return core.answerWrite(toDto(comment));
  }

  // Shared by moderation and deletion; the caller has to check the rights first.
  function setStatus(comment: CommentRecord, status: Status) {
    const changed = { ...comment, status, updated_at: core.now() };
    comments.set(comment.id, changed);
    return core.answerWrite(toDto(changed));
  }

  return [
    [
      'GET',
      '/v2/comments',
      'everybody',
      ({ query }) => {
        // A missing and an empty parent_id both ask for the top level.
        const asked = query.get('parent_id') || null;
        // Either kind of id is turned into the service's id, which parent_id holds. An unknown one
        // is kept as it is, so it does not fall back to the top level.
        const parent = asked && (lookUp(asked)?.id ?? asked);
        const all = below(typeOf(query.get('target_type')), query.get('target_id') ?? '');
        return pageOf(
          all.filter(({ parent_id }) => parent_id === parent),
          query,
          toDto,
        );
      },
    ],
    ['POST', '/v2/comments', 'account', create],
    [
      'GET',
      '/v2/comments/count',
      'everybody',
      ({ query }) => ({ count: countOf(typeOf(query.get('target_type')), query.get('target_id') ?? '') }),
    ],
    ['GET', '/v2/comments/:id', 'everybody', (call) => toDto(find(call))],
    ['PATCH', '/v2/comments/:id', 'admin', (call) => setStatus(find(call), statusOf(call.body.status))],
    [
      'DELETE',
      '/v2/comments/:id',
      'account',
      (call) => {
        const comment = find(call);
        // Others may delete only their own comments. Replies are not touched and still name this
        // one as their parent.
        if (!call.viewer?.isAdmin && comment.uid !== call.uid) return forbidden();
        return setStatus(comment, 'deleted');
      },
    ],
    [
      'POST',
      '/v2/mobile/posts/social',
      'everybody',
      ({ body, uid }) => {
        // Each count goes through all comments, so the limit of 50 bounds the work; further ids
        // are missing from the answer. Numbers become text because target_id is compared as text.
        const ids = Array.isArray(body.target_ids) ? body.target_ids.slice(0, 50).map(String) : [];
        return ids.map((id) => ({
          target_id: id,
          comment_count: countOf('post', id),
          ...likes.stateOf('post', id, uid),
        }));
      },
    ],
  ];
}
