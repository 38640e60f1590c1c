/**
 * @jest-environment node
 * @jest-environment-options {"customExportConditions": ["node", "require"]}
 */
import type { Comment, CommentsTarget } from '@/services/records';
import { answersTo } from '@/services/talk/ids';
import { devicesForAll, until } from './devices';
import { type Fan, openFans } from './talkers';

/*
 * A service that answers writes with nothing, doesn't tell which document a comment is the same as, and leaves the two
 * halves of a message to the app.
 */

const services = devicesForAll();
/**
 * Tells the lists that they are always on screen, as nothing is laid out here.
 */
const isInSight = async () => true;

test.each(['firebase', 'mysql', 'both'])(
  'two people talk in the write mode "%s", and all is there once',
  async (mode) => {
    const [mia, hiro, june, nora] = await openFans(services, mode, 'mia', 'hiro', 'june', 'nora');
    const fans = [mia, hiro, june, nora];
    const room = { collection: 'chat', idCollection: `plain-${mode}` };
    const general = { collection: 'chat', idCollection: 'general' };
    const top: CommentsTarget = { collection: 'newsComments', idCollection: `plain-${mode}`, parents: [] };

    /** How often the service was asked to change something, by its address. */
    const calls: Record<string, number> = {};
    // Counts the writes on their way out and then lets them through unchanged. Reads are left out,
    // because the polling below repeats them an unknown number of times.
    for (const fan of fans)
      fan.intercept = async (path, send, method) => {
        if (path.includes('/v2/') && method !== 'GET') {
          const name = `${method} ${path.replace(/^\/\w+\/api\/v2/, '').replace(/\/[\w-]{20,}$/, '/*')}`;
          calls[name] = (calls[name] ?? 0) + 1;
        }
        return send();
      };

    const liveOf = ({ app }: Fan, target: CommentsTarget) =>
      app.liveComments({ ...target, order: 'most_recent', source: 'news' });
    const comments = (fan: Fan, target = top) => fan.app.store.get(liveOf(fan, target).state).items;
    // The general room has the same id in all three modes, so the ending keeps messages of another
    // mode out of the comparison.
    const messages = ({ app }: Fan, place = room) =>
      app.store.get(app.liveRoom(place).state).items.filter(({ message }) => message.endsWith(` ${mode}`));
    const below = ({ id, parents }: Comment): CommentsTarget => ({
      collection: 'newsCommentsReply',
      idCollection: answersTo(id),
      parents,
    });
    const say = ({ app }: Fan, text: string, target = top) =>
      app.sendComment({ ...target, source: 'news', title: 'A post', text });
    // Every poll asks both rooms and the list again for each fan without awaiting the answers,
    // which a later poll then sees. All four fans must fulfil the condition in the same poll.
    const wait = (isDone: (fan: Fan) => boolean, target = top) =>
      until(() => {
        for (const fan of fans) {
          for (const place of [room, general]) void fan.app.liveRoom(place).refresh();
          void liveOf(fan, target).refresh();
        }
        return fans.every(isDone);
      });
    for (const fan of fans) {
      for (const place of [room, general]) fan.app.liveRoom(place).enter(30);
      liveOf(fan, top).enter(10, isInSight);
    }

    // The same text is sent twice on purpose: two equal messages have to stay two, and neither may
    // appear a second time.
    for (const text of ['Evening', 'Evening', 'Rude', 'Spam'])
      await mia.app.sendMessage({ ...room, message: `${text} ${mode}` });
    // Both sides are sorted, so the order of arrival doesn't matter while the number of equal
    // texts still does.
    const same = ['Evening', 'Evening', 'Rude', 'Spam'].map((text) => `${text} ${mode}`).toSorted();
    const textsIn = (fan: Fan, place: typeof room) =>
      messages(fan, place)
        .map(({ message }) => message)
        .toSorted();
    await wait((fan) => [room, general].every((place) => textsIn(fan, place).join() === same.join()));

    await say(mia, 'Fair fight.');
    await say(hiro, 'Fair fight.');
    await say(hiro, 'Fair fight.');
    const authors = (fan: Fan) =>
      comments(fan)
        .map(({ uid }) => uid)
        .toSorted()
        .join();
    // Three equal texts by two people: merging by text would lose an author here, and a comment
    // shown both as sent and as received would add one.
    await wait((fan) => authors(fan) === 'hiro,hiro,mia');
    // Relies on the wait above: each fan has Mia's comment by now. Once it is deleted further
    // down, this finds nothing and must not be used.
    const first = (fan: Fan) => comments(fan).find(({ uid }) => uid === 'mia')!;
    await say(hiro, 'It was!', below(first(hiro)));
    // Each fan opens the answers below their own copy of the comment. The target differs by fan,
    // so wait, which refreshes one target for all, can't serve here.
    for (const fan of fans) liveOf(fan, below(first(fan))).enter(3, isInSight);
    await until(() => {
      for (const fan of fans) void liveOf(fan, below(first(fan))).refresh();
      return fans.every(
        (fan) =>
          comments(fan, below(first(fan)))
            .map(({ comment }) => comment)
            .join() === 'It was!',
      );
    });
    const like = { collection: top.collection, id: top.idCollection, idLike: first(hiro).id, userId: 'hiro' };
    expect(await hiro.app.toggleLike(like)).toBe(true);

    const find = (fan: Fan, text: string) => messages(fan).find(({ message }) => message.startsWith(text))!;
    // The room is spread last, so its collection and id win over fields of the same name in the
    // message.
    expect(await nora.app.moderateMessage({ ...find(nora, 'Rude'), ...room }, 'deleted')).toBe(true);
    for (const [fan, uid] of [
      [hiro, 'hiro'],
      [june, 'june'],
      [nora, 'nora'],
    ] as const)
      expect(await fan.app.reportMessage({ ...find(fan, 'Spam'), ...room }, uid)).toBe(true);
    const left = [`Evening ${mode}`, `Evening ${mode}`].join();
    // Both rooms must lose 'Rude' and 'Spam', though the changes were asked for in one room only;
    // the two equal messages remain.
    await wait((fan) => [room, general].every((place) => textsIn(fan, place).join() === left));
    expect(await nora.app.moderateComment({ ...top, ...first(nora) }, 'delete')).toBe(true);
    await wait((fan) => authors(fan) === 'hiro,hiro');

    const outboxes = fans.map(({ app }) => app.keyValue.createKeyValueStore('outbox'));
    // Writes may still be queued after the screens agree, and the counts below are complete only
    // when every outbox is empty.
    await until(() => outboxes.every((outbox) => outbox.getAllKeys().length === 0));
    // Four messages with two halves each make 8; three comments and one answer make 4.
    const told = { 'POST /me/chat-messages': 8, 'POST /comments': 4, 'POST /likes': 1, 'DELETE /comments/*': 1 };
    const expected = { firebase: {}, mysql: told, both: told }[mode];
    // Taken out because its count differs between 'mysql' and 'both', while the other writes must
    // be equal in these two. With 'firebase' no write may be counted at all, so this stays
    // undefined.
    const { 'PATCH /chat/messages/*': moderated, ...others } = calls;
    expect(others).toEqual(expected);
    // Both halves of what was deleted, and what three people reported.
    expect(moderated).toBe({ firebase: undefined, mysql: 2 + 2 * 3, both: 2 + 2 }[mode]);
  },
);
