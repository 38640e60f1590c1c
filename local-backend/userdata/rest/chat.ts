/*
 * Keeps chat messages in a journal table and lets people read, write, report and moderate them.
 * Writing and moderating check the rights first, then store a changed copy of the record and
 * answer with its public form. Nothing is removed from the table: a deletion is a status, set by
 * an administrator, by enough reports, or by a listener when a much reported document disappears.
 * The checks for speaking, the status names and the author's form are shared with the comments.
 */
import { randomUUID } from 'node:crypto';
import { isMap } from '../../../src/platform/localServices/documentQuery.ts';
import { REPORT_LIMIT } from '../access.ts';
import type { Core } from '../core.ts';
import { isTimely } from '../limits.ts';
import { mayEnter, ROOMS } from '../rooms.ts';
import type { Likes } from './likes.ts';
import { forbidden, invalid, notFound, pageOf, saidIn, textOf, type Call, type Route } from './routes.ts';

export type Status = 'visible' | 'hidden' | 'deleted';

export type MessageRecord = {
  id: string;
  /**
   * The name the caller gave the message; find accepts it as well as the service's own id.
   */
  firestore_id: string | null;
  uid: string;
  chat_id: string;
  event_id: string | null;
  body: string;
  payload: Record<string, unknown>;
  status: Status;
  created_at: number;
  /**
   * Missing until the message is saved again or an administrator sets its status; a report alone
   * does not set it.
   */
  updated_at?: number;
  /** Who asked for its deletion. */
  reports: string[];
};

/** "invisible" is what the app says for "hidden". */
export const statusOf = (value: unknown): Status => {
  // Any text other than the two known words counts as hidden, a misspelt one too.
  const status = textOf(value, 'status');
  return status === 'deleted' ? 'deleted' : status === 'visible' ? 'visible' : 'hidden';
};

/**
 * Reads the profile at the time of the answer, so a new name or photo also shows on old messages.
 * Without a profile both are null.
 */
export function authorOf(core: Core, uid: string) {
  const profile = core.documents.read(`usersPublic/${uid}`);
  return { firebase_uid: uid || null, display_name: profile?.name ?? null, photo_url: profile?.photo ?? null };
}

/** Banned and muted people read, but say nothing. */
export function checkMaySpeak({ viewer, body }: Call, asBrand: unknown = body.as_brand): void {
  // Works as a guard because forbidden does not return; callers go on without looking at a result.
  if (viewer?.isSilenced) forbidden('You can not write at the moment.');
  if (asBrand === true && !viewer?.isAdmin) forbidden('Only administrators write in this name.');
}

export function chatRoutes(core: Core, likes: Likes): Route[] {
  const messages = core.journal.table<MessageRecord>('messages');

  // The table's key is tried first; only then are all messages searched for the caller's name.
  const find = (id: string): MessageRecord | undefined => {
    const known = messages.get(id);
    if (known) return known;
    for (const message of messages.values()) if (message.firestore_id === id) return message;
    return undefined;
  };

  // A message that enough people reported as a document is gone here too.
  core.documents.onChange((changes) => {
    for (const { path, before, after } of changes.values()) {
      // Only a document that is gone and had enough reports counts; one deleted for another reason
      // leaves the message as it is.
      const isReportedAway = !after && Number(before?.reportCount ?? 0) >= REPORT_LIMIT;
      // In "chat/r1/messages/m7" the fourth part, "m7", names the message.
      const message = isReportedAway && path.startsWith('chat/') ? find(path.split('/')[3] ?? '') : undefined;
      if (message) messages.set(message.id, { ...message, status: 'deleted' });
    }
  });

  const toDto = (message: MessageRecord) => ({
    id: message.id,
    firestore_id: message.firestore_id,
    author: authorOf(core, message.uid),
    body: message.body,
    like_count: likes.stateOf(
      'chat_message',
      message.firestore_id ?? message.id,
      '',
      `chat/${message.chat_id}/${message.firestore_id ?? message.id}`,
    ).like_count,
    status: message.status,
    created_at: new Date(message.created_at).toISOString(),
    updated_at: message.updated_at && new Date(message.updated_at).toISOString(),
    payload: message.payload,
  });

  function save(call: Call) {
    const payload = isMap(call.body.payload) ? call.body.payload : {};
    // For chat the as_brand flag lies in the payload, so it is passed on instead of being taken
    // from the body.
    checkMaySpeak(call, payload.as_brand);
    // The caller's time is only checked and kept in the payload; the record gets its own from
    // core.now.
    if (payload.created_at !== undefined && !isTimely(payload.created_at, core.now())) {
      return invalid('created_at lies ahead.');
    }
    const firestoreId = textOf(call.body.firestore_id, 'firestore_id');
    const room = textOf(call.body.chat_id, 'chat_id');
    if (!mayEnter(call.viewer, room)) return forbidden();
    const found = find(firestoreId);
    if (!core.mayName(firestoreId, call.uid, found?.uid)) return forbidden();
    // A record of another person is never overwritten: if the name is allowed all the same, a new
    // record with a new id is made.
    const known = found?.uid === call.uid ? found : undefined;
    // Saving again changes the text but keeps status, first time and reports, so an edit can not
    // bring back a hidden or deleted message.
    const message: MessageRecord = {
      id: known?.id ?? randomUUID(),
      firestore_id: firestoreId,
      uid: call.uid,
      chat_id: room,
      event_id: typeof call.body.event_id === 'string' ? call.body.event_id : null,
      body: saidIn(call.body.body),
      payload,
      status: known?.status ?? 'visible',
      created_at: known?.created_at ?? core.now(),
      updated_at: known && core.now(),
      reports: known?.reports ?? [],
    };
    messages.set(message.id, message);
    return core.answerWrite(toDto(message));
  }

  /** Administrators set any status; others can only ask for a deletion, which takes three of them. */
  function moderate({ viewer, uid, params, body }: Call) {
    const status = statusOf(body.status);
    const message = find(params.id ?? '') ?? notFound();
    if (!viewer?.isAdmin && status !== 'deleted') return forbidden('Only administrators may do this.');
    // The set counts each person once, however often they ask.
    const reports = [...new Set([...message.reports, uid])];
    // With two earlier reports, one from a third person reaches the limit and deletes the message.
    // An administrator's choice takes effect at once and leaves the reports alone.
    const changed: MessageRecord = viewer?.isAdmin
      ? { ...message, status, updated_at: core.now() }
      : { ...message, reports, status: reports.length >= REPORT_LIMIT ? 'deleted' : message.status };
    messages.set(message.id, changed);
    return core.answerWrite(toDto(changed));
  }

  return [
    ['GET', '/v2/chat/rooms', 'everybody', () => ROOMS],
    [
      'GET',
      '/v2/chat/:room/messages',
      'everybody',
      ({ viewer, params, query }) => {
        if (!mayEnter(viewer, params.room)) return forbidden();
        core.prepare(`chat/${params.room}/messages`);
        // Hidden messages stay in the list and carry their status; only deleted ones drop out.
        const inRoom = [...messages.values()].filter(
          ({ chat_id, status }) => chat_id === params.room && status !== 'deleted',
        );
        return pageOf(inRoom, query, toDto);
      },
    ],
    ['POST', '/v2/me/chat-messages', 'account', save],
    ['PATCH', '/v2/chat/messages/:id', 'account', moderate],
  ];
}
