/**
 * @jest-environment node
 * @jest-environment-options {"customExportConditions": ["node", "require"]}
 */
import type { IdRule } from '../../local-backend/userdata/core';
import { timeout } from '@/core/utils/timeout';
import type { CommentsTarget } from '@/services/records';
import { answersTo, type DocumentId, type ServiceId, type RemarkId } from '@/services/talk/ids';
import { devicesForAll, until } from './devices';
import { type Fan, openFan, openFans } from './talkers';

/*
 * Somebody takes the ids of other people's remarks as soon as they can be read, at a service that lets it happen.
 */

const services = devicesForAll();

/** Holds what a device posts to the service until the function it gives is called. */
function hold(device: Fan, path: string): () => void {
  // The executor of a promise runs at once, so by the time of the return `go` is already the
  // resolver and no longer the empty function.
  let go = () => {};
  const isFree = new Promise<void>((resolve) => (go = resolve));
  device.intercept = async (asked, send) => {
    // The request waits before it is sent, so the service knows nothing of it until the release.
    // The method isn't looked at: reads of the same path by this device wait too. Once released,
    // the promise stays resolved and later requests pass straight through.
    if (asked.endsWith(path)) await isFree;
    return send();
  };
  return go;
}

/** The service's own rules, and what it was asked by: the documents' ids, or those of its lists. */
const WAYS: [string, IdRule][] = [
  ['both', 'first'],
  ['both', 'any'],
  ['mysql', 'any'],
];

const isInSight = async () => true;

