/**
 * @jest-environment node
 * @jest-environment-options {"customExportConditions": ["node", "require"]}
 */
import type { DocumentId } from '@/services/talk/ids';
import { devicesForAll, until } from '@/testing/devices';
import { type Fan, openFan as openTalker, reopen } from '@/testing/talkers';

const services = devicesForAll();

const openFan = (person: string, mode: string) => openTalker(services, person, mode);

const roomOf = (idCollection: string) => ({ collection: 'chat', idCollection });

/** The texts that a device shows of a room, oldest first. */
const textsOf = ({ app }: Fan, room: string): string[] =>
  app.store
    .get(app.liveRoom(roomOf(room)).state)
    .items.map(({ message }) => message)
    .reverse();

/** A message as a device shows it, with its room. */
function findIn(device: Fan, room: string, text: string) {
  const { items } = device.app.store.get(device.app.liveRoom(roomOf(room)).state);
  // The items run from newest to oldest, which is why textsOf reverses them. Of two equal texts
  // this finds the newer one.
  const found = items.find(({ message }) => message === text);
  if (!found) throw new Error(`No "${text}" in ${room}`);
  // Moderating and reporting need to know in which room the message was found, as the same text
  // can stand in its own room and in the general one.
  return { ...found, ...roomOf(room) };
}

/** Lets the devices look again and again, without the pauses between two looks. */
async function lookUntil(fans: Fan[], room: string, isDone: () => boolean): Promise<void> {
  // The general room is looked at as well, because the copies of messages arrive there.
  const ids = [room, 'general'];
  const look = () => Promise.all(fans.flatMap(({ app }) => ids.map((id) => app.liveRoom(roomOf(id)).refresh())));
  // Each check starts another refresh without waiting for it, and isDone judges what the devices
  // show at that moment. A request that hangs therefore doesn't hold up the check. Devices that
  // aren't passed in are not refreshed here.
  await until(() => {
    void look();
    return isDone();
  });
}

const say = ({ app }: Fan, room: string, message: string) => app.sendMessage({ ...roomOf(room), message });

