/**
 * @jest-environment node
 * @jest-environment-options {"customExportConditions": ["node", "require"]}
 */
import { hour, minute } from '@/core/times';
import type { Comment, CommentsTarget } from '@/services/records';
import { answersTo, type DocumentId } from '@/services/talk/ids';
import { devicesForAll, until } from './devices';
import { type Fan, openFan, openFans, reopen } from './talkers';

/*
 * Messages and comments are documents that fans write themselves, under ids of their choice and with any fields.
 */

const services = devicesForAll();
const isInSight = async () => true;

const MODES = ['firebase', 'mysql', 'both'];

/**
 * The tests ask for the list anew at each look, so equal targets must lead to the same list: what
 * `open` has entered is what `commentsOf` reads.
 */
const liveOf = ({ app }: Fan, target: CommentsTarget) =>
  app.liveComments({ ...target, order: 'most_recent', source: 'news' });
const commentsOf = (fan: Fan, target: CommentsTarget) => fan.app.store.get(liveOf(fan, target).state).items;
const open = (fan: Fan, target: CommentsTarget) => liveOf(fan, target).enter(10, isInSight);
const say = ({ app }: Fan, target: CommentsTarget, text: string) =>
  app.sendComment({ ...target, source: 'news', title: 'A post', text });
const postOf = (idCollection: string): CommentsTarget => ({ collection: 'newsComments', idCollection, parents: [] });
/**
 * Parents run from the nearest outwards. A comment on the post "rings" has the parents ["rings"],
 * and an answer to it has [its id, "rings"]: the id of the collection it is in, followed by the
 * parents of the target.
 */
const below = ({ id, parents }: Comment): CommentsTarget => ({
  collection: 'newsCommentsReply',
  idCollection: answersTo(id),
  parents,
});
/**
 * Writes straight into the documents, past everything the app does when it sends. `created_at`
 * comes first so that the fields can replace it, as the test with the message dated ahead does.
 * The promise rejects when the write is refused.
 */
const write = ({ documents }: Fan, path: string, fields: object) => {
  const { doc, getFirestore, setDoc } = documents;
  return setDoc(doc(getFirestore(), path), { created_at: Date.now(), ...fields });
};
const comment = (uid: string, text: string, ...parents: string[]) => ({ uid, comment: text, parents, likes: 0 });

const messagesOf = ({ app }: Fan, idCollection: string) =>
  app.store.get(app.liveRoom({ collection: 'chat', idCollection }).state).items;
const textsIn = (fan: Fan, room: string) => messagesOf(fan, room).map(({ message }) => message);
const enter = ({ app }: Fan, idCollection: string) => app.liveRoom({ collection: 'chat', idCollection }).enter(30);

test('no answer stands below itself, nor in a ring', async () => {
  const [mia, hiro, june] = await openFans(services, 'firebase', 'mia', 'hiro', 'june');
  const top = postOf('rings');
  await say(mia, top, 'Fair fight.');
  open(june, top);
  await until(() => commentsOf(june, top).length === 1);
  const said = commentsOf(june, top)[0]!;
  const { id } = said;
  // The first answer has the id of the remark it stands below. The next two close a ring: "ring"
  // is below the remark, and the remark's id is again below "ring". The last one has no parents,
  // which doesn't fit the place it lies in, so it must not show.
  await write(hiro, `newsCommentsReply/${id}/comments/${id}`, comment('hiro', 'itself', id, 'rings'));
  await write(hiro, `newsCommentsReply/${id}/comments/ring`, comment('hiro', 'ring', id, 'rings'));
  await write(hiro, `newsCommentsReply/ring/comments/${id}`, comment('hiro', 'back', 'ring', id, 'rings'));
  await write(hiro, `newsCommentsReply/${id}/comments/none`, comment('hiro', 'to nothing'));

  /** All that somebody sees who opens every answer. */
  const walk = async (found: Comment, depth = 0): Promise<string[]> => {
    // A ring would let this call itself without end. The longest way that is right is the remark
    // at 0, "ring" at 1 and "back" at 2, so the limit leaves room and still stops a loop.
    expect(depth).toBeLessThan(4);
    const target = below(found);
    open(june, target);
    // Waits for the list to be known and not for a length, because an empty list is the proper end
    // of each branch.
    await until(() => june.app.store.get(liveOf(june, target).state).isKnown);
    const answers = commentsOf(june, target);
    const deeper = await Promise.all(answers.map((answer) => walk(answer, depth + 1)));
    return [found.comment, ...deeper.flat()];
  };
  // "itself" and "back" show once, with nothing below them. Below "itself" an answer would need
  // the parents [id, id, "rings"], but those in that collection have [id, "rings"]. Sorting makes
  // the order of the lists irrelevant and puts the capital letter first.
  expect((await walk(said)).toSorted()).toEqual(['Fair fight.', 'back', 'itself', 'ring']);
});

