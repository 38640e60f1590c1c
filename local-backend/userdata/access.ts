/*
 * Decides who may read or write documents and realtime nodes; a check returns quietly when access
 * is granted and throws a 403 otherwise. For documents, the first rule whose pattern fits the path
 * supplies a read and a write predicate. The write predicate also gets the other changes of the
 * same write, so one document can be judged by what happens to another, as with twin messages or
 * star counts. Nodes have no such table: a write there must move a counter and the viewer's own
 * flag together.
 */
import { type DocumentData, isMap, isSame } from '../../src/platform/localServices/documentQuery.ts';
import type { DocumentChange, DocumentChanges } from '../documents/store.ts';
import { HttpError, matchPath } from '../http.ts';
import { isBranch, type NodeValue } from '../../src/platform/localServices/nodeTree.ts';
import type { NodeChange } from '../realtime/store.ts';
import { isSayable, isTimely, starredIn, starsLeft } from './limits.ts';
import { mayEnter } from './rooms.ts';

/** Who sends a request, as the login says. */
export type Viewer = { uid: string; isAnonymous: boolean; isAdmin: boolean; isSilenced: boolean } | null;

type Params = Record<string, string>;
/**
 * `all` is keyed by document path and holds the whole write. A missing `before` means a new
 * document, a missing `after` a deletion.
 */
type Change = DocumentChange & { params: Params; all: DocumentChanges; now: number };
type Rule = {
  path: string;
  read: (viewer: Viewer, params: Params) => boolean;
  write: (viewer: NonNullable<Viewer>, change: Change) => boolean;
};

/** So many people together remove a message. */
export const REPORT_LIMIT = 3;
const COMMENT_STORES = ['comments', 'commentsReply', 'newsComments', 'newsCommentsReply'];

const everybody = () => true;
const nobody = () => false;
const owner = (viewer: Viewer, { uid }: Params) => viewer?.uid === uid;
const isOwnAccount = (viewer: NonNullable<Viewer>, uid: unknown) => viewer.uid === uid && !viewer.isAnonymous;

/**
 * Takes the keys of both sides, so a removed field counts as changed just like an added one.
 */
function changedFields({ before = {}, after = {} }: DocumentChange): string[] {
  return [...new Set([...Object.keys(before), ...Object.keys(after)])].filter(
    (key) => !isSame(before[key], after[key]),
  );
}

/**
 * Fits updates alone: a creation or deletion fails whatever its fields are. An update that changes
 * nothing passes.
 */
const changesOnly = (change: DocumentChange, fields: string[]): boolean =>
  Boolean(change.before && change.after) && changedFields(change).every((field) => fields.includes(field));

/** Owners write their own document; the reserved fields are for administrators, for anybody's. */
const ownRecord =
  (reserved: string[]): Rule['write'] =>
  (viewer, change) => {
    if (!change.after) return false;
    // On somebody else's document, an administrator's change to `roles` alone passes here, but one
    // that also touches another field falls through and fails the ownership test.
    if (viewer.isAdmin && changesOnly(change, reserved)) return true;
    if (!isOwnAccount(viewer, change.params.uid)) return false;
    // In a new document each field it sets counts as changed, so an owner can't create one with a
    // reserved field either.
    return viewer.isAdmin || !changedFields(change).some((field) => reserved.includes(field));
  };

/** A new message or comment bears its author, who may speak, and only what an author may say. */
function isOwnPost(
  viewer: NonNullable<Viewer>,
  { before, after, now }: Change,
  text: string,
  fields: string[],
): boolean {
  // An existing document is refused here, so a post can't be edited or overwritten in the guise of
  // a new one.
  if (before || !after || !isOwnAccount(viewer, after.uid) || viewer.isSilenced) return false;
  if (!isSayable(after[text]) || !isTimely(after.created_at, now)) return false;
  if (after.as_brand !== undefined && !viewer.isAdmin) return false;
  return Object.keys(after).every((field) => fields.includes(field));
}

const moderates = (viewer: NonNullable<Viewer>, change: Change): boolean =>
  viewer.isAdmin && (!change.after || changesOnly(change, ['visible']));

/** The copy in the general room, or what was copied, when the same write changes it and both say so. */
function twinOf({ params: { room, id }, before, all }: Change): DocumentData | undefined {
  const sourceOf = (data: DocumentData | undefined): DocumentData => (isMap(data?.source) ? data.source : {});
  const isCopy = room === 'general';
  const source = sourceOf(before);
  const place = isCopy
    ? `${source.idCollection}/messages/${source.messageId}`
    : `general/messages/${before?.generalMessageId}`;
  // Looks at the twin as it was before the write; a link that this very write adds doesn't count.
  const twin = all.get(`chat/${place}`)?.before;
  const back = sourceOf(twin);
  // Message m of room r with `generalMessageId` g needs chat/general/messages/g to name r and m as
  // its source. Seen from the copy, the original must name the copy. A one-sided link would let a
  // report draw in a stranger's message.
  const linksBack = isCopy ? twin?.generalMessageId === id : back.messageId === id && back.idCollection === room;
  return linksBack && twin?.uid === before?.uid ? twin : undefined;
}