describe.each(['firebase', 'mysql', 'both'])('with the write mode "%s"', (mode) => {
  test('two people see the same messages, whatever one of them missed meanwhile', async () => {
    // The mode is part of the name, so that the runs for the three modes don't share a room.
    const room = `room-${mode}`;
    const [mia, hiro] = [await openFan('mia', mode), await openFan('hiro', mode)];
    for (const { app } of [mia, hiro]) app.liveRoom(roomOf(room)).enter(30);

    // Not awaited yet: sendMessage trims the text and adds it to the room before its first pause,
    // so the next line must already find "one".
    const first = say(mia, room, ' one ');
    expect(textsOf(mia, room)).toEqual(['one']);
    await first;
    await lookUntil([hiro], room, () => textsOf(hiro, room).length === 1);

    // In the background nobody looks; more than a page arrives.
    mia.app.appState.emitAppState('background');
    const texts = Array.from({ length: 140 }, (_, index) => `text ${index}`);
    // The calls overlap, but each takes its time stamp before its first pause, and so in the order
    // of the array. The order that is expected below rests on that.
    await Promise.all(texts.map((text) => say(hiro, room, text)));
    expect(textsOf(mia, room)).toEqual(['one']);
    mia.app.appState.emitAppState('active');
    // The one from before and the 140 that were missed make 141.
    await lookUntil([mia], room, () => textsOf(mia, room).length === 141);
    expect(textsOf(mia, room)).toEqual(['one', ...texts]);
    await lookUntil([hiro], room, () => textsOf(hiro, room).length === 141);
    expect(textsOf(hiro, room)).toEqual(textsOf(mia, room));
  });

  test('a room whose last message was deleted is known to be empty', async () => {
    const [mia, nora] = [await openFan('mia', mode), await openFan('nora', mode)];
    const room = `emptied-${mode}`;
    for (const { app } of [mia, nora]) app.liveRoom(roomOf(room)).enter(30);
    await say(mia, room, 'only one');
    // The moderator's device has to show the message too, since findIn takes it from that device's
    // own list and throws when it isn't there.
    await lookUntil([mia, nora], room, () => [mia, nora].every((fan) => textsOf(fan, room).length === 1));
    expect(await nora.app.moderateMessage(findIn(nora, room, 'only one'), 'deleted')).toBe(true);
    const stateOf = ({ app }: Fan) => app.store.get(app.liveRoom(roomOf(room)).state);
    // Waiting for the empty list alone could end while hasMore is still true, and the whole state
    // is compared next.
    await lookUntil([mia], room, () => textsOf(mia, room).length === 0 && !stateOf(mia).hasMore);
    expect(stateOf(mia)).toEqual({ items: [], hasMore: false, loading: false, isKnown: true });
  });

  test('moderation and the third report reach the copy in the general room, a single report nobody', async () => {
    const room = `talk-${mode}`;
    const names = ['mia', 'hiro', 'salma', 'june', 'nora'];
    const fans = await Promise.all(names.map((name) => openFan(name, mode)));
    const [mia, hiro, salma, june, nora] = fans as [Fan, Fan, Fan, Fan, Fan];
    for (const { app } of fans) for (const id of [room, 'general']) app.liveRoom(roomOf(id)).enter(30);
    // The general room is the same for all three modes, so here the texts carry the mode.
    for (const text of ['hide me', 'delete me', 'report me']) await say(mia, room, `${text} ${mode}`);
    // Gives two answers, first for the room and then for the general one.
    const sees = (fan: Fan, text: string) =>
      [room, 'general'].map((id) => textsOf(fan, id).includes(`${text} ${mode}`));
    await lookUntil(fans, room, () => fans.every((fan) => sees(fan, 'report me').every(Boolean)));

    const { moderateMessage } = nora.app;
    // One message is moderated in its room and the other through its copy, so the link between the
    // two has to work in both directions. Afterwards all four places must be empty.
    expect(await moderateMessage(findIn(nora, room, `hide me ${mode}`), 'invisible')).toBe(true);
    expect(await moderateMessage(findIn(nora, 'general', `delete me ${mode}`), 'deleted')).toBe(true);
    await lookUntil([hiro], room, () =>
      [...sees(hiro, 'hide me'), ...sees(hiro, 'delete me')].every((isSeen) => !isSeen),
    );

    const report = (fan: Fan, id: string, uid: string) =>
      fan.app.reportMessage(findIn(fan, id, `report me ${mode}`), uid);
    // The same person reports twice. Both calls succeed, but they count as one: together with the
    // next reporter that makes two people, and the message still stands in both rooms. The report
    // of a third person then removes it everywhere.
    expect(await report(hiro, room, 'hiro')).toBe(true);
    expect(await report(hiro, room, 'hiro')).toBe(true);
    expect(await report(salma, 'general', 'salma')).toBe(true);
    await hiro.app.liveRoom(roomOf(room)).refresh();
    expect(sees(june, 'report me')).toEqual([true, true]);
    expect(await report(june, room, 'june')).toBe(true);
    await lookUntil(fans, room, () => fans.every((fan) => !sees(fan, 'report me').some(Boolean)));
  });
});

test.each(['firebase', 'mysql'])(
  'a link that only one side tells leads nowhere, with the write mode "%s"',
  async (mode) => {
    const [mia, hiro, nora] = await Promise.all(['mia', 'hiro', 'nora'].map((name) => openFan(name, mode)));
    // Three names give three devices; this only tells the type checker that none of them is
    // undefined.
    if (!mia || !hiro || !nora) return;
    const [room, text] = [`forged-${mode}`, `hands off ${mode}`];
    for (const { app } of [mia, hiro, nora]) for (const id of [room, 'general']) app.liveRoom(roomOf(id)).enter(30);
    await say(mia, 'general', text);
    // This message was written straight into the general room, so it has no source that would lead
    // back to another one. The forged message names it as its copy, and that is the one side of
    // the link.
    const victim = findIn(mia, 'general', text).id;
    const forged = { uid: 'hiro', created_at: Date.now(), message: 'forged', generalMessageId: victim };
    // Both branches write past sendMessage, which would make a true copy and set the link itself.
    // The first puts the document there directly, the second hands the service a payload with the
    // same generalMessageId.
    if (mode === 'firebase') {
      const { doc, getFirestore, setDoc } = hiro.documents;
      await setDoc(doc(getFirestore(), `chat/${room}/messages/forged`), forged);
    } else {
      const { upsertChatMessage } = hiro.app.userData;
      const payload = { collection: 'chat', created_at: forged.created_at, generalMessageId: victim };
      await upsertChatMessage({
        firestore_id: 'forged' as DocumentId,
        chat_id: room,
        event_id: room,
        body: 'forged',
        payload,
      });
    }
    await lookUntil([nora], room, () => textsOf(nora, room).length === 1 && textsOf(nora, 'general').includes(text));
    expect(await nora.app.moderateMessage(findIn(nora, room, 'forged'), 'deleted')).toBe(true);
    await lookUntil([hiro], room, () => !textsOf(hiro, room).length);
    // The forged message is gone by now. Looking once more makes sure that the lists compared
    // below are from after the deletion, not from before it.
    await Promise.all([mia, nora].map(({ app }) => app.liveRoom(roomOf('general')).refresh()));
    expect([mia, nora].map((fan) => textsOf(fan, 'general').includes(text))).toEqual([true, true]);
  },
);