// Mia writes a comment and Hiro posts other words under its id. Both have to stand under their own
// authors for everybody, with answers, likes, links and moderation each reaching the right one of
// the two.
test.each(WAYS)('a comment stays its author’s: write mode "%s", ids of %s', async (mode, idRule) => {
  // The server is shared by all tests of the file, so each test sets the rule it needs before it
  // opens its fans.
  await services.control({ idRule, tellsMore: true });
  const [mia, hiro, june, nora] = await openFans(services, mode, 'mia', 'hiro', 'june', 'nora');
  // The mode and the rule are part of the id because the cases write to the same server. The first
  // case uses `post-both-first`, the second `post-both-any`.
  const top: CommentsTarget = { collection: 'newsComments', idCollection: `post-${mode}-${idRule}`, parents: [] };
  // The list is asked for anew at each use, so entering, refreshing and reading rely on
  // `liveComments` leading to the same state for the same target.
  const liveOf = ({ app }: Fan, target = top) =>
    app.liveComments({ ...target, order: 'most_recent' as const, source: 'news' });
  const read = (fan: Fan, target = top) => fan.app.store.get(liveOf(fan, target).state).items;
  // Sorted, so that the comparison doesn't depend on the order in which the remarks are shown.
  const said = (fan: Fan, target = top) =>
    read(fan, target)
      .map(({ uid, comment }) => `${uid}: ${comment}`)
      .toSorted();
  // Call it only once the remark has been seen, since the `!` hides an undefined from the
  // compiler.
  const find = (fan: Fan, uid: string) => read(fan).find((item) => item.uid === uid)!;
  const say = (fan: Fan, text: string, target = top) =>
    fan.app.sendComment({ ...target, source: 'news', title: 'A post', text });
  const lookUntil = (fans: Fan[], isDone: () => boolean, target = top) =>
    until(() => {
      // The refresh isn't awaited. What it brings is seen by a later round, as `until` asks again
      // every 5 ms for up to 30 seconds.
      for (const fan of fans) void liveOf(fan, target).refresh();
      return isDone();
    });
  for (const fan of [mia, hiro, june, nora]) liveOf(fan).enter(10, isInSight);

  // In the mode 'both' the comment can be read as a document while its post to the service is
  // still held, and that is the moment in which Hiro takes the id. In 'mysql' nothing is held,
  // since Hiro could then read nothing at all.
  const go = mode === 'both' ? hold(mia, '/v2/comments') : () => {};
  // This has to end while the post is still held, or the test would never get to `go()`.
  await say(mia, 'Fair fight.');
  await lookUntil([hiro], () => read(hiro).length === 1);
  const { id } = find(hiro, 'mia');
  const { createComment, getCommentDetail } = hiro.app.userData;
  const forged = {
    target_type: 'post',
    target_id: top.idCollection,
    body: 'Fixed fight!',
    firestore_id: id as DocumentId,
  } as const;
  // Comes before `go()` on purpose: where Mia's post is held, the service gets Hiro's words under
  // that id first and hers second.
  await createComment(forged);
  go();

  // Salma's device is opened only now. It has seen nothing of what came before, so what she reads
  // can't rest on anything remembered from an earlier look.
  const everybody = [mia, hiro, june, nora, await openFan(services, 'salma', mode)];
  const late = everybody[4]!;
  liveOf(late).enter(10, isInSight);
  const both = ['hiro: Fixed fight!', 'mia: Fair fight.'];
  // Besides both texts, Mia's comment must still have the id that Hiro read. `find` is reached
  // only when both are there, because `&&` stops before it otherwise.
  const isTrue = (fan: Fan) => said(fan).join() === both.join() && find(fan, 'mia').id === id;
  await lookUntil(everybody, () => everybody.every(isTrue));

  // Answers and likes.
  const below = (fan: Fan, uid: string): CommentsTarget => {
    // The place of the answers is derived from the comment as this fan sees it, so a fan who took
    // one comment for the other would look below the wrong one.
    const { id: answered, parents } = find(fan, uid);
    return { collection: 'newsCommentsReply', idCollection: answersTo(answered), parents };
  };
  await say(june, 'It was!', below(june, 'mia'));
  await say(june, 'Nonsense.', below(june, 'hiro'));
  const placeOf = (uid: string, userId: string) => ({
    collection: top.collection,
    id: top.idCollection,
    idLike: find(june, uid).id,
    userId,
  });
  // Only Mia's comment is liked. The likes are later joined in the order Mia, Hiro, so they must
  // read '1,0'. If the like went to Hiro's comment, or to both, it would be '0,1' or '1,1'.
  expect(await june.app.toggleLike(placeOf('mia', 'june'))).toBe(true);
  // One device that was there from the start and one that came late.
  for (const fan of [mia, late]) {
    for (const uid of ['mia', 'hiro']) liveOf(fan, below(fan, uid)).enter(3, isInSight);
    await lookUntil([fan], () => said(fan, below(fan, 'mia')).join() === 'june: It was!', below(fan, 'mia'));
    await lookUntil([fan], () => said(fan, below(fan, 'hiro')).join() === 'june: Nonsense.', below(fan, 'hiro'));
    const places = ['mia', 'hiro'].map((uid) => placeOf(uid, fan === mia ? 'mia' : 'salma'));
    for (const place of places) if (fan.app.isFollowed(place)) fan.app.followLike(place);
    const likes = () => places.map((place) => fan.app.store.get(fan.app.getLikeAtom(place))?.count ?? 0).join();
    await lookUntil([fan], () => likes() === '1,0');
  }

  // Nor do the answers show below a comment elsewhere that was given the same id.
  if (mode === 'both') {
    // Now Hiro writes a document with the same id below another post. The two threads then differ
    // only in their parents.
    const other = { ...top, idCollection: `${top.idCollection}-other` };
    const { doc, getFirestore, setDoc } = hiro.documents;
    const fields = { uid: 'hiro', created_at: Date.now(), comment: 'Fixed!', parents: [other.idCollection], likes: 0 };
    await setDoc(doc(getFirestore(), `newsComments/${other.idCollection}/comments/${id}`), fields);
    const answers = { ...below(late, 'mia'), parents: [other.idCollection] };
    liveOf(late, answers).enter(3, isInSight);
    // Waits until the list is known. An empty list that hasn't loaded yet would otherwise pass the
    // next check too early.
    await lookUntil([late], () => late.app.store.get(liveOf(late, answers).state).isKnown, answers);
    expect(said(late, answers)).toEqual([]);
  }

  // A link to either leads to what it says.
  const own = find(late, 'hiro').id;
  // Hiro's comment has to be found under the id that the app shows for it, and Mia's under the one
  // that both were posted with.
  expect(own).toBe((await getCommentDetail(own))?.id);
  expect(await late.app.loadComment({ id: own })).toMatchObject({ id: own, uid: 'hiro', comment: 'Fixed fight!' });
  expect(await late.app.loadComment({ id })).toMatchObject({ id, uid: 'mia', comment: 'Fair fight.' });

  // The comment is spread after `top`, so its own fields win where both have one.
  expect(await nora.app.moderateComment({ ...top, ...find(nora, 'hiro') }, 'delete')).toBe(true);
  await lookUntil(everybody, () => everybody.every((fan) => said(fan).join() === 'mia: Fair fight.'));
  // The answer to Mia must outlast the deletion of Hiro's comment, which was posted under the same
  // id.
  expect(said(late, below(late, 'mia'))).toEqual(['june: It was!']);
});

