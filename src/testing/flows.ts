/*
 * Loads the app modules that a test device runs and describes, for each kind of thing a person
 * writes, how to do it and how to count what came of it. The device layer calls the loader inside
 * its own module registry, and what it returns becomes the `app` that each flow gets with its
 * phone. A flow is opened where it has something to load, then pressed, and its counts are read
 * afterwards, from the documents or nodes on one side and from the service on the other. Some
 * presses return before their requests have ended, so a count may need to be read repeatedly.
 * Flows share nothing but the phone and the place, which is why a place has to be new for each
 * use.
 */
import { answersTo, type RemarkId } from '@/services/talk/ids';
import type { Device } from './devices';
import { loadSession } from './session';

/** The app as the flows need it, with all that an earlier run may have kept for the services. */
export function loadApp() {
  // The requires stand inside the function because `createDevice` calls it within
  // `jest.isolateModules`: each device, and each restart of one, then gets fresh modules with a
  // state of their own. An import at the top would be shared. The results of these two are
  // dropped, so they are loaded only for what they do on loading.
  require('@/account/keptCalls');
  require('@/scorecards/feature');
  // In a device this is the replacement that `createDevice` sets up, which keeps one map per id.
  // The queues below are thus opened on the same kept values as the app's own stores called
  // 'writes' and 'outbox'.
  const keyValue = require('@/platform/keyValue') as typeof import('@/platform/keyValue');
  // Where two of the spread modules export the same name, the later one wins without a warning, so
  // check for clashes when adding one.
  return {
    ...loadSession(),
    ...(require('@/core/shared/asked') as typeof import('@/core/shared/asked')),
    /** What waits for the documents and for the service. */
    queues: ['writes', 'outbox'].map((id) => keyValue.createKeyValueStore(id)),
    userData: require('@/services/userData') as typeof import('@/services/userData'),
    chat: require('@/chat/sending/sendMessage') as typeof import('@/chat/sending/sendMessage'),
    comments: require('@/comments/sending/sendComment') as typeof import('@/comments/sending/sendComment'),
    ...(require('@/account/profile/userUpdates') as typeof import('@/account/profile/userUpdates')),
    ...(require('@/news/pollVote') as typeof import('@/news/pollVote')),
    ...(require('@/likes/state') as typeof import('@/likes/state')),
    ...(require('@/likes/store/loadLike') as typeof import('@/likes/store/loadLike')),
    ...(require('@/likes/store/toggleLike') as typeof import('@/likes/store/toggleLike')),
    ...(require('@/boxers/fans/toggleStar') as typeof import('@/boxers/fans/toggleStar')),
    ...(require('@/notifications/syncEventFollow') as typeof import('@/notifications/syncEventFollow')),
    ...(require('@/notifications/syncNotificationPreferences') as typeof import('@/notifications/syncNotificationPreferences')),
    ...(require('@/notifications/syncReplyPreferences') as typeof import('@/notifications/syncReplyPreferences')),
    ...(require('@/notifications/topicsStorage') as typeof import('@/notifications/topicsStorage')),
    ...(require('@/onboarding/survey/session') as typeof import('@/onboarding/survey/session')),
    ...(require('@/onboarding/survey/submit') as typeof import('@/onboarding/survey/submit')),
    ...(require('@/scorecards/stores/deleteUserScorecard') as typeof import('@/scorecards/stores/deleteUserScorecard')),
    ...(require('@/scorecards/stores/saveUserScorecard') as typeof import('@/scorecards/stores/saveUserScorecard')),
    ...(require('@/scorecards/stores/readScorecards') as typeof import('@/scorecards/stores/readScorecards')),
  };
}
export type Phone = Device<ReturnType<typeof loadApp>>;