test('what is deleted while the service is silent goes at once', async () => {
  const [mia, hiro, nora] = await Promise.all(['mia', 'hiro', 'nora'].map((name) => openFan(name, 'both')));
  if (!mia || !hiro || !nora) return;
  for (const { app } of [hiro, nora]) app.liveRoom(roomOf('silence')).enter(30);
  for (const text of ['rude', 'kind']) await say(mia, 'silence', text);
  await lookUntil([hiro, nora], 'silence', () => [hiro, nora].every((fan) => textsOf(fan, 'silence').length === 2));
  for (const device of [hiro, nora]) {
    // Requests with "/v2/" in their path now fail with 503 on both devices, and the others pass.
    // In the mode "both" there are still the documents, which can carry the deletion from one
    // device to the other.
    device.intercept = async (path, send) => (path.includes('/v2/') ? new Response('{}', { status: 503 }) : send());
  }
  await lookUntil([hiro], 'silence', () => textsOf(hiro, 'silence').length === 2);
  expect(await nora.app.moderateMessage(findIn(nora, 'silence', 'rude'), 'deleted')).toBe(true);
  await lookUntil([hiro], 'silence', () => textsOf(hiro, 'silence').join() === 'kind');
  // The service is back, and hasn't heard of it yet.
  hiro.intercept = (_path, send) => send();
  // Only this device reaches the service again; the one that deleted the message still gets 503.
  // An answer that holds "rude" must not bring it back.
  await hiro.app.liveRoom(roomOf('silence')).refresh();
  expect(textsOf(hiro, 'silence')).toEqual(['kind']);
});

test.each(['invisible', 'deleted'] as const)('what was %s before the service had it stays so', async (status) => {
  const [mia, nora] = [await openFan('mia', 'both'), await openFan('nora', 'both')];
  const room = `early-${status}`;
  for (const { app } of [mia, nora]) app.liveRoom(roomOf(room)).enter(30);
  // The author's device can't reach the service, so both messages are written as documents while
  // their posts for the service are kept on the device.
  mia.intercept = async (path, send) => (path.includes('/v2/') ? new Response('{}', { status: 503 }) : send());
  for (const text of ['rude', 'kind']) await say(mia, room, text);
  await lookUntil([nora], room, () => textsOf(nora, room).length === 2);
  // The moderation comes while the service has yet to receive the message, and it must succeed
  // nevertheless.
  expect(await nora.app.moderateMessage(findIn(nora, room, 'rude'), status)).toBe(true);
  mia.intercept = (_path, send) => send();
  // A device in the mode "mysql" serves as the witness for what the service holds. Once "kind" is
  // there, the kept posts have begun to get through, and "rude" must not be among what is shown.
  const reader = await openFan('hiro', 'mysql');
  reader.app.liveRoom(roomOf(room)).enter(30);
  await lookUntil([reader], room, () => textsOf(reader, room).includes('kind'));
  expect(textsOf(reader, room)).toEqual(['kind']);
});