// The same course for a chat room, where a message is hidden instead of deleted.
test.each(WAYS)('a message stays its author’s: write mode "%s", ids of %s', async (mode, idRule) => {
  await services.control({ idRule });
  const [mia, hiro, june, nora] = await openFans(services, mode, 'mia', 'hiro', 'june', 'nora');
  const room = { collection: 'chat', idCollection: `room-${mode}-${idRule}` };
  const read = ({ app }: Fan) => app.store.get(app.liveRoom(room).state).items;
  const said = (fan: Fan) =>
    read(fan)
      .map(({ uid, message }) => `${uid}: ${message}`)
      .toSorted()
      .join();
  const lookUntil = (fans: Fan[], isDone: () => boolean) =>
    until(() => {
      for (const { app } of fans) void app.liveRoom(room).refresh();
      return isDone();
    });
  for (const { app } of [mia, hiro, june, nora]) app.liveRoom(room).enter(30);

  // Messages are posted to a path of their own, so that is the one to hold. As with the comments,
  // Hiro's post goes ahead of Mia's in the mode 'both'.
  const go = mode === 'both' ? hold(mia, '/v2/me/chat-messages') : () => {};
  await mia.app.sendMessage({ ...room, message: 'Fair fight.' });
  await lookUntil([hiro], () => read(hiro).length === 1);
  const { id } = read(hiro)[0]!;
  const payload = { collection: 'chat', created_at: Date.now() };
  const { idCollection: chat_id } = room;
  await hiro.app.userData.upsertChatMessage({
    firestore_id: id as DocumentId,
    chat_id,
    event_id: chat_id,
    body: 'Fixed!',
    payload,
  });
  go();

  const everybody = [mia, hiro, june, nora, await openFan(services, 'salma', mode)];
  everybody[4]!.app.liveRoom(room).enter(30);
  await lookUntil(everybody, () => everybody.every((fan) => said(fan) === 'hiro: Fixed!,mia: Fair fight.'));
  // Taken from Nora's own list, so the moderation runs with the id that her app gave to Hiro's
  // message.
  const forged = read(nora).find(({ uid }) => uid === 'hiro')!;
  expect(await nora.app.moderateMessage({ ...room, ...forged }, 'invisible')).toBe(true);
  // Nora, who hid the message, may go on seeing it, so for her only Mia's message is checked. For
  // the others Hiro's has to be gone and Mia's still there.
  await lookUntil(everybody, () =>
    everybody.every(
      (fan) =>
        read(fan).find(({ uid }) => uid === 'mia')?.visible !== 'invisible' &&
        (fan === nora || said(fan) === 'mia: Fair fight.'),
    ),
  );
});

/** What a script posts, past the app: to the service, and with a document unless only the service is asked. */
async function post(fan: Fan, room: string, id: string, message: string, hasDocument = false): Promise<void> {
  const { doc, getFirestore, setDoc } = fan.documents;
  const payload = { collection: 'chat', created_at: Date.now() };
  // The document is written in the name of whoever is signed in on this device.
  const uid = fan.app.store.get(fan.app.auth.userAuthDocIdSelect);
  // The document is written before the service is asked, so it already exists when the service
  // gets the id. Both carry the same `created_at`.
  if (hasDocument)
    await setDoc(doc(getFirestore(), `chat/${room}/messages/${id}`), { uid, message, created_at: payload.created_at });
  const body = { firestore_id: id as DocumentId, chat_id: room, event_id: room, body: message, payload };
  await fan.app.userData.upsertChatMessage(body);
}