/** Adds the viewer to those who reported the message or its twin. */
function isReport(viewer: NonNullable<Viewer>, change: Change): boolean {
  const { before, after } = change;
  if (viewer.isAnonymous || !before || !after || !changesOnly(change, ['reportCount', 'reportedBy'])) return false;
  const halves = [before, twinOf(change) ?? {}];
  const reporters: DocumentData = Object.assign({}, ...halves.map(({ reportedBy }) => reportedBy));
  // The higher count wins, so a half that lags behind catches up. With count 1 by A here and count
  // 2 by B and C on the twin, there are three reporters, and the new report must store 4.
  const count = Math.max(...halves.map(({ reportCount }) => Number(reportCount ?? 0)), Object.keys(reporters).length);
  return (
    reporters[viewer.uid] !== true &&
    isSame(after.reportedBy, { ...reporters, [viewer.uid]: true }) &&
    after.reportCount === count + 1
  );
}

/**
 * Uses the count from before the write, so the report that reaches the limit and the removal are
 * separate writes.
 */
const isReportedAway = (viewer: NonNullable<Viewer>, { before, after }: Change): boolean =>
  !after && !viewer.isAnonymous && Number(before?.reportCount ?? 0) >= REPORT_LIMIT;

/** Stars and counts move together, so that nobody can give the same star again and again. */
function countsEveryStar({ before, after, all }: Change): boolean {
  const [old, now] = [starredIn(before), starredIn(after)];
  // Going from stars a, b to b, c requires boxerFans/a and boxerFans/c in the same write; b is
  // unchanged and needs nothing. `countsOwnStar` checks the other direction.
  return [...old, ...now].every((id) => old.includes(id) === now.includes(id) || all.has(`boxerFans/${String(id)}`));
}

/** A star given costs one that was left; only a star taken back brings one. */
const hasTheStars = ({ before, after }: DocumentChange): boolean =>
  starsLeft(after) + starredIn(after).length <= starsLeft(before) + starredIn(before).length;

/** The count follows the star that the same write gives or takes back. */
function countsOwnStar(viewer: NonNullable<Viewer>, change: Change): boolean {
  const profile = change.all.get(`usersPublic/${viewer.uid}`);
  const { boxerId } = change.params;
  if (!profile || !change.after || changedFields(change).some((field) => field !== 'count')) return false;
  // Gives 1 for a new star, -1 for one taken back and 0 for no change, which is refused below.
  const step = Number(starredIn(profile.after).includes(boxerId)) - Number(starredIn(profile.before).includes(boxerId));
  const count = Number(change.before?.count ?? 0);
  return step !== 0 && change.after.count === Math.max(0, count + step);
}

/**
 * Lacks `visible`, `reportCount` and `reportedBy`, so a new message can't arrive hidden or with
 * reports.
 */
const MESSAGE = ['uid', 'created_at', 'message', 'as_brand', 'reply', 'generalMessageId', 'source'];
const COMMENT = ['parents', 'uid', 'created_at', 'comment', 'added_data', 'likes', 'source', 'as_brand'];

/** Who may read and write which documents; what no line names is closed. */
const DOCUMENT_RULES: Rule[] = [
  { path: 'users/:uid', read: owner, write: ownRecord(['roles']) },
  {
    path: 'usersPublic/:uid',
    read: everybody,
    write: (viewer, change) =>
      ownRecord(['ban', 'mute'])(viewer, change) && countsEveryStar(change) && hasTheStars(change),
  },
  {
    path: 'surveyV2/:uid',
    read: owner,
    // Compares the uid alone, so anonymous accounts may write here, unlike in `users`. Deleting is
    // refused.
    write: (viewer, { params, after }) => viewer.uid === params.uid && Boolean(after),
  },
  {
    path: 'scorecards/:id',
    read: everybody,
    // Checks the owner on both sides, so a scorecard can neither be taken over nor handed to
    // somebody else.
    write: (viewer, { before, after }) => [before, after].every((data) => !data || isOwnAccount(viewer, data.user_id)),
  },
  {
    path: 'chat/:room/messages/:id',
    read: (viewer, { room }) => mayEnter(viewer, room),
    // Entering the room is required for each of the four ways to write, an administrator's
    // included.
    write: (viewer, change) =>
      mayEnter(viewer, change.params.room) &&
      (isOwnPost(viewer, change, 'message', MESSAGE) ||
        moderates(viewer, change) ||
        isReport(viewer, change) ||
        isReportedAway(viewer, change)),
  },
  ...COMMENT_STORES.map((store) => ({
    path: `${store}/:container/comments/:id`,
    read: everybody,
    write: (viewer: NonNullable<Viewer>, change: Change) =>
      (isOwnPost(viewer, change, 'comment', COMMENT) && change.after?.likes === 0) || moderates(viewer, change),
  })),
  { path: 'boxerFans/:boxerId', read: everybody, write: countsOwnStar },
  ...['rankings', 'quizzes', 'fights', 'newsFeedStats'].map((store) => ({
    path: `${store}/:id`,
    read: everybody,
    write: nobody,
  })),
];