test('what was deleted on its way to a slow service doesn’t stay there', async () => {
  const [mia, nora] = [await openFan('mia', 'both'), await openFan('nora', 'both')];
  for (const { app } of [mia, nora]) app.liveRoom(roomOf('on its way')).enter(30);
  // The message and its copy in the general room.
  const ways: (() => void)[] = [];
  // Each post stops here before it is sent, until the function stored for it is called. Other
  // requests pass at once.
  mia.intercept = async (path, send) => {
    if (path.endsWith('/me/chat-messages')) await new Promise<void>((resolve) => ways.push(resolve));
    return send();
  };
  await say(mia, 'on its way', 'rude');
  // The deletion may only begin when both posts are held up and the moderator sees the message.
  // Otherwise it could come after the posts instead of overtaking them.
  await lookUntil([nora], 'on its way', () => textsOf(nora, 'on its way').length === 1 && ways.length === 2);
  expect(await nora.app.moderateMessage(findIn(nora, 'on its way', 'rude'), 'deleted')).toBe(true);
  // Lifted before the held posts are let go, so that "kind" isn't stopped as well.
  mia.intercept = (_path, send) => send();
  for (const arrive of ways) arrive();
  const reader = await openFan('hiro', 'mysql');
  reader.app.liveRoom(roomOf('on its way')).enter(30);
  await say(mia, 'on its way', 'kind');
  // The joined texts equal "kind" only when the later message has arrived and "rude" is not beside
  // it.
  await lookUntil([reader], 'on its way', () => textsOf(reader, 'on its way').join() === 'kind');
});

test('a document holds nothing that the database’s rules refuse', async () => {
  const mia = await openFan('mia', 'firebase');
  mia.app.liveRoom(roomOf('strict')).enter(30);
  await say(mia, 'strict', 'Hello!');
  const { doc, getDoc, getFirestore } = mia.documents;
  const found = await getDoc(doc(getFirestore(), `chat/strict/messages/${findIn(mia, 'strict', 'Hello!').id}`));
  // The id stands in the path alone, and as_brand and reply are left out when there is nothing to
  // tell, not written as undefined. The link is there because the message has a copy in the
  // general room.
  expect(Object.keys(found.data() ?? {}).sort()).toEqual(['created_at', 'generalMessageId', 'message', 'uid']);
});

test('three people remove a message together with its copy, though one of them reported a half alone', async () => {
  const names = ['mia', 'hiro', 'salma', 'june'];
  const fans = await Promise.all(names.map((name) => openFan(name, 'firebase')));
  const [mia, hiro, salma, june] = fans as [Fan, Fan, Fan, Fan];
  for (const { app } of fans) for (const id of ['halves', 'general']) app.liveRoom(roomOf(id)).enter(30);
  await say(mia, 'halves', 'too much');
  const sees = (fan: Fan) => ['halves', 'general'].map((id) => textsOf(fan, id).includes('too much'));
  await lookUntil(fans, 'halves', () => fans.every((fan) => sees(fan).every(Boolean)));
  const { doc, getFirestore, updateDoc } = hiro.documents;
  const { id } = findIn(hiro, 'halves', 'too much');
  // Writes the report into the room's document alone, past reportMessage, so the two halves start
  // with different counts: one report here and none on the copy.
  await updateDoc(doc(getFirestore(), `chat/halves/messages/${id}`), { reportCount: 1, reportedBy: { hiro: true } });
  for (const [fan, uid] of [
    [salma, 'salma'],
    [june, 'june'],
  ] as const) {
    // Runs before each of the two reports, when one person and then two have reported. The message
    // must stand both times; the report that follows the second check is the third and removes
    // both halves.
    expect(sees(june)).toEqual([true, true]);
    expect(await fan.app.reportMessage(findIn(fan, 'general', 'too much'), uid)).toBe(true);
  }
  await lookUntil(fans, 'halves', () => fans.every((fan) => !sees(fan).some(Boolean)));
});

test('while the rooms can’t be told apart, the general one gets no copy of what an administrator writes', async () => {
  const [mia, nora] = [await openFan('mia', 'both'), await openFan('nora', 'both')];
  for (const device of [mia, nora]) {
    device.app.liveRoom(roomOf('general')).enter(30);
    device.intercept = async (path, send) => {
      // Without the list, shouldMirrorChatToGeneral goes by who is writing: what an administrator
      // says isn't copied, what others say is.
      if (path.endsWith('/v2/chat/rooms')) throw new TypeError('Failed to fetch');
      return send();
    };
  }
  // The administrator writes first. When the copy of the later message has arrived, the missing
  // one can't be explained by its being merely late.
  await say(nora, 'unknown', 'for our eyes only');
  await say(mia, 'unknown', 'for everybody');
  await lookUntil([mia], 'unknown', () => textsOf(mia, 'general').includes('for everybody'));
  expect(textsOf(mia, 'general')).not.toContain('for our eyes only');
  nora.intercept = (_path, send) => send();
  // A failed attempt leaves nothing known, so this message asks for the list again. Now the room's
  // own entry decides, and the administrator's text is copied too.
  await say(nora, 'predictions', 'told by the list');
  await lookUntil([mia], 'unknown', () => textsOf(mia, 'general').includes('told by the list'));
});