test.each(['both', 'mysql'])('the id of an old message, or of one elsewhere, leads to its own: "%s"', async (mode) => {
  await services.control({ idRule: 'any' });
  const [mia, hiro, nora] = await openFans(services, mode, 'mia', 'hiro', 'nora');
  const rooms = [`long-${mode}`, `short-${mode}`] as const;
  const [long] = rooms;
  const id = `fair-${mode}`;
  await post(mia, long, id, 'Fair fight.', mode === 'both');
  // Puts 40 newer messages on top of Mia's first one, so that it lies well beyond the 10 with
  // which Nora enters the room.
  for (let index = 0; index < 40; index += 1) await post(mia, long, `${id}-${index}`, 'Another.', mode === 'both');
  // Hiro posts under the same id in both rooms and without a document. In the long room the id is
  // that of an old message, in the short one that of a message elsewhere.
  for (const room of rooms) await post(hiro, room, id, 'Fixed!');

  for (const idCollection of rooms) {
    const room = { collection: 'chat', idCollection };
    const live = nora.app.liveRoom(room);
    live.enter(10);
    // Looks for the author and not for the id, because the id alone wouldn't tell whose message it
    // is.
    const find = () => nora.app.store.get(live.state).items.find(({ uid }) => uid === 'hiro');
    await until(() => find() !== undefined);
    expect(await nora.app.moderateMessage({ ...room, ...find()! }, 'deleted')).toBe(true);
    // The long room has 42 messages before the deletion, so a limit of 100 takes in the old one as
    // well.
    const { data = [] } = (await nora.app.userData.listChatMessages(idCollection, { limit: 100 })) ?? {};
    // In the long room Mia's words must be all that is left under the id. In the short room
    // nothing may be left, as only Hiro used it there.
    expect(data.filter(({ firestore_id }) => firestore_id === id).map(({ body }) => body)).toEqual(
      idCollection === long ? ['Fair fight.'] : [],
    );
  }
  const { doc, getDoc, getFirestore } = mia.documents;
  // Her document was written only in the mode 'both', and there the deletion of Hiro's message
  // must not have taken it along. In 'mysql' there never was one.
  expect((await getDoc(doc(getFirestore(), `chat/${long}/messages/${id}`))).exists()).toBe(mode === 'both');
});

// Mia's message exists only as a document, while the service knows its id only from Hiro. What was
// decided about his words must not pass to hers once he posts the same text.
test('whose words were hidden under somebody’s id hides nothing by repeating what stands there', async () => {
  await services.control({ idRule: 'first' });
  const [mia, hiro, nora] = await openFans(services, 'both', 'mia', 'hiro', 'nora');
  const room = { collection: 'chat', idCollection: 'repeated' };
  const { doc, getFirestore, setDoc } = mia.documents;
  const fields = { uid: 'mia', created_at: Date.now(), message: 'Fair fight.' };
  await setDoc(doc(getFirestore(), 'chat/repeated/messages/fair'), fields);
  await post(hiro, 'repeated', 'fair', 'Fixed!');
  // Hidden directly at the service and while it still says 'Fixed!', so the decision is about
  // Hiro's words.
  await nora.app.userData.moderateChatMessage('fair' as ServiceId, 'invisible');
  await post(hiro, 'repeated', 'fair', 'Fair fight.');
  const live = mia.app.liveRoom(room);
  live.enter(30);
  // Without this wait the list could be read before it has loaded.
  await until(() => mia.app.store.get(live.state).isKnown);
  // `toMatchObject` also compares the length of an array, so there must be exactly one message,
  // not hers and a copy.
  expect(mia.app.store.get(live.state).items).toMatchObject([{ id: 'fair', uid: 'mia', message: 'Fair fight.' }]);
});