test('a document under one of the service’s ids, or one that none can have, counts for nothing', async () => {
  const [mia, hiro, nora] = await openFans(services, 'mysql', 'mia', 'hiro', 'nora');
  const top = postOf('taken');
  await say(mia, top, 'Fair fight.');
  await mia.app.sendMessage({ collection: 'chat', idCollection: 'taken', message: 'Fair fight.' });
  const { listChatMessages, listComments } = mia.app.userData;
  const list = async () => [
    ...(await listComments({ target_type: 'post', target_id: 'taken' }))!.data,
    ...(await listChatMessages('taken'))!.data,
  ];
  // The ids are taken from the service's own lists, as the fans who sent the texts didn't choose
  // them.
  const ids = (await list()).map((record) => record.id);
  // After the service's own ids come some with punctuation or a line break, and one of 4 × 50 =
  // 200 characters. Each is tried as a comment and as a message, so the id of a comment is also
  // used for a message and the other way round.
  for (const id of [...ids, 'a.b', 'a#b', 'a$b', 'a[b', 'a\nb', 'long'.repeat(50)]) {
    await write(hiro, `newsComments/taken/comments/${id}`, comment('hiro', 'Fixed!', 'taken'));
    await write(hiro, `chat/taken/messages/${id}`, { uid: 'hiro', message: 'Fixed!' });
  }
  // Mia wrote in the mode "mysql", so a reader of documents alone has just the false ones to find
  // and must see nothing. With "both", the two true texts come from the service. The mode stands
  // in the comparison so that a failure names it.
  for (const mode of ['firebase', 'both']) {
    const reader = await openFan(services, 'june', mode);
    open(reader, top);
    enter(reader, 'taken');
    const { store } = reader.app;
    const room = reader.app.liveRoom({ collection: 'chat', idCollection: 'taken' });
    await until(() => store.get(liveOf(reader, top).state).isKnown && store.get(room.state).isKnown);
    const texts = [...commentsOf(reader, top).map((item) => item.comment), ...textsIn(reader, 'taken')];
    expect([mode, texts]).toEqual([mode, mode === 'both' ? ['Fair fight.', 'Fair fight.'] : []]);
  }
  // Nor does an administrator hit the true one by it.
  await nora.app.config.remoteConfig.setDefaults({ mysql_write_comments: 'both', mysql_write_chat: 'both' });
  open(nora, top);
  enter(nora, 'taken');
  await until(() => commentsOf(nora, top).length + messagesOf(nora, 'taken').length === 2);
  // The texts are told apart by their writer: a "hiro" here would mean that his document had taken
  // the place of the true one in what an administrator acts on.
  expect([...commentsOf(nora, top), ...messagesOf(nora, 'taken')].map(({ uid }) => uid)).toEqual(['mia', 'mia']);
});

