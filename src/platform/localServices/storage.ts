import { settings } from '../settings';
import type { FirebaseStorage, StorageReference, UploadTask } from '../types/storage';
import { callService, requestService, ServiceError } from './request';
import { getViewerToken } from './session';

const UPLOAD_PATIENCE = 5 * 60_000;

const instance: FirebaseStorage = { type: 'storage' };

export const getStorage = (): FirebaseStorage => instance;

export const ref = (_storage: FirebaseStorage, path: string): StorageReference => ({
  fullPath: path,
  name: path.slice(path.lastIndexOf('/') + 1),
});

const addressOf = ({ fullPath }: StorageReference) =>
  `storage/files/${fullPath.split('/').map(encodeURIComponent).join('/')}`;

async function upload(reference: StorageReference, localPath: string, signal: AbortSignal): Promise<void> {
  const file = await globalThis
    .fetch(localPath)
    .then((response) => response.blob())
    .catch(() => {
      throw new ServiceError('storage/file-not-found', 'The file can not be read.');
    });
  const token = await getViewerToken();
  await requestService(addressOf(reference), {
    method: 'PUT',
    body: file,
    type: file.type || 'image/jpeg',
    token,
    patience: UPLOAD_PATIENCE,
    signal,
  });
}

export function putFile(reference: StorageReference, localPath: string): UploadTask {
  const abort = new AbortController();
  let isOver = false;
  const task = upload(reference, localPath, abort.signal).finally(() => (isOver = true));
  const cancel = async () => {
    abort.abort();
    return !isOver;
  };
  return Object.assign(task, { cancel });
}

export async function getDownloadURL(reference: StorageReference): Promise<string> {
  const { version } = await callService<{ version: string }>('storage/version', { path: reference.fullPath });
  return `${settings.servicesUrl}/${addressOf(reference)}?v=${encodeURIComponent(version)}`;
}

/** The made-up people's photos are whole pictures, not addresses. */
export const isStoredFile = (address: string): boolean =>
  address.startsWith(`${settings.servicesUrl}/storage/files/`) || address.startsWith('data:image/');

export async function deleteObject(reference: StorageReference): Promise<void> {
  await requestService(addressOf(reference), { method: 'DELETE', token: await getViewerToken() });
}