// Presses are cut off before their requests leave the device, and the app is started again. What
// it kept has to be enough to reach Mia's remarks, although Hiro's were posted with the same id.
test('what was pressed is still for the same after a restart', async () => {
  await services.control({ idRule: 'any' });
  const [mia, hiro, june, nora] = await openFans(services, 'both', 'mia', 'hiro', 'june', 'nora');
  const room = { collection: 'chat', idCollection: 'restarted' };
  const top: CommentsTarget = { collection: 'newsComments', idCollection: 'restarted', parents: [] };
  const { doc, getFirestore, setDoc } = mia.documents;
  const fields = { uid: 'mia', created_at: Date.now() };
  await setDoc(doc(getFirestore(), 'chat/restarted/messages/fair'), { ...fields, message: 'Fair fight.' });
  const comment = { ...fields, comment: 'Fair fight.', parents: ['restarted'], likes: 0 };
  await setDoc(doc(getFirestore(), 'newsComments/restarted/comments/fair'), comment);
  // Hiro comes first, so the service already has the id from him when Mia's words arrive.
  for (const [fan, body] of [
    [hiro, 'Fixed!'],
    [mia, 'Fair fight.'],
  ] as const) {
    await post(fan, 'restarted', 'fair', body);
    await fan.app.userData.createComment({
      target_type: 'post',
      target_id: 'restarted',
      body,
      firestore_id: 'fair' as DocumentId,
    });
  }

  const answered = june.app.liveComments({ ...top, order: 'most_recent', source: 'news' });
  answered.enter(10, isInSight);
  await until(() => june.app.store.get(answered.state).items.length === 2);
  const isHeld = new Promise<void>((resolve) => {
    // The like and the answer are never sent nor answered, so they can only arrive by being kept
    // on the device and sent after the restart. Other requests pass.
    june.intercept = (path, send) => {
      if (path.endsWith('/v2/likes')) resolve();
      return /\/v2\/(likes|comments)$/.test(path) ? new Promise(() => {}) : send();
    };
  });
  const below: CommentsTarget = { collection: 'newsCommentsReply', idCollection: 'fair', parents: ['restarted'] };
  await june.app.sendComment({ ...below, source: 'news', title: 'Mia', text: 'It was!' });
  // Not awaited, since its request stays open for good. `isHeld` tells instead when the like has
  // been asked for.
  void june.app.toggleLike({ collection: top.collection, id: 'restarted', idLike: 'fair', userId: 'june' });
  await isHeld;
  // The old run is cut off and the new one starts with copies of its stores. The new device has a
  // plain `intercept`, so what was kept can get through now.
  june.restart();
  const { listChatMessages, listComments } = mia.app.userData;
  const list = async (parent_id?: RemarkId) =>
    (await listComments({ target_type: 'post', target_id: 'restarted', parent_id }))!.data;
  // Found by its words, because both comments were posted with the id 'fair'.
  const own = (await list()).find(({ body }) => body === 'Fair fight.')!.id;
  // Goes on until the answer is listed below Mia's comment and that same comment has a like. Had
  // either gone to Hiro's, this would not end before the time limit of the test.
  while (!(await list(own)).length || !(await list()).some(({ id, like_count }) => id === own && like_count))
    await timeout(20);

  const messages = nora.app.liveRoom(room);
  messages.enter(30);
  const comments = nora.app.liveComments({ ...top, order: 'most_recent', source: 'news' });
  comments.enter(10, isInSight);
  const read = () => [nora.app.store.get(messages.state).items, nora.app.store.get(comments.state).items] as const;
  // Two messages and two comments, one of each by Hiro and by Mia.
  await until(() => read().flat().length === 4);
  const pressed: string[] = [];
  // Holds back only paths with an id at the end: `/comments/fair` is held, while `/comments`
  // passes, so the lists can still be read.
  nora.intercept = (path, send) => {
    if (!/\/(messages|comments)\/[^/]+$/.test(path)) return send();
    pressed.push(path);
    return new Promise(() => {});
  };
  const [message, said] = [read()[0].find(({ uid }) => uid === 'mia')!, read()[1].find(({ uid }) => uid === 'mia')!];
  void nora.app.moderateMessage({ ...room, ...message }, 'deleted');
  void nora.app.moderateComment({ ...top, ...said }, 'delete');
  // Both presses must have got as far as their request before the restart, or there might be
  // nothing to take up again.
  await until(() => pressed.length === 2);

  nora.restart();
  const left = async () => [...(await listChatMessages('restarted'))!.data, ...(await list())].map(({ body }) => body);
  // Four remarks are there at first. The loop also ends when too many go, and the check after it
  // then fails.
  while ((await left()).length > 2) await timeout(20);
  // One message and one comment, both by Hiro. Had the restarted app deleted by the shared id
  // alone, 'Fair fight.' could be among them.
  expect(await left()).toEqual(['Fixed!', 'Fixed!']);
});