test.each(['firebase', 'both'])(
  'what is written in a tunnel reaches those in the room, and who comes out misses nothing, with the write mode "%s"',
  async (mode) => {
    const [mia, hiro] = [await openFan('mia', mode), await openFan('hiro', mode)];
    const room = `tunnel-${mode}`;
    for (const { app } of [mia, hiro]) app.liveRoom(roomOf(room)).enter(30);
    await say(hiro, room, 'before');
    await lookUntil([mia], room, () => textsOf(mia, room).length === 1);
    mia.setOffline(true);
    // Awaited only after the connection is back; until then it has to show on the author's own
    // device.
    const said = say(mia, room, 'from the tunnel');
    await until(() => textsOf(mia, room).length === 2);
    const texts = Array.from({ length: 45 }, (_, index) => `text ${index}`);
    for (const text of texts) await say(hiro, room, text);
    mia.setOffline(false);
    await said;
    // One from before, one from the tunnel and 45 from outside make 47.
    await lookUntil([mia, hiro], room, () => [mia, hiro].every((fan) => textsOf(fan, room).length === 47));
    expect(textsOf(mia, room)).toEqual(textsOf(hiro, room));
    // Where the message from the tunnel stands among the others isn't fixed here. The two devices
    // are compared in order, the expected texts only after sorting.
    expect(textsOf(mia, room).toSorted()).toEqual(['before', 'from the tunnel', ...texts].toSorted());
  },
);

test('a room that was seen before loads older messages after a restart, though nothing has changed', async () => {
  const mia = await openFan('mia', 'firebase');
  mia.app.liveRoom(roomOf('again')).enter(30);
  // 45 messages are more than the 30 that the room is entered with, so older ones remain to be
  // loaded.
  for (let number = 1; number <= 45; number += 1) await say(mia, 'again', `line ${number}`);
  const { app } = await reopen(mia, 'firebase');
  const live = app.liveRoom(roomOf('again'));
  live.enter(30);
  // The room must show something before older messages are asked for, as those are meant to
  // continue the list.
  await until(() => app.store.get(live.state).items.length > 0);
  await live.loadOlder(10);
  expect(app.store.get(live.state).items.length).toBeGreaterThan(30);
});

test('what only the documents have stays when the service takes over, for those who come later too', async () => {
  const [hiro, mia, june] = [
    await openFan('hiro', 'firebase'),
    await openFan('mia', 'both'),
    await openFan('june', 'both'),
  ];
  const room = 'moved';
  // These three are written in the mode "firebase", so they exist as documents and the service
  // doesn't have them.
  for (const text of ['one', 'two', 'three']) await say(hiro, room, text);
  mia.app.liveRoom(roomOf(room)).enter(30);
  await lookUntil([mia], room, () => textsOf(mia, room).length === 3);
  await say(mia, room, 'four');
  const reader = await openFan('salma', 'mysql');
  reader.app.liveRoom(roomOf(room)).enter(30);
  // The witness in the mode "mysql" shows one message, "four", and so proves that the service
  // holds just a part of the room. From here on a device that trusted the service alone would lose
  // the first three.
  await lookUntil([reader, mia], room, () => textsOf(reader, room).length === 1);
  await mia.app.liveRoom(roomOf(room)).refresh();
  june.app.liveRoom(roomOf(room)).enter(30);
  // More than one, because "four" alone could come from the service before the documents have
  // answered.
  await lookUntil([june], room, () => textsOf(june, room).length > 1);
  for (const fan of [mia, june]) expect(textsOf(fan, room)).toEqual(['one', 'two', 'three', 'four']);
});