/** Where a flow writes, each time anew. */
export type Place = {
  /**
   * Serves as room, target, post id and text in one, so a remark can be found again by its words.
   * A name used twice would make the counts include what an earlier flow wrote.
   */
  name: string;
  /** Of an event and a boxer. */
  id: number;
  /** A comment there, of the service where it has any. */
  comment: RemarkId;
};

/**
 * A flow leaves out the side on which it has nothing to read: a follow has no `documents`, a vote
 * has no `service`.
 */
export type Flow = {
  /** What the screen has loaded before the press. */
  open?: (phone: Phone, place: Place) => Promise<unknown>;
  /** Fails when the person is told that it failed. */
  press: (phone: Phone, place: Place) => unknown;
  /** How often it is in the documents or nodes, and at the service, as the phone's own person sees them. */
  documents?: (phone: Phone, place: Place) => Promise<number>;
  /**
   * For most flows -1 means that the service gave no answer, as distinct from 0, an answer without
   * the thing.
   */
  service?: (phone: Phone, place: Place) => Promise<number>;
};

/**
 * Null or undefined gives -1 and an empty list 0. With two matches among three items it gives 2,
 * so something written twice shows up as well.
 */
const countOf = <T>(items: readonly T[] | null | undefined, isIt: (item: T) => boolean): number =>
  items?.filter(isIt).length ?? -1;

async function readDocuments({ documents }: Phone, path: string) {
  const { collection, getDocs, getFirestore } = documents;
  const { docs } = await getDocs(collection(getFirestore(), path));
  return docs.map((document) => document.data());
}
/**
 * A node that was never written has the value null, and `Number(null)` is 0.
 */
async function readNode({ realtime }: Phone, path: string): Promise<number> {
  const { get, getDatabase, ref } = realtime;
  return Number((await get(ref(getDatabase(), path))).val());
}
const messagesIn = async ({ app }: Phone, room: string) => (await app.userData.listChatMessages(room))?.data;
/**
 * Throws while nobody is signed in, so a phone has to be signed in before the flows that use it.
 */
export const uidOf = ({ auth }: Phone): string => auth.auth().currentUser!.uid;

const talk = ({ name }: Place) => ({ idCollection: name, source: 'fight', title: 'A vs. B', text: name });
/**
 * Without `parent_id` this asks for the remarks directly at the event, with it for the answers
 * below that one.
 */
const commentsOf = async ({ app }: Phone, { name }: Place, parent_id?: RemarkId) =>
  (await app.userData.listComments({ target_type: 'event', target_id: name, parent_id }))?.data;

/**
 * The name goes into `idLike` here, under the fixed id '_', while for a comment it is the `id` and
 * the comment's own id is the `idLike`. The node paths in the two like flows follow the same
 * order.
 */
const postLike = ({ name }: Place) => ({ collection: 'news', id: '_', idLike: name });
const commentLike = ({ name, comment }: Place) => ({ collection: 'comments', id: name, idLike: comment });

/** Whose heart is filled by now doesn't press again. */
async function like(phone: Phone, item: ReturnType<typeof postLike>): Promise<void> {
  const { app } = phone;
  const own = { ...item, userId: uidOf(phone) };
  // `toggleLike` would be the wrong call for a heart that is already filled, so a repeated flow
  // leaves it as it is. The atom has to be loaded by then, which is what `open` of the like flows
  // does.
  if (!app.store.get(app.getLikeAtom(own))?.like) await mustSucceed(app.toggleLike(own), true);
}

/** With so many rounds scored. */
export function scorecardOf(event_id: number, rounds = 1) {
  // Three rounds give `round_1` to `round_3` with 10 each, and a `total_score` of 30. Both boxers
  // get the same `side` object, so a change to one would show in the other.
  const round_score = Object.fromEntries(Array.from({ length: rounds }, (_, round) => [`round_${round + 1}`, 10]));
  const side = { total_score: 10 * rounds, boxer_name: 'Ravenridge', round_score };
  return {
    event_id,
    event_title: 'A vs. B',
    event_location: '',
    event_date: 0,
    boxers: { boxer_1: side, boxer_2: side },
  };
}

