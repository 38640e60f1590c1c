import { adminKeySelector } from '@/core/admin/flags';
import { userAuthDocIdSelect, userIsSignInSelect } from '@/core/shared/authState';
import { store } from '@/core/store';
import { inOrder } from '@/core/utils/inOrder';
import { getWriteMode, shouldReadMysql } from '@/core/writeMode';
import { getLikeAtom } from '@/likes/state';
import { getCommentsPath } from '@/services/paths';
import type { Comment, CommentsTarget } from '@/services/records';
import { commentsApiKey, commentsApiTarget } from '@/services/talk/comments';
import { createOwnPosts } from '@/services/talk/ownPosts';
import { subscribeCommentsPosted } from '@/services/talk/postedSignals';
import { setChanged } from '@/services/talk/setChanged';
import { commentsListKey, commentsState, type CommentsData, type CommentsListId } from '../state';
import { commentKey } from './commentKey';
import { createPages } from './commentsPages';
import { commentsSorted, commentVisible } from './order';
import { createDocuments, readServicePage } from './readers';
import { joinRounds } from './rounds';

type IsInSight = () => Promise<boolean>;

type LiveComments = ReturnType<typeof createLiveComments>;

const lists = new Map<string, LiveComments>();

/** The lists of the same comments in their different orders. */
export function liveCommentsOf(target: Pick<CommentsTarget, 'collection' | 'idCollection'>): LiveComments[] {
  const path = getCommentsPath(target);
  return [...lists.values()].filter((live) => live.path === path);
}

/**
 * One list of comments, kept up to date while somebody looks: by asking the service again and again, or by listening to
 * the documents, as the write mode says. Where both are written, the documents stand in until the service has comments.
 */
function createLiveComments(list: CommentsListId) {
  const key = `comments ${commentsListKey(list)}`;
  const state = commentsState(list);
  const target = list.order === 'my' ? null : commentsApiTarget(list);
  let source: 'service' | 'documents' | undefined;
  /** Until there is an answer, what another view has of the same comments. */
  const borrowed = liveCommentsOf(list)[0]?.comments() ?? [];
  const own = createOwnPosts<Comment>(commentKey);
  let size = 1;
  const sights = new Set<IsInSight>();

  const pages = createPages(async (cursor, count) => {
    const page = target && (await readServicePage(list, target, cursor, count));
    if (page) passLikesOn(page.comments);
    return page;
  });
  const documents = createDocuments(list, (isAnswered) => settle(isAnswered, 0));

  const comments = (): readonly Comment[] => {
    if (!source) return borrowed;
    return source === 'service' ? pages.comments() : documents.comments();
  };

  function show(change: Partial<CommentsData> = {}): void {
    const isAdmin = store.get(adminKeySelector('isAdmin'));
    const listed = comments();
    const all = [...own.unlisted(listed), ...listed].filter((comment) => commentVisible(comment, isAdmin));
    const hasMore = source === 'documents' ? documents.hasMore() : pages.hasMore();
    setChanged(state, { hasMore, ...change, comments: all.sort(commentsSorted[list.order]) });
  }

  /** Ends a question of `askedAt`. */
  function settle(isAnswered: boolean, askedAt: number): void {
    if (!isAnswered) return show({ loading: false });
    own.settle(comments(), askedAt);
    show({ loading: false, isKnown: true });
  }

  /** Tells of new numbers of likes; and of all, where nobody has to be asked whether the user likes something. */
  function passLikesOn(came: readonly Comment[]): void {
    const userId = store.get(userAuthDocIdSelect);
    const known = new Map(pages.comments().map(({ id, likes }) => [id, likes]));
    for (const { id, likes } of came) {
      const isLikedByUser = likes === 0 || !store.get(userIsSignInSelect) ? false : undefined;
      store.set(getLikeAtom({ userId, collection: list.collection, id: list.idCollection, idLike: id }), (before) => {
        if (before) return known.get(id) === likes ? before : { ...before, count: likes };
        return isLikedByUser === undefined ? null : { count: likes, like: isLikedByUser };
      });
    }
  }

  async function refresh(): Promise<void> {
    const mode = getWriteMode('comments');
    const askedAt = Date.now();
    const isAsked = target !== null && shouldReadMysql(mode);
    const isAnswered = isAsked && (await pages.refresh(size));
    looker.lookedAt = Date.now();
    if (isAsked && (source === 'service' || mode === 'mysql' || pages.comments().length > 0)) {
      source = 'service';
      documents.close();
      settle(isAnswered, askedAt);
    } else {
      source = 'documents';
      if (sights.size) documents.open(size);
    }
  }

  async function loadOlder(count: number): Promise<void> {
    show({ loading: true });
    if (source === 'documents') {
      size += count;
      documents.open(size);
      return;
    }
    await pages.loadOlder(count);
    show({ loading: false });
  }

  let isRestNext = false;
  const looker = {
    lookedAt: 0,
    isInSight: async () => (await Promise.all([...sights].map((isInSight) => isInSight()))).includes(true),
    look: () =>
      inOrder(key, async () => {
        isRestNext = !isRestNext && pages.hasRest();
        if (!isRestNext) return refresh();
        await pages.checkRest();
        return show();
      }),
  };
  let leaveRounds: (() => void) | undefined;

  return {
    list,
    isSeen: () => sights.size > 0,
    path: getCommentsPath(list),
    comments,
    refresh: () => inOrder(key, refresh),
    /** Reads the list anew, as somebody has asked for. */
    reload(): Promise<void> {
      show({ loading: true });
      documents.close();
      return inOrder(key, refresh);
    },
    loadOlder: (count: number) => inOrder(key, () => loadOlder(count)),

    /** Keeps the list up to date, with `wanted` comments at least, until the function it gives is called. */
    enter(wanted: number, isInSight: IsInSight): () => void {
      sights.add(isInSight);
      if (target) leaveRounds ??= joinRounds(looker);
      const isLacking = wanted > size;
      size = Math.max(size, wanted);
      // A list that was there before waits for its turn.
      if (isLacking || looker.lookedAt === 0) void inOrder(key, refresh);
      else if (source === 'documents') documents.open(size);
      return () => {
        sights.delete(isInSight);
        if (sights.size) return;
        leaveRounds?.();
        leaveRounds = undefined;
        documents.close();
        pages.leave();
      };
    },

    /** Shows a comment that was just posted. Once others can read it, it goes when the store doesn't list it. */
    addOwn(comment: Comment, isStored: boolean): void {
      own.add(comment);
      if (isStored) own.store(comment.id);
      show();
    },
    storeOwn: own.store,
    forgetOwn(): void {
      own.clear();
      show();
    },
    show: () => show(),
  };
}

export function liveComments(list: CommentsListId): LiveComments {
  const key = commentsListKey(list);
  const known = lists.get(key) ?? createLiveComments(list);
  lists.set(key, known);
  return known;
}

subscribeCommentsPosted((place) => {
  for (const live of lists.values()) {
    const target = commentsApiTarget(live.list);
    if (target && commentsApiKey(target) === place && live.isSeen()) void live.refresh();
  }
});
store.sub(adminKeySelector('isAdmin'), () => lists.forEach((live) => live.show()));
store.sub(userAuthDocIdSelect, () => lists.forEach((live) => live.forgetOwn()));