test('a room is only empty when both stores say so, however slow one is', async () => {
  const [hiro, mia] = [await openFan('hiro', 'mysql'), await openFan('mia', 'both')];
  await say(hiro, 'slow service', 'hello');
  mia.intercept = async (_path, send) => {
    // Every request of this device takes a second and a half longer, which leaves the documents
    // time to answer first, and they have nothing of this room.
    await new Promise((resolve) => setTimeout(resolve, 1500));
    return send();
  };
  const { state, enter } = mia.app.liveRoom(roomOf('slow service'));
  const known: number[] = [];
  // Subscribed before the room is entered, so that no state is missed. A 0 in the list would mean
  // that the room was called empty before the slow service had answered.
  mia.app.store.sub(state, () => {
    const { isKnown, items } = mia.app.store.get(state);
    if (isKnown) known.push(items.length);
  });
  enter(30);
  await until(() => known.length > 0);
  expect(known).toEqual([1]);
});

test('who asks for older messages while some are on their way waits for them', async () => {
  const mia = await openFan('mia', 'mysql');
  const room = mia.app.liveRoom(roomOf('long talk'));
  room.enter(30);
  for (let number = 1; number <= 90; number += 1) await say(mia, 'long talk', `line ${number}`);
  const reader = await openFan('hiro', 'mysql');
  const read = reader.app.liveRoom(roomOf('long talk'));
  read.enter(30);
  await lookUntil([reader], 'long talk', () => textsOf(reader, 'long talk').length > 0);
  const { length } = textsOf(reader, 'long talk');
  const asked = read.loadOlder(10);
  // Compares the promises themselves: the second call has to return the one that is under way
  // instead of starting another.
  expect(read.loadOlder(10)).toBe(asked);
  await asked;
  // How many one page shows hangs on when they arrived.
  expect(textsOf(reader, 'long talk').length - length).toBeGreaterThanOrEqual(5);

  // Another scrolls up among the messages of other rooms, before this one has answered.
  const early = await openFan('june', 'mysql');
  early.app.liveRoom(roomOf('long talk')).enter(30);
  // Asked right after entering, with nothing awaited between. The 35 expected below are the 30 of
  // entering and at least 5 older ones.
  await early.app.liveRoom(roomOf('long talk')).loadOlder(10);
  expect(textsOf(early, 'long talk').length).toBeGreaterThanOrEqual(35);
});

test('what was just deleted doesn’t come back with an answer that was on its way', async () => {
  const [mia, nora] = [await openFan('mia', 'mysql'), await openFan('nora', 'mysql')];
  const room = nora.app.liveRoom(roomOf('slow'));
  room.enter(30);
  await say(mia, 'slow', 'rude');
  await lookUntil([nora], 'slow', () => textsOf(nora, 'slow').length === 1);
  let answer: (() => void) | undefined;
  nora.intercept = async (path, send) => {
    // The request goes out first and only its answer is held back, so this answer still contains
    // the message that is deleted meanwhile.
    const found = await send();
    if (path.includes('/slow/messages')) await new Promise<void>((resolve) => (answer = resolve));
    return found;
  };
  // Awaiting this would never end, since the answer is released further below.
  void room.refresh();
  await until(() => answer !== undefined);
  nora.intercept = (_path, send) => send();
  expect(await nora.app.moderateMessage(findIn(nora, 'slow', 'rude'), 'deleted')).toBe(true);
  const shown: string[][] = [];
  // Recorded from after the deletion on, and before the old answer is released. A single entry
  // with "sorry" means that the old answer changed nothing that is shown.
  nora.app.store.sub(nora.app.liveRoom(roomOf('slow')).state, () => shown.push(textsOf(nora, 'slow')));
  answer?.();
  await say(mia, 'slow', 'sorry');
  await lookUntil([nora], 'slow', () => shown.length > 0);
  expect(shown).toEqual([['sorry']]);
});

test('a message in the general room stands below what is shown there of others, though its author’s clock is slow', async () => {
  const [mia, hiro] = [await openFan('mia', 'mysql'), await openFan('hiro', 'mysql')];
  for (const id of ['fight night', 'general']) mia.app.liveRoom(roomOf(id)).enter(30);
  // A minute ahead of this clock, which makes the other author's clock look slow.
  const created_at = Date.now() + 60_000;
  const payload = { collection: 'chat', created_at };
  const message = {
    firestore_id: 'ahead' as DocumentId,
    chat_id: 'fight night',
    event_id: null,
    body: 'ahead',
    payload,
  };
  await hiro.app.userData.upsertChatMessage(message);
  await lookUntil([mia], 'fight night', () => textsOf(mia, 'fight night').length === 1);
  await say(mia, 'general', 'behind');
  // The time of "ahead" was seen in another room, yet it counts here: sendMessage takes its time
  // from nextMessageTime without naming a room.
  expect(findIn(mia, 'general', 'behind').created_at).toBeGreaterThan(created_at);
});

