/*
 * Fills a chat room or comment list with invented talk the first time `prepare` is called for it.
 * The fillers gather document and node writes in a batch, which is stored at the end, while the
 * service's own message, comment and like records go into the journal tables at once. Ids are
 * derived from names, authors, times or numbers, so messages can refer to each other before both
 * exist. The `lists` table remembers what has been filled.
 */
import type { DocumentWrite } from '../../src/platform/localServices/documentQuery.ts';
import type { NodeWrites } from '../../src/platform/localServices/nodeTree.ts';
import { fightOf, fightTitle, listedFights, soonEventId, type Fight } from '../content/events.ts';
import { postOf } from '../content/posts.ts';
import { LIVE, MINUTE, STAGE, type View } from '../content/season.ts';
import { idOf, random, uuidOf } from '../content/seed.ts';
import { fill, textsOf } from '../content/texts/index.ts';
import type { Core } from './core.ts';
import { PEOPLE } from './people.ts';
import type { MessageRecord } from './rest/chat.ts';
import type { CommentRecord } from './rest/comments.ts';
import type { LikeRecord } from './rest/likes.ts';
import { ROOMS } from './rooms.ts';
import { CHAT_LINES, COMMENT_LINES, REPLY_LINES } from './talk.ts';

const HOUR = 60 * MINUTE;
const GENERAL_MESSAGES = 130;

const NAMES = { a: 'the champion', b: 'the challenger' };
/**
 * A fight whose pair isn't known yet gets general names, so the lines still read well.
 */
const namesOf = (fight: Fight | undefined) => (fight?.pair ? { a: fight.pair[0].last, b: fight.pair[1].last } : NAMES);

/**
 * The id picks the season: above `STAGE.idBase` it is STAGE, else LIVE. Pass the id of the fight
 * or post in question, or it may be looked up in the wrong season.
 */
export const viewAt = (now: number, id = 0): View => ({
  season: id > STAGE.idBase ? STAGE : LIVE,
  now,
  texts: textsOf('en'),
  origin: '',
  soonId: soonEventId(now),
});

/**
 * Takes the time first and returns a test for `filter`. The exact start and finish don't count as
 * live.
 */
export const isLiveAt = (now: number) => (fight: Fight) => fight.start < now && now < fight.finish && !fight.postponed;

/** An id of the document database's form, the same for the same name. */
export const documentIdOf = (...parts: (string | number)[]): string =>
  uuidOf(parts.join('/'), 1).replaceAll('-', '').slice(0, 20);

type Talk = { at: number; uid: string; text: string };
type Batch = { documents: DocumentWrite[]; nodes: NodeWrites };

/**
 * Chat rooms and comment lists are made up when somebody first opens them, so that the events and posts of any day
 * have theirs. Both stores get the same, as if the app had written it.
 */