const refuse = (service: string): never => {
  throw new HttpError(403, `${service}/permission-denied`, 'Missing or insufficient permissions.');
};

function ruleOf(path: string): { rule: Rule; params: Params } {
  for (const rule of DOCUMENT_RULES) {
    // A place that no record can have is no record's place.
    const params = path.split('/').includes('no-record') ? undefined : matchPath(rule.path, path, String);
    if (params) return { rule, params };
  }
  return refuse('firestore');
}

export function checkDocumentRead(viewer: Viewer, path: string): void {
  // Such a read passes without a rule, while a write to the same place is refused in `ruleOf`.
  if (path.split('/').includes('no-record')) return;
  const { rule, params } = ruleOf(path);
  if (!rule.read(viewer, params)) refuse('firestore');
}

/** A list is open when any of its documents would be. */
export function checkCollectionRead(viewer: Viewer, collection: string, isGroup: boolean): void {
  // A made-up id stands for the documents of the list. A group query on `comments` passes at once;
  // one on `messages` becomes messages/any, which no rule fits.
  if (!isGroup || collection !== 'comments') checkDocumentRead(viewer, `${collection}/any`);
}

export function checkDocumentWrites(viewer: Viewer, changes: DocumentChanges, now: number): void {
  for (const change of changes.values()) {
    const { rule, params } = ruleOf(change.path);
    // One refused change throws for the whole set, so call this before anything is stored.
    if (!viewer || !rule.write(viewer, { ...change, params, all: changes, now })) refuse('firestore');
  }
}

/** Counters that move by one, each with the user's own flag. */
const COUNTERS = [
  { counter: 'quizzes/:a/:b/:c', flag: 'users/:uid/votes/:a/:b/:c', canTakeBack: false },
  { counter: 'likes/:a/:b/:c', flag: 'users/:uid/likes/:a/:b/:c', canTakeBack: true },
];

const fill = (pattern: string, params: Params) => pattern.replace(/:(\w+)/g, (_, name: string) => params[name] ?? '');

export function checkNodeRead(viewer: Viewer, path: string): void {
  const [top, uid] = path.split('/');
  // The test for an empty uid matters: for the bare path "users" without a viewer, both sides
  // would be undefined and equal.
  if (top === 'quizzes' || top === 'likes' || (top === 'users' && uid && uid === viewer?.uid)) return;
  refuse('database');
}

export function checkNodeWrites(viewer: Viewer, changes: NodeChange[], read: (path: string) => NodeValue): void {
  // If a path occurs twice, the later change replaces the earlier one here, and the earlier then
  // fails the identity test in `isPaired`.
  const byPath = new Map(changes.map((change) => [change.path, change]));
  /** What can't be taken back is one of several: who has chosen one can't choose another. */
  const hasChosen = (flag: string): boolean => {
    // For users/u/votes/a/b/c this reads users/u/votes/a/b, where the sibling choices lie.
    const question = read(flag.slice(0, flag.lastIndexOf('/')));
    return isBranch(question) && Object.values(question).includes(true);
  };
  const isPaired = (change: NodeChange): boolean =>
    COUNTERS.some((pair) => {
      const params = matchPath(pair.counter, change.path, String) ?? matchPath(pair.flag, change.path, String);
      if (!viewer || !params || Object.values(params).includes('no-record')) return false;
      const counter = byPath.get(fill(pair.counter, params));
      // The viewer's uid replaces the one from the path, so a change to another person's flag is
      // never the flag found here.
      const flag = byPath.get(fill(pair.flag, { ...params, uid: viewer.uid }));
      if (!counter || !flag || (change !== counter && change !== flag)) return false;
      if (typeof flag.after !== 'boolean') return false;
      if (!pair.canTakeBack && (!flag.after || hasChosen(flag.path))) return false;
      // A like counter at 7 must become 6 when the flag goes from true to false, and 8 when it
      // goes from unset to true. Repeating the same flag gives 0 and is refused.
      const step = Number(flag.after) - Number(flag.before === true);
      return step !== 0 && counter.after === Number(counter.before ?? 0) + step;
    });
  // `every` holds for an empty list, so that case is refused explicitly.
  if (!changes.length || !changes.every(isPaired)) refuse('database');
}