test('a room that was refused opens as soon as it may be read', async () => {
  const [mia, nora] = [await openFan('mia', 'firebase'), await openFan('nora', 'firebase')];
  for (const { app } of [mia, nora]) app.liveRoom(roomOf('moderators')).enter(30);
  // Once loading is over, the first attempt has been refused, and the role is granted only after
  // that. The room isn't entered a second time.
  await until(() => !mia.app.store.get(mia.app.liveRoom(roomOf('moderators')).state).loading);
  const { doc, getFirestore, updateDoc } = nora.documents;
  await updateDoc(doc(getFirestore(), 'users/mia'), { roles: ['admin'] });
  await say(nora, 'moderators', 'welcome');
  await lookUntil([mia], 'moderators', () => textsOf(mia, 'moderators').includes('welcome'));
});

describe('a message on its way', () => {
  test('counts as sent although its author has no record for the stamp', async () => {
    const lena = await openFan('lena', 'both');
    await say(lena, 'new here', 'Hello!');
    // Nobody entered this room; the message shows because sendMessage adds it itself.
    expect(textsOf(lena, 'new here')).toEqual(['Hello!']);
  });

  test('that was refused is taken back, and one whose answer was lost isn’t said twice', async () => {
    const [mia, hiro] = [await openFan('mia', 'mysql'), await openFan('hiro', 'mysql')];
    for (const { app } of [mia, hiro]) app.liveRoom(roomOf('lost')).enter(30);
    mia.intercept = async (path, send) => {
      // The service receives the message and only the answer is lost, so the sender sees a failure
      // although the message is stored.
      const answer = await send();
      if (path.endsWith('/me/chat-messages')) throw new TypeError('Failed to fetch');
      return answer;
    };
    const sending = say(mia, 'lost', 'once');
    expect(textsOf(mia, 'lost')).toEqual(['once']);
    await expect(sending).rejects.toThrow();
    mia.intercept = (_path, send) => send();
    // The same person, room and text make the same key, and the failed attempt gave its id back
    // under it. The service thus gets the id it already has, and the message stays a single one.
    await say(mia, 'lost', 'once');
    await lookUntil([mia, hiro], 'lost', () => textsOf(hiro, 'lost').length > 0);
    expect([textsOf(mia, 'lost'), textsOf(hiro, 'lost')]).toEqual([['once'], ['once']]);
    // After a success the id isn't given back, so the same words are now a second message.
    await say(mia, 'lost', 'once');
    await lookUntil([mia, hiro], 'lost', () => textsOf(hiro, 'lost').length > 1);
    expect(textsOf(mia, 'lost')).toEqual(['once', 'once']);
  });

  test('reaches the service in the end, once, though it fails at first', async () => {
    const [mia, hiro] = [await openFan('mia', 'both'), await openFan('hiro', 'mysql')];
    for (const { app } of [mia, hiro]) app.liveRoom(roomOf('later')).enter(30);
    let failures = 0;
    mia.intercept = async (path, send) => {
      // The first two posts fail, whether they carry the message or its copy. Sending succeeds all
      // the same, because in the mode "both" it waits for the document, while the post is kept and
      // tried again.
      if (path.endsWith('/me/chat-messages') && failures < 2) {
        failures += 1;
        throw new TypeError('Failed to fetch');
      }
      return send();
    };
    await say(mia, 'later', 'patience');
    await lookUntil([mia, hiro], 'later', () => textsOf(hiro, 'later').length > 0);
    expect([textsOf(mia, 'later'), textsOf(hiro, 'later')]).toEqual([['patience'], ['patience']]);
  });

  test('is not sent for somebody who was silenced meanwhile', async () => {
    const mia = await openFan('mia', 'both');
    // The time is in seconds, not milliseconds, and lies a minute ahead. The lock makes
    // sendMessage throw before it adds anything to the room, so nothing has to be taken back.
    mia.app.store.set(mia.app.user.userPublicSelect, { mute: Math.floor(Date.now() / 1000) + 60 });
    await expect(say(mia, 'quiet', 'anybody?')).rejects.toThrow();
    expect(textsOf(mia, 'quiet')).toEqual([]);
  });
});
