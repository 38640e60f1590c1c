/*
 * Keeps one live list for each set of comments and order, shared by the views that show it. A view
 * calls enter; the list then reads pages from the service where it has a target there, and
 * documents, and filters and sorts what came. While somebody has it in sight, joinRounds gives it
 * its turns to look again. Lists of the same comments in different orders find one another by
 * path, to start from known items and to agree on what may be forgotten.
 */
import { bansState, isKnownAsBanned } from '@/account/bans';
import { adminKeySelector } from '@/core/admin/flags';
import { keyedFamily } from '@/core/keyedFamily';
import { serviceNow } from '@/core/serviceTime';
import { userAuthDocIdSelect } from '@/core/shared/authState';
import { store } from '@/core/store';
import { minute } from '@/core/times';
import { forgetLikes } from '@/likes/state';
import { tellLikes } from '@/likes/tellLikes';
import { getDoc, getDocs } from '@/platform/documents';
import { getCommentDoc, getCommentsDocs, getCommentsPath, getSameCommentsDocs } from '@/services/paths';
import type { Comment, CommentsTarget } from '@/services/records';
import { forgetRemark, idAsShown } from '@/services/talk/authorship';
import {
  answeredPath,
  commentFromDocument,
  commentFromDto,
  type CommentsApiTarget,
  commentsApiKey,
  commentsApiTarget,
  isComment,
  isIn,
} from '@/services/talk/comments';
import { isDocumentId } from '@/services/talk/ids';
import { isAhead } from '@/services/talk/isAhead';
import { createLiveList, type LiveList } from '@/services/talk/liveList/liveList';
import type { Page } from '@/services/talk/liveList/options';
import { subscribeCommentsPosted } from '@/services/talk/postedSignals';
import { listComments, recordFailureThrottled } from '@/services/userData';
import type { CommentsListId } from '../state';
import { commentsSorted, commentVisible } from './order';
import { joinRounds, type Looker } from './rounds';

/** The service gives no more at once. */
const LONGEST_PAGE = 50;
const KEPT_LISTS = 200;

/**
 * Null stands for a request that failed, which is recorded; a page without items is an answer like
 * any other.
 */
async function readPage(
  list: CommentsListId,
  target: CommentsApiTarget,
  size: number,
  cursor?: string,
): Promise<Page<Comment> | null> {
  const asked = { ...target, answered: answeredPath(list), cursor, limit: size, sort: 'newest' as const };
  const answer = await listComments(asked).catch((error: unknown) => {
    recordFailureThrottled('comments:list', error);
    return null;
  });
  if (!answer) return null;
  const { has_more, next_cursor } = answer.pagination;
  // What is no comment is dropped here, so the page can be shorter than the answer, and no likes
  // are told for it.
  const items = answer.data.flatMap((dto) => {
    const item = commentFromDto(dto, list);
    const shownId = idAsShown(dto, getCommentsPath(list));
    return isComment(item) ? [{ item, at: item.created_at, record: { id: dto.id, shownId } }] : [];
  });
  const { collection, idCollection } = list;
  tellLikes(
    { collection, id: idCollection },
    items.map(({ item: { likes }, record }) => ({ id: record.shownId(), count: likes })),
  );
  // There is a next page only when the service says so and also gives a cursor.
  return {
    items,
    next: (has_more && next_cursor) || undefined,
  };
}

type IsInSight = () => Promise<boolean>;
type LiveComments = Omit<LiveList<Comment>, 'enter'> & {
  list: CommentsListId;
  /**
   * Keeps the list up to date, with `wanted` comments at least, while one of those who entered has it in sight. What has
   * just been written, at `answeredAt`, has no answers yet: their list waits for its first turn.
   */
  enter: (wanted: number, isInSight: IsInSight, answeredAt?: number) => () => void;
};