/**
 * Turns an outcome that is reported as a value into a rejection, since `press` has to fail where
 * the person is told of a failure. The values are compared by identity, so pass primitives as the
 * good ones.
 */
async function mustSucceed(outcome: Promise<unknown>, ...good: unknown[]): Promise<void> {
  const found = await outcome;
  if (!good.includes(found)) throw new Error(`It ended with ${String(found)}`);
}

/** Everything that a person writes and that has a place at the user-data service, or in a transaction. */
export const FLOWS = {
  'a chat message': {
    press: ({ app }, { name }) => app.chat.sendMessage({ collection: 'chat', idCollection: name, message: name }),
    documents: async (phone, { name }) =>
      countOf(await readDocuments(phone, `chat/${name}/messages`), ({ message }) => message === name),
    service: async (phone, { name }) => countOf(await messagesIn(phone, name), ({ body }) => body === name),
  },
  'its copy in the general room': {
    // Nothing is pressed, because the copy comes from 'a chat message'. That flow has to be
    // pressed at the same place for the counts here to find anything. The general room is shared
    // by all places, so only the text tells the copies apart.
    press: () => {},
    documents: async (phone, { name }) =>
      countOf(await readDocuments(phone, 'chat/general/messages'), ({ message }) => message === name),
    service: async (phone, { name }) => countOf(await messagesIn(phone, 'general'), ({ body }) => body === name),
  },
  'a comment': {
    press: ({ app }, place) => app.comments.sendComment({ collection: 'comments', parents: [], ...talk(place) }),
    documents: async (phone, { name }) =>
      countOf(await readDocuments(phone, `comments/${name}/comments`), ({ comment }) => comment === name),
    service: async (phone, place) => countOf(await commentsOf(phone, place), ({ body }) => body === place.name),
  },
  'a reply': {
    press: ({ app }, place) =>
      app.comments.sendComment({
        ...talk(place),
        collection: 'commentsReply',
        idCollection: answersTo(place.comment),
        parents: [place.name],
      }),
    // Counts every answer below the comment, whatever its text, and so does the service side. The
    // comment must have no other answers.
    documents: async (phone, { comment }) => (await readDocuments(phone, `commentsReply/${comment}/comments`)).length,
    service: async (phone, place) => (await commentsOf(phone, place, place.comment))?.length ?? -1,
  },
  'a like of a post': {
    open: (phone, place) => phone.app.loadLike({ ...postLike(place), userId: uidOf(phone) }),
    press: (phone, place) => like(phone, postLike(place)),
    documents: (phone, { name }) => readNode(phone, `likes/news/_/${name}`),
    service: async ({ app }, { name }) =>
      (await app.userData.getLikeStatus({ target_type: 'post', target_id: name }))?.like_count ?? -1,
  },
  'a like of a comment': {
    open: (phone, place) => phone.app.loadLike({ ...commentLike(place), userId: uidOf(phone) }),
    press: (phone, place) => like(phone, commentLike(place)),
    documents: (phone, { name, comment }) => readNode(phone, `likes/comments/${name}/${comment}`),
    service: async ({ app }, { comment }) => {
      // A 404 means that the service doesn't have the comment yet, which counts as 0 likes.
      // Another error gives null and so -1, and doesn't end the wait of whoever reads the count.
      const isMissing = (error: { status?: number }) => (error.status === 404 ? { like_count: 0 } : null);
      const status = await app.userData.getLikeStatus({ target_type: 'comment', target_id: comment }).catch(isMissing);
      return status?.like_count ?? -1;
    },
  },
  'a follow': {
    press: ({ app }, { id }) => app.syncEventFollow(id, true),
    service: async ({ app }, { id }) =>
      countOf((await app.userData.listEventFollows())?.event_ids, (event) => event === id),
  },
  'a notification choice': {
    // The sync takes no arguments, so the choice has to be stored before it is called.
    press({ app }) {
      app.topicSubscribeStorage('boxing_tv', false);
      app.syncNotificationPreferences();
    },
    service: async ({ app }) =>
      countOf(
        (await app.userData.getDevicePreferences())?.preferences,
        ({ type, enabled }) => type === 'boxing_tv' && !enabled,
      ),
  },
  'whether replies are wanted': {
    press({ app }) {
      app.topicSubscribeStorage('comment_replies', false);
      void app.syncReplyPreferences(Promise.resolve());
    },
    documents: async (phone) => {
      const { doc, getDoc, getFirestore } = phone.documents;
      const { notificationPreferences } = (await getDoc(doc(getFirestore(), 'users', uidOf(phone)))).data() ?? {};
      // Only an explicit false counts as 1. A missing document, or one without the field, gives 0.
      return Number((notificationPreferences as { comment_replies?: boolean })?.comment_replies === false);
    },
  },
  'the look of the app': {
    press: ({ app }) => app.asked((me) => app.userData.syncDeviceTheme(me, 'purple')),
    service: async ({ app }) => Number((await app.userData.upsertDevice())?.theme === 'purple'),
  },
  'a scorecard': {
    press: (phone, place) =>
      mustSucceed(phone.app.saveUserScorecard(uidOf(phone), scorecardOf(place.id)), 'stored', 'kept'),
    documents: async (phone, { id }) => (await phone.app.findDocuments(uidOf(phone), id)).documents.length,
    // The service has event ids as strings, so the number is converted first. The strict
    // comparison would otherwise never match.
    service: async ({ app }, { id }) =>
      countOf(await app.userData.listScorecards(), ({ event_id }) => event_id === String(id)),
  },
  'a survey': {
    open: ({ app }) => app.loadSurvey(),
    // No answers are passed in, so the survey has to be loaded by `open` beforehand.
    press: ({ app }) => app.submitAnswers(async () => undefined),
    documents: async (phone) => {
      const { doc, getDoc, getFirestore } = phone.documents;
      const submissions = await getDoc(doc(getFirestore(), 'surveyV2', uidOf(phone)));
      return Object.keys(submissions.data() ?? {}).length;
    },
    service: async ({ app }) => Number((await app.userData.fetchActiveSurvey())?.already_completed),
  },
  'a text about oneself': {
    press: ({ app }, { name }) => app.asked((me) => app.useUserUpdateBio().onUserUpdateBio(me, name)),
    documents: async (phone, { name }) => {
      const { doc, getDoc, getFirestore } = phone.documents;
      return Number((await getDoc(doc(getFirestore(), 'usersPublic', uidOf(phone)))).data()?.bio === name);
    },
  },
  'a vote': {
    press: (phone, { name }) =>
      phone.app.keepVote({ id: name, idVoted: 'winner', idVote: 'first', userId: uidOf(phone) }),
    documents: (phone, { name }) => readNode(phone, `quizzes/${name}/winner/first`),
  },
  'a star': {
    // When `asked` gives nothing, `star?.ok` is undefined, and `mustSucceed` fails on that as it
    // does on false.
    press: async ({ app }, { id }) =>
      mustSucceed(
        app.asked((me) => app.toggleStar(me, String(id))).then((star) => star?.ok),
        true,
      ),
    // The count is kept per boxer and not per person, so it includes the stars of others. A boxer
    // without a document has 0.
    documents: async (phone, { id }) => {
      const { doc, getDoc, getFirestore } = phone.documents;
      return Number((await getDoc(doc(getFirestore(), 'boxerFans', String(id)))).data()?.count ?? 0);
    },
  },
} satisfies Record<string, Flow>;
/**
 * `satisfies` checks each entry against `Flow` but keeps the literal keys, so this is the union of
 * the titles and not just string.
 */
export type FlowName = keyof typeof FLOWS;