test('who deletes a remark doesn’t free its id', async () => {
  const [mia, hiro, june, nora] = await openFans(services, 'both', 'mia', 'hiro', 'june', 'nora');
  const top = postOf('freed');
  await say(mia, top, 'rude');
  await say(mia, top, 'kind');
  for (const fan of [june, nora]) open(fan, top);
  await until(() => [june, nora].every((fan) => commentsOf(fan, top).length === 2));
  const rude = commentsOf(june, top).find((item) => item.comment === 'rude')!;
  await say(june, below(rude), 'So true!');
  // The remark is spread last, so its own parents replace the empty ones of the post, while the
  // collection still comes from `top`.
  expect(await nora.app.moderateComment({ ...top, ...rude }, 'delete')).toBe(true);
  // Awaited through `rejects` before Salma opens the post, so the refusal is certain by the time
  // she reads.
  const taken = write(hiro, `newsComments/freed/comments/${rude.id}`, comment('hiro', 'Fixed fight!', 'freed'));
  await expect(taken).rejects.toThrow();
  const late = await openFan(services, 'salma', 'both');
  open(late, top);
  const everybody = [june, nora, late];
  // Joining the texts compares the whole list at once: an empty one gives "" and two remarks give
  // a comma, so this passes just when "kind" is alone.
  await until(() =>
    everybody.every(
      (fan) =>
        commentsOf(fan, top)
          .map((item) => item.comment)
          .join() === 'kind',
    ),
  );
});

test('an id with a blank in it doesn’t pass for two', async () => {
  const [mia, hiro, june] = await openFans(services, 'firebase', 'mia', 'hiro', 'june');
  await write(mia, 'newsCommentsReply/deep/comments/answer', comment('mia', 'True!', 'deep', 'low', 'top', 'blanks'));
  await write(hiro, 'newsCommentsReply/deep/comments/other', comment('hiro', 'Fixed!', 'deep', 'low top', 'blanks'));
  const answersBelow = (...parents: string[]): CommentsTarget => ({
    ...postOf('deep'),
    collection: 'newsCommentsReply',
    parents,
  });
  // Joined by blanks, both lists of parents read "low top blanks", although the first has two ids
  // and the second three. The two answers lie in the same collection, so nothing but the parents
  // can keep them apart.
  const lists = [answersBelow('low top', 'blanks'), answersBelow('low', 'top', 'blanks')];
  for (const list of lists) open(june, list);
  await until(() => lists.every((list) => june.app.store.get(liveOf(june, list).state).isKnown));
  expect(lists.map((list) => commentsOf(june, list).map((item) => item.comment))).toEqual([['Fixed!'], ['True!']]);
});

/** What fails while an administrator acts. */
const FAILURES: Record<string, (fan: Fan) => void> = {
  documents: (fan) => fan.setOffline(true),
  service(fan) {
    fan.intercept = async (path, send) =>
      path.includes('/v2/') ? new Response('{"error":{}}', { status: 503 }) : send();
  },
  /** A hotel's login page stands in for the service. */
  'way there'(fan) {
    // The status reads like a refusal, but it isn't the service that speaks. If the app took it
    // for the last word, the removal would be dropped and newcomers would still see the text.
    fan.intercept = async (path, send) =>
      path.includes('/v2/') ? new Response('<h1>Log in to surf', { status: 403 }) : send();
  },
};

/**
 * Three modes, three failures and two ways to remove make 18 cases.
 */
const cases = MODES.flatMap((mode) =>
  Object.keys(FAILURES).flatMap((failing) =>
    (['invisible', 'deleted'] as const).map((status) => [mode, failing, status] as const),
  ),
);

