import { deleteFilesOf } from '../storage/files.ts';
import type { Core } from './core.ts';
import type { LikeRecord } from './rest/likes.ts';

/** Tables whose records bear the `uid` of the person they belong to. */
const PERSONAL_TABLES = ['devices', 'scorecards', 'survey_answers', 'messages', 'comments', 'magic_links'];

/** Removes an account with all that it said, chose and uploaded; what it was counted in stays. */
export function deleteUser(core: Core, uid: string): void {
  const { documents, journal, accounts, nodes } = core;
  const owned = [
    { collection: 'scorecards', field: 'user_id' },
    { collection: 'messages', field: 'uid', group: true },
    { collection: 'comments', field: 'uid', group: true },
  ].flatMap(({ field, ...query }) => documents.query({ ...query, filters: [{ field, op: '==', value: uid }] }));
  const paths = [`users/${uid}`, `usersPublic/${uid}`, `surveyV2/${uid}`, ...owned.map(({ path }) => path)];
  documents.commit(paths.map((path) => ({ kind: 'delete', path })));
  nodes.write({ [`users/${uid}`]: null });

  for (const name of PERSONAL_TABLES) {
    const table = journal.table<{ uid?: string }>(name);
    for (const [key, record] of [...table.entries()]) if (record.uid === uid) table.delete(key);
  }
  // A phone goes on without its owner.
  const phones = journal.table<{ uid: string | null }>('push_devices');
  for (const [id, phone] of [...phones.entries()]) if (phone.uid === uid) phones.set(id, { ...phone, uid: null });
  const likes = journal.table<LikeRecord>('likes');
  for (const [key, record] of [...likes.entries()]) {
    if (!(uid in record.by)) continue;
    const { [uid]: _own, ...by } = record.by;
    likes.set(key, { ...record, by });
  }
  deleteFilesOf(core, uid);
  accounts.delete(uid);
}