function createLiveComments(list: CommentsListId): LiveComments {
  const target = commentsApiTarget(list);
  // One function for each view that entered. Leaving removes it, so every view has to bring its
  // own.
  const sights = new Set<IsInSight>();
  // A lookedAt of 0 means that the list has not had a look yet.
  const looker: Looker = {
    lookedAt: 0,
    // One view that sees the list is enough; with no views the answer is false.
    isInSight: async () => (await Promise.all([...sights].map((isInSight) => isInSight()))).includes(true),
    look: () => live.refresh(),
  };
  const isListed = (comment: Comment) => isIn(list, comment) && (list.order !== 'my' || comment.uid === list.uid);
  /** The newest alone don't tell which are the most popular, or whose they are. */
  const isWhole = list.order !== 'most_recent';
  // A list in the order 'my' holds the comments of one user alone, so it can't be the start for
  // another. What is taken over still passes isListed.
  const another = liveCommentsOf(list).find((other) => other.list.order !== 'my');
  const live = createLiveList<Comment>({
    domain: 'comments',
    service: target
      ? {
          readPage: (size, cursor) => readPage(list, target, size, cursor),
          longestPage: LONGEST_PAGE,
          longestLook: LONGEST_PAGE,
        }
      : undefined,
    documents: {
      query: getCommentsDocs(list),
      toItem(document) {
        const comment = commentFromDocument(document.id, document.data(), list);
        // Other comments can bear the same id, and would have the same answers.
        return comment && isIn(list, comment) ? comment : undefined;
      },
      // A document id leads straight to its document. Any other id is no help there, so documents
      // with the same author and text are looked up, and there may be several.
      find: async ({ id, uid, comment }) =>
        isDocumentId(id)
          ? [await getDoc(getCommentDoc({ ...list, id }))]
          : (await getDocs(getSameCommentsDocs({ ...list, uid, comment }))).docs,
    },
    isWhole,
    // Administrators also see banned authors and hidden comments, but isListed and isAhead hold
    // for them too.
    isVisible: (comment, isAdmin) =>
      isListed(comment) &&
      commentVisible(comment, isAdmin) &&
      !isAhead(comment) &&
      (isAdmin || !isKnownAsBanned(comment)),
    compare: commentsSorted[list.order],
    remembered: another && store.get(another.state).items.filter(isListed),
    // Likes and remarks are kept by path, not by order. An id that leaves the newest list but is
    // still in the most popular one must keep them, so only ids that no other list has are
    // forgotten.
    onLetGo(ids) {
      const others = liveCommentsOf(list).filter((other) => other.state !== live.state);
      const gone = ids.filter((id) => !others.some((other) => other.has(id)));
      const { collection, idCollection } = list;
      forgetLikes({ userId: store.get(userAuthDocIdSelect), collection, id: idCollection }, gone);
      for (const id of gone) forgetRemark(getCommentsPath(list), id);
    },
    keepLooking(look) {
      looker.look = look;
      // A list that was there before waits for its turn.
      if (looker.lookedAt === 0) void look();
      // A time that enter has set stays as it is; otherwise the immediate look above counts as the
      // first turn.
      looker.lookedAt ||= Date.now();
      return joinRounds(looker);
    },
  });
  return {
    ...live,
    list,
    enter(wanted, isInSight, answeredAt = 0) {
      sights.add(isInSight);
      // Has to come before live.enter, so that keepLooking finds a time and skips the immediate
      // look. An answeredAt of 30 seconds ago makes the list wait; the default 0 lies far back and
      // doesn't.
      if (serviceNow() - answeredAt < minute) looker.lookedAt ||= Date.now();
      // Orders that need the whole list ask for 50, however few are wanted.
      const leave = live.enter(isWhole ? LONGEST_PAGE : wanted);
      return () => {
        sights.delete(isInSight);
        leave();
      };
    },
  };
}

/**
 * The uid counts for 'my' alone; in the other orders lists that differ only by uid share one key.
 */
const listKey = ({ order, uid, ...list }: CommentsListId): string =>
  JSON.stringify([getCommentsPath(list), ...list.parents, order, order === 'my' ? uid : '']);

/** The comments of one list in one order, for every view that shows them. */
export const liveComments = keyedFamily(listKey, createLiveComments, {
  most: KEPT_LISTS,
  isInUse: (live) => live.isInUse(),
});

/** The lists of the same comments in their different orders. */
export function liveCommentsOf(target: Pick<CommentsTarget, 'collection' | 'idCollection'>): LiveComments[] {
  const path = getCommentsPath(target);
  return liveComments.all().filter(({ list }) => getCommentsPath(list) === path);
}

// Only lists that are seen are refreshed at once, and lists without a target in the service are
// passed over.
subscribeCommentsPosted((key) => {
  for (const live of liveComments.all()) {
    const target = commentsApiTarget(live.list);
    if (target && commentsApiKey(target) === key && live.isSeen()) void live.refresh();
  }
});
// Who is an administrator and who is banned decides what isVisible lets through, so a change of
// either has every list shown anew.
for (const seen of [adminKeySelector('isAdmin'), bansState])
  store.sub(seen, () => liveComments.all().forEach((live) => live.show()));