test.each(cases)(
  'what an administrator removes is gone for newcomers: write mode "%s", without the %s, "%s"',
  async (mode, failing, status) => {
    // The cases share the services, so each has a room and a post of its own. The name is also
    // part of the message, by which a copy in the general room is recognised.
    const room = `${mode}-${failing}-${status}`;
    const top = postOf(room);
    const [mia, nora] = await openFans(services, mode, 'mia', 'nora');
    await mia.app.sendMessage({ collection: 'chat', idCollection: room, message: `rude ${room}` });
    await say(mia, top, 'rude');
    enter(nora, room);
    open(nora, top);
    await until(() => messagesOf(nora, room).length === 1 && commentsOf(nora, top).length === 1);
    const [message, said] = [messagesOf(nora, room)[0]!, commentsOf(nora, top)[0]!];

    FAILURES[failing]!(nora);
    // Neither call is awaited, as it may not end while something fails. The short pause below
    // gives both time to note what they have to do before the app is opened again.
    void nora.app.moderateMessage({ ...message, collection: 'chat', idCollection: room }, status);
    void nora.app.moderateComment({ ...top, ...said }, status === 'deleted' ? 'delete' : 'hide');
    await new Promise((resolve) => setTimeout(resolve, 50));
    const again = await reopen(nora, mode);

    // The reopened app has to finish what is left. Newcomers are let in when both queues are
    // empty, since before that they could rightly still see the texts.
    const queues = ['writes', 'outbox'].map((name) => again.app.keyValue.createKeyValueStore(name));
    await until(() => queues.every((queue) => queue.getAllKeys().length === 0));
    const late = await openFan(services, 'june', mode);
    for (const id of [room, 'general']) enter(late, id);
    open(late, top);
    // The lists are expected to be empty, and so is a list that hasn't loaded yet. All three must
    // be known before their emptiness says anything.
    const isKnown = () =>
      [room, 'general'].every((idCollection) => {
        const { state } = late.app.liveRoom({ collection: 'chat', idCollection });
        return late.app.store.get(state).isKnown;
      }) && late.app.store.get(liveOf(late, top).state).isKnown;
    await until(isKnown);
    expect([...textsIn(late, room), ...textsIn(late, 'general').filter((text) => text.includes(room))]).toEqual([]);
    expect(commentsOf(late, top)).toEqual([]);
  },
);

test('who dates a message ahead leaves no gap in what others read after a tunnel', async () => {
  const [mia, hiro, june] = await openFans(services, 'firebase', 'mia', 'hiro', 'june');
  // The hundred are written side by side, one millisecond apart by their dates, so their order
  // rests on `created_at` and not on which write arrives first.
  const say100 = (text: string, from: number) =>
    Promise.all(
      Array.from({ length: 100 }, (_, index) =>
        write(mia, `chat/gap/messages/${text}${index}`, { uid: 'mia', message: text, created_at: from + index }),
      ),
    );
  await say100('before', Date.now() - hour);
  // This becomes the newest message June knows. An app that went on from the newest date would ask
  // for what comes four minutes from now, and miss the hundred written while she is away.
  await write(hiro, 'chat/gap/messages/ahead', { uid: 'hiro', message: 'ahead', created_at: Date.now() + 4 * minute });
  enter(june, 'gap');
  await until(() => messagesOf(june, 'gap').length >= 30);
  june.setOffline(true);
  await say100('since', Date.now());
  const count = (text: string) => textsIn(june, 'gap').filter((said) => said === text).length;
  const seen = new Set<number>();
  const { state } = june.app.liveRoom({ collection: 'chat', idCollection: 'gap' });
  // Listens before the connection is back, so that no state in between is missed. While older
  // messages are still in the list, it notes how many of the new ones stand beside them.
  june.app.store.sub(state, () => count('before') && seen.add(count('since')));
  june.setOffline(false);
  await until(() => count('since') === 100);
  // Zeros are from before the first new ones came. A 30 here would mean that the older messages
  // stood next to 30 new ones with 70 missing between.
  expect([...seen].filter(Boolean)).toEqual([100]);
});

test('who floods the general room keeps no copy there of what was deleted elsewhere', async () => {
  const [mia, nora, hiro] = await openFans(services, 'mysql', 'mia', 'nora', 'hiro');
  await hiro.app.sendMessage({ collection: 'chat', idCollection: 'flooded', message: 'rude' });
  const payload = { collection: 'chat', created_at: Date.now() };
  const flood = Array.from({ length: 1100 }, (_, index) => `flood-${index}` as DocumentId);
  // Sent one after the other, all behind the copy of "rude". At 100 to a page the flood fills 11
  // pages, so the deletion can't count on finding the copy among the latest messages.
  for (const firestore_id of flood)
    await hiro.app.userData.upsertChatMessage({ firestore_id, chat_id: 'general', event_id: null, body: 'x', payload });
  enter(nora, 'flooded');
  await until(() => messagesOf(nora, 'flooded').length === 1);
  const [message] = messagesOf(nora, 'flooded');
  expect(await nora.app.moderateMessage({ ...message!, collection: 'chat', idCollection: 'flooded' }, 'deleted')).toBe(
    true,
  );
  // The deletion may go on after the call has answered, so the room is searched once nothing waits
  // any more.
  await until(() => nora.app.keyValue.createKeyValueStore('outbox').getAllKeys().length === 0);
  let cursor: string | null | undefined;
  // The first round has no cursor and starts at the beginning; the loop ends when a page names no
  // next one, so the copy is looked for in the whole room.
  do {
    const page = await mia.app.userData.listChatMessages('general', { limit: 100, cursor });
    expect(page!.data.filter(({ body }) => body === 'rude')).toEqual([]);
    cursor = page!.pagination.next_cursor;
  } while (cursor);
});