export function createLists(core: Core) {
  const known = core.journal.table<true>('lists');
  const messages = core.journal.table<MessageRecord>('messages');
  const comments = core.journal.table<CommentRecord>('comments');
  const likes = core.journal.table<LikeRecord>('likes');

  /** Who writes: nobody who was silenced or has gone. */
  const speakers = (): string[] =>
    PEOPLE.filter(({ id, isTalkative }) => isTalkative && core.maySpeak(id)).map(({ id }) => id);

  // Queues the document but stores the table record at once, both under the same id. The id comes
  // from room, author and time alone, so callers can work it out beforehand; two messages equal in
  // all three would share it.
  function addMessage(batch: Batch, room: string, talk: Talk, extra: Record<string, unknown> = {}): string {
    const id = documentIdOf(room, talk.uid, talk.at);
    const data = { uid: talk.uid, created_at: talk.at, message: talk.text, ...extra };
    batch.documents.push({ kind: 'set', path: `chat/${room}/messages/${id}`, data });
    messages.set(id, {
      id,
      firestore_id: id,
      uid: talk.uid,
      chat_id: room,
      event_id: room === 'general' ? null : room,
      body: talk.text,
      payload: { collection: 'chat', created_at: talk.at, ...extra },
      status: 'visible',
      created_at: talk.at,
      reports: [],
    });
    return id;
  }

  function talkOf(name: string, count: number, from: number, to: number, fight?: Fight): Talk[] {
    const draw = random('chat', name);
    const authors = speakers();
    if (authors.length === 0) return [];
    const times = Array.from({ length: count }, () => from + Math.floor(draw.next() * (to - from)));
    const lines = draw.shuffle(CHAT_LINES);
    // Sorted before the texts are given out, so a lower index is never later. The replies in
    // `fillGeneralRoom` rely on this.
    return times
      .sort((a, b) => a - b)
      .map((at, index) => ({
        at,
        uid: draw.pick(authors),
        text: fill(lines[index % lines.length] ?? '', namesOf(fight)),
      }));
  }

  function fillEventRoom(batch: Batch, room: string, fight: Fight, mirrors: boolean): void {
    const now = core.now();
    const from = fight.start - 20 * MINUTE;
    // Talk runs from 20 minutes before the start to the finish or to now, whichever is earlier. An
    // hour before the start, the range is empty and nothing is written.
    const to = Math.min(now, fight.finish);
    if (from >= to) return;
    const title = fightTitle(viewAt(now, fight.id), fight);
    // The number of messages depends on the fight: id 47 gives 20 + 17 = 37.
    for (const [index, talk] of talkOf(room, 20 + (fight.id % 30), from, to, fight).entries()) {
      // The original must name its copy before the copy exists. `addMessage` arrives at the same
      // id below because author and time are the same; changing either would break the link that
      // `twinOf` in access.ts checks from both ends.
      const copy = documentIdOf('general', talk.uid, talk.at);
      // Messages 0, 4, 8 and so on are copied, and only when the general room is being filled.
      const isCopied = mirrors && index % 4 === 0;
      const messageId = addMessage(batch, room, talk, isCopied ? { generalMessageId: copy } : {});
      if (!isCopied) continue;
      const source = { idCollection: room, title, messageId, hideInputTime: fight.finish + HOUR };
      addMessage(batch, 'general', talk, { source });
    }
  }

  function fillGeneralRoom(batch: Batch): void {
    const now = core.now();
    const live = listedFights(viewAt(now)).filter(isLiveAt(now)).slice(0, 2);
    for (const fight of live) {
      // Marks the event room as filled, so opening it later doesn't add a second set of messages.
      known.set(`chat/${fight.uuid}/messages`, true);
      fillEventRoom(batch, fight.uuid, fight, true);
    }
    const talks = talkOf('general', GENERAL_MESSAGES, now - 30 * HOUR, now - 2 * MINUTE);
    for (const [index, talk] of talks.entries()) {
      // Messages 5, 14, 23 and so on answer the one two places earlier: 3, 12, 21.
      const answered = index % 9 === 5 ? talks[index - 2] : undefined;
      const reply = answered && {
        id: documentIdOf('general', answered.uid, answered.at),
        name: PEOPLE.find(({ id }) => id === answered.uid)?.name ?? '',
        message: answered.text,
      };
      // Index 100 leaves 1 when divided by 9, so this message neither answers nor is answered.
      // That matters because its author changes here, and a reply would work out its id from the
      // old one.
      const isBrand = index === 100 && core.maySpeak('nora');
      addMessage(
        batch,
        'general',
        isBrand ? { ...talk, uid: 'nora', text: 'Doors are open. Be kind to each other!' } : talk,
        {
          ...(reply && { reply }),
          ...(isBrand && { as_brand: true }),
        },
      );
    }
    // One that the service never got, one that was hidden, and one that two people have reported.
    const [early, spammer, angry] = ['hiro', 'dario', 'pavlo'].filter(core.maySpeak);
    // The filter closes gaps, so if one of the three may not speak, the last name is undefined and
    // all three samples are left out.
    if (!early || !spammer || !angry) return;
    const at = now - MINUTE;
    const only = { uid: early, created_at: at, message: 'Anyone else at the arena already?' };
    // Goes round `addMessage`, which would also have made a record in the `messages` table.
    batch.documents.push({ kind: 'set', path: `chat/general/messages/${documentIdOf('only', at)}`, data: only });
    const hidden = addMessage(
      batch,
      'general',
      { at: now - 3 * HOUR, uid: spammer, text: 'Free tickets, just write to me!' },
      {},
    );
    // Must follow the `set` that `addMessage` has queued, as it updates that document.
    batch.documents.push({ kind: 'update', path: `chat/general/messages/${hidden}`, data: { visible: 'invisible' } });
    const record = messages.get(hidden);
    if (record) messages.set(hidden, { ...record, status: 'hidden' });
    const reported = addMessage(batch, 'general', {
      at: now - 4 * MINUTE,
      uid: angry,
      text: 'You all know nothing about boxing.',
    });
    // Two reporters and a count of 2 agree, as `isReport` expects. One more report reaches
    // `REPORT_LIMIT`, so the removal can be tried from here.
    const reportedBy = { hiro: true, salma: true };
    batch.documents.push({
      kind: 'update',
      path: `chat/general/messages/${reported}`,
      data: { reportCount: 2, reportedBy },
    });
  }

  function fillComments(batch: Batch, store: string, uuid: string, fight: Fight | undefined, until: number): void {
    const isPost = store === 'newsComments';
    const source = isPost ? 'news' : 'fight';
    const draw = random(store, uuid);
    const authors = speakers();
    const lines = draw.shuffle(COMMENT_LINES);
    const title = fight ? fightTitle(viewAt(core.now(), fight.id), fight) : null;
    // Some lists stay empty on purpose. Otherwise the number of lines is the upper bound, so no
    // comment text is used twice at the top level.
    const count = draw.chance(0.15) || authors.length === 0 ? 0 : draw.int(2, lines.length);

    // Writes one comment or reply in four places: document, like node, comment record and like
    // record. For a reply, `container` is the id of the comment it answers, and `parents` lists
    // that id before the target's.
    const add = (talk: Talk, container: string, parents: string[], parent: CommentRecord | null, number: number) => {
      const id = documentIdOf(store, uuid, number);
      const given = draw.int(0, 24);
      const record: CommentRecord = {
        id: uuidOf(`${store}/${uuid}`, number),
        firestore_id: id,
        uid: talk.uid,
        target_type: isPost ? 'post' : 'event',
        target_id: uuid,
        parent_id: parent?.id ?? null,
        body: talk.text,
        as_brand: false,
        status: 'visible',
        created_at: talk.at,
      };
      const name = PEOPLE.find((person) => person.id === talk.uid)?.name ?? 'Anonymous';
      const place = parent ? `${store}Reply` : store;
      const data = {
        parents: [container, ...parents],
        uid: talk.uid,
        created_at: talk.at,
        comment: talk.text,
        added_data: { email: null, name, title },
        likes: given,
        source,
      };
      batch.documents.push({ kind: 'set', path: `${place}/${container}/comments/${id}`, data });
      // The same number goes into the document, this node and `earlier` in the like record, so
      // each source shows the same likes.
      batch.nodes[`likes/${place}/${container}/${id}`] = given;
      comments.set(record.id, record);
      likes.set(`comment:${record.id}`, { earlier: given, by: {} });
      return record;
    };

    for (let number = 1; number <= count; number += 1) {
      const at = until - draw.int(5, 60 * 40) * MINUTE;
      const text = fill(lines[number - 1] ?? '', namesOf(fight));
      const comment = add({ at, uid: draw.pick(authors), text }, uuid, [], null, number);
      // Comments 1, 4, 7 and so on get replies. The bound is drawn again on each pass, so moving
      // it out of the loop would shift the draws that follow.
      for (let reply = 0; reply < (number % 3 === 1 ? draw.int(1, 3) : 0); reply += 1) {
        // Capped at `until`, so a reply can't lie in the future.
        const later = Math.min(until, at + draw.int(2, 300) * MINUTE);
        const talk = { at: later, uid: draw.pick(authors), text: draw.pick(REPLY_LINES) };
        // Replies to comment 4 are numbered from 400, which keeps their ids apart from those of
        // the comments as long as a list has fewer than 100.
        add(talk, comment.firestore_id ?? '', [uuid], comment, number * 100 + reply);
      }
    }
  }

  function fillList(batch: Batch, store: string, container: string): void {
    const now = core.now();
    if (store === 'chat' && container === 'general') return fillGeneralRoom(batch);
    // A container that is no event gives undefined; it may still be the slug of a fixed room,
    // which is tested below.
    const eventId = idOf('event', container);
    const fight = eventId === undefined ? undefined : fightOf(viewAt(now, eventId).season, eventId);
    if (store === 'chat') {
      if (fight) fillEventRoom(batch, container, fight, false);
      if (!ROOMS.some(({ slug }) => slug === container)) return;
      for (const talk of talkOf(container, 24, now - 50 * HOUR, now)) addMessage(batch, container, talk);
    } else if (store === 'comments' && fight) {
      fillComments(batch, store, container, fight, Math.min(now, fight.finish + 24 * HOUR));
    } else if (store === 'newsComments') {
      const postId = idOf('post', container);
      const post = postId === undefined ? undefined : postOf(viewAt(now, postId), postId);
      if (post) fillComments(batch, store, container, post.fight, Math.min(now, post.time + 48 * HOUR));
    }
  }

  return function prepare(collection: string): void {
    // Other collections give empty strings and end at the next test. That includes the reply
    // stores, which are filled together with the list of their parent comments.
    const [, store = '', container = ''] =
      /^(chat|comments|newsComments)\/([\w-]{1,64})\/(?:messages|comments)$/.exec(collection) ?? [];
    if (!store || known.get(collection)) return;
    // Set before the filling, so another call for the same collection in the meantime would stop
    // at the test above.
    known.set(collection, true);
    const batch: Batch = { documents: [], nodes: {} };
    fillList(batch, store, container);
    if (Object.keys(batch.nodes).length) core.nodes.write(batch.nodes);
    if (batch.documents.length) core.documents.commit(batch.documents);
  };
}
