import type { Asker } from '@/core/shared/asked';
import { deleteObject, getDownloadURL, getStorage, putFile, ref } from '@/platform/storage';
import { settlePhoto } from './arrivedPhoto';

/** Each user's pictures lie in a folder of their own. */
const ownPath = (uid: string, fileName: string): string => `usersPublic/${uid}/${fileName}`;

async function upload(path: string, localPath: string, signal: AbortSignal | undefined): Promise<string> {
  const file = ref(getStorage(), path);
  const task = putFile(file, localPath);
  signal?.addEventListener('abort', () => void task.cancel());
  await task;
  return getDownloadURL(file);
}

const operations = {
  /** Puts a file of the device in the place of the earlier one, unless it is cancelled before. */
  async onUploadPhoto(
    me: Asker,
    fileName: string,
    localPath: string | undefined,
    signal?: AbortSignal,
  ): Promise<{ url: string | null }> {
    const { uid } = me;
    if (!uid || !me.isHere() || !localPath || signal?.aborted) return { url: null };
    const path = ownPath(uid, fileName);
    const url = upload(path, localPath, signal);
    settlePhoto(url, { uid, path });
    return { url: await url };
  },
  /** A file that isn't there is removed already. */
  async onRemovePhoto(me: Asker, fileName: string): Promise<void> {
    const { uid } = me;
    if (!uid || !me.isHere()) return;
    const path = ownPath(uid, fileName);
    const removal = deleteObject(ref(getStorage(), path)).catch((error: { code?: string }) => {
      if (error.code !== 'storage/object-not-found') throw error;
    });
    settlePhoto(removal, { uid, path, isRemoval: true });
    await removal;
  },
};

/** The signed-in user's pictures at the storage service. */
export const useUploadPhoto = (): typeof operations => operations;