test('what waits for the service isn’t forgotten over another text with the same id', async () => {
  await services.control({ idRule: 'any', tellsMore: true });
  const [mia, hiro, june, nora] = await openFans(services, 'both', 'mia', 'hiro', 'june', 'nora');
  const places = ['first', 'second'] as const;
  const firestore_id = 'same' as DocumentId;
  // Mia and Hiro each put a message and a comment under the id "same", with equal words but in
  // different places. They go by hand into the documents and to the service, because the test has
  // to choose the id.
  for (const [place, fan, uid] of [
    ['first', mia, 'mia'],
    ['second', hiro, 'hiro'],
  ] as const) {
    const { createComment, upsertChatMessage } = fan.app.userData;
    const payload = { collection: 'chat', created_at: Date.now() };
    await write(fan, `chat/${place}/messages/same`, { uid, message: 'rude' });
    await write(fan, `newsComments/${place}/comments/same`, comment(uid, 'rude', place));
    await upsertChatMessage({ firestore_id, chat_id: place, event_id: null, body: 'rude', payload });
    await createComment({ firestore_id, target_type: 'post', target_id: place, body: 'rude' });
    for (const reader of [june, nora]) {
      enter(reader, place);
      open(reader, postOf(place));
      await until(() => messagesOf(reader, place).length === 1 && commentsOf(reader, postOf(place)).length === 1);
    }
  }

  const outboxOf = ({ app }: Fan) => app.keyValue.createKeyValueStore('outbox').getAllKeys();
  // From here on the service answers with 503, so what is meant for it stays in the outbox and can
  // be counted.
  for (const fan of [june, nora]) FAILURES.service!(fan);
  for (const [index, place] of places.entries()) {
    const [message, said] = [messagesOf(nora, place)[0]!, commentsOf(nora, postOf(place))[0]!];
    void june.app.toggleLike({ collection: 'newsComments', id: place, idLike: said.id, userId: 'june' });
    void nora.app.moderateMessage({ ...message, collection: 'chat', idCollection: place }, 'deleted');
    void nora.app.moderateComment({ ...postOf(place), ...said }, 'delete');
    // Each place adds one like for June and two removals for Nora: 1 and 2 after the first, 2 and
    // 4 after the second. If entries were kept by the id alone, the second place would overwrite
    // the first and the counts would stay at 1 and 2.
    await until(() => outboxOf(june).length === index + 1 && outboxOf(nora).length === 2 * (index + 1));
  }
});

test('a message whose source is none can be reported', async () => {
  const [hiro, mia] = await openFans(services, 'firebase', 'hiro', 'mia');
  for (const [id, idCollection] of [
    ['nowhere', 'no-room'],
    ['closed', 'moderators'],
  ]) {
    // The source points to a message "none" in another room, so a report can't depend on finding
    // it there.
    const source = { idCollection, title: 'A room', messageId: 'none' };
    await write(hiro, `chat/general/messages/${id}`, { uid: 'hiro', message: `spam ${id}`, source });
  }
  enter(mia, 'general');
  const find = (id: string) => messagesOf(mia, 'general').find(({ message }) => message === `spam ${id}`);
  await until(() => !!find('nowhere') && !!find('closed'));
  const general = { collection: 'chat', idCollection: 'general' };
  // `general` is spread last, so the report is about the message in the general room, whatever the
  // message itself carries. The id is compared along with the result to show which of the two
  // failed.
  for (const id of ['nowhere', 'closed'])
    expect([id, await mia.app.reportMessage({ ...find(id)!, ...general }, 'mia')]).toEqual([id, true]);
});
