/*
 * Keeps the record of stored files, with type and version in a journal table under the file's
 * path, and the bytes on disk under a hash of that path. Deleting removes both.
 */
import { createHash } from 'node:crypto';
import { rmSync } from 'node:fs';
import { join } from 'node:path';
import type { Core } from '../userdata/core.ts';

type StoredFile = { type: string; version: string };

export const filesOf = (core: Core) => core.journal.table<StoredFile>('files');
export const folderOf = (core: Core): string => join(core.dataDir, 'files');

/** Names from outside never become names on the disk. */
export const placeOf = (core: Core, path: string): string =>
  join(folderOf(core), createHash('sha256').update(path).digest('hex'));

export function deleteFile(core: Core, path: string): void {
  filesOf(core).delete(path);
  rmSync(placeOf(core, path), { force: true });
}

export function deleteFilesOf(core: Core, uid: string): void {
  // The entries are copied first because deleteFile changes the same table. The closing slash
  // keeps "ann" from matching "anna".
  for (const [path] of [...filesOf(core).entries()]) if (path.startsWith(`usersPublic/${uid}/`)) deleteFile(core, path);
}
