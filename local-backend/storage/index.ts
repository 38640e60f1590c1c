/*
 * Stores, serves and deletes pictures under their owner's uid, and tells the version of a stored
 * file. Reading needs no login, while changes need the signed-in owner. Type and version come from
 * the files table, the bytes from the disk.
 */
import { randomUUID } from 'node:crypto';
import { mkdirSync, writeFileSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { HttpError, matchPath, type Facility, type ServiceRequest } from '../http.ts';
import type { Core } from '../userdata/core.ts';
import { deleteFile, filesOf, folderOf, placeOf } from './files.ts';

/** Pictures only, and none that can carry a script. */
const TYPES = ['image/jpeg', 'image/png', 'image/webp', 'image/gif', 'image/heic'];

/**
 * The return type never lets "files.get(path) ?? missing()" count as a found file.
 */
const missing = (): never => {
  throw new HttpError(404, 'storage/object-not-found', 'There is no such file.');
};

export function createStorageFacility(core: Core): Facility {
  const files = filesOf(core);
  mkdirSync(folderOf(core), { recursive: true });

  async function handleFile(request: ServiceRequest, owner: string, name: string) {
    const path = `usersPublic/${owner}/${name}`;
    if (request.method === 'GET') {
      const file = files.get(path) ?? missing();
      const headers = {
        'Content-Type': file.type,
        'X-Content-Type-Options': 'nosniff',
        'Cache-Control': 'max-age=31536000',
      };
      return { headers, body: await readFile(placeOf(core, path)) };
    }
    const picture = await request.bytes();
    // The viewer is looked up only after the whole body has arrived, so a change to the account
    // during the upload still counts.
    const viewer = core.viewerOf(request);
    if (!viewer || viewer.isAnonymous || viewer.uid !== owner) {
      throw new HttpError(403, 'storage/unauthorized', 'This is not yours to change.');
    }
    if (request.method === 'DELETE') {
      if (!files.get(path)) missing();
      deleteFile(core, path);
      return { body: {} };
    }
    const type = request.headers['content-type'] ?? '';
    // The match is exact: "image/png; q=1" is refused. Any method besides GET and DELETE reaches
    // this point as an upload.
    if (!TYPES.includes(type)) throw new HttpError(415, 'storage/invalid-format', 'Only pictures can be stored.');
    writeFileSync(placeOf(core, path), picture);
    // The entry follows the bytes, so a failed write leaves the table as it was. Each upload gets
    // a new version, even for the same picture.
    files.set(path, { type, version: randomUUID() });
    return { body: {} };
  }

  return {
    async handle(request) {
      if (request.path === '/services/storage/version') {
        const { path } = ((await request.json()) ?? {}) as { path?: unknown };
        return { body: { version: (files.get(String(path)) ?? missing()).version } };
      }
      const { uid, name } = matchPath('/services/storage/files/usersPublic/:uid/:name', request.path) ?? {};
      // Undefined passes the request on to the next facility.
      return uid && name ? handleFile(request, uid, name) : undefined;
    },
  };
}