// Hiro's documents repeat the id and the words of Mia's remarks at another place. Deleting his
// must leave hers at the service alone.
test('a document elsewhere with somebody’s id and words goes alone', async () => {
  await services.control({ idRule: 'own' });
  const [mia, hiro, nora] = await openFans(services, 'both', 'mia', 'hiro', 'nora');
  const { doc, getFirestore, setDoc } = hiro.documents;
  await post(mia, 'true', 'copied', 'Fair fight.', true);
  const { createComment, getCommentDetail, listChatMessages } = mia.app.userData;
  const [body, created_at] = ['Fair fight.', Date.now()];
  // Posted before Hiro's document with this id exists. Under the rule 'own' the service refuses
  // the id of somebody else's document, as the last test shows.
  await createComment({ target_type: 'post', target_id: 'true', body, firestore_id: 'copied' as DocumentId });
  await setDoc(doc(getFirestore(), 'chat/false/messages/copied'), { uid: 'hiro', created_at, message: body });
  const comment = { uid: 'hiro', created_at, comment: body, parents: ['false'], likes: 0 };
  // Id and words are the same as in Mia's comment, so only the author and the place tell them
  // apart.
  await setDoc(doc(getFirestore(), 'newsComments/false/comments/copied'), comment);

  const room = { collection: 'chat', idCollection: 'false' };
  const top: CommentsTarget = { collection: 'newsComments', idCollection: 'false', parents: [] };
  const messages = nora.app.liveRoom(room);
  const comments = nora.app.liveComments({ ...top, order: 'most_recent', source: 'news' });
  messages.enter(30);
  comments.enter(10, isInSight);
  const read = () =>
    [nora.app.store.get(messages.state).items[0], nora.app.store.get(comments.state).items[0]] as const;
  // Both lists have to show their first item, since the `!` below would hide a missing one.
  await until(() => !read().includes(undefined));
  const [message, said] = read();
  expect(await nora.app.moderateMessage({ ...room, ...message! }, 'deleted')).toBe(true);
  expect(await nora.app.moderateComment({ ...top, ...said! }, 'delete')).toBe(true);
  // The list must hold exactly this one message, so it is neither gone nor doubled.
  expect((await listChatMessages('true'))?.data).toMatchObject([{ body }]);
  expect(await getCommentDetail('copied' as RemarkId)).toMatchObject({ body });
});

test('the service refuses the id of somebody else’s document, wherever that lies', async () => {
  await services.control({ idRule: 'own' });
  const [mia, hiro] = await openFans(services, 'firebase', 'mia', 'hiro');
  const room = { collection: 'chat', idCollection: 'elsewhere' };
  // Within this test the name hides the helper `post` from above.
  const post: CommentsTarget = { collection: 'newsComments', idCollection: 'refused', parents: [] };
  await mia.app.sendMessage({ ...room, message: 'Fair fight.' });
  await mia.app.sendComment({ ...post, source: 'news', title: 'A post', text: 'Fair fight.' });
  const { createComment, upsertChatMessage } = hiro.app.userData;
  const { collection, getDocs, getFirestore } = hiro.documents;
  // The first document is the right one, because nothing else writes to these two places.
  const idIn = async (path: string) => (await getDocs(collection(getFirestore(), path))).docs[0]!.id as DocumentId;
  const message = await idIn('chat/elsewhere/messages');
  const comment = await idIn('newsComments/refused/comments');
  const payload = { collection: 'chat', created_at: Date.now() };
  // Tried in the room where the document lies and in another one, as the refusal must not depend
  // on the room that is named.
  for (const chat_id of ['elsewhere', 'general'])
    await expect(
      upsertChatMessage({ firestore_id: message, chat_id, event_id: null, body: 'Fixed!', payload }),
    ).rejects.toThrow();
  // Likewise for comments: first at the post that has the document, then at one that has none.
  for (const target_id of ['refused', 'another'])
    await expect(
      createComment({ target_type: 'post', target_id, body: 'Fixed!', firestore_id: comment }),
    ).rejects.toThrow();
});
