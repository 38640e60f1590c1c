import { userAuthDocIdSelect } from '@/core/shared/authState';
import { store } from '@/core/store';
import { deleteObject, getDownloadURL, getStorage, putFile, ref } from '@/platform/storage';

/** Each user's pictures lie in a folder of their own. */
const ownFile = (fileName: string) => ref(getStorage(), `usersPublic/${store.get(userAuthDocIdSelect)}/${fileName}`);

const operations = {
  /** Puts a file of the device in the place of the earlier one, unless it is cancelled before. */
  async onUploadPhoto(
    fileName: string,
    localPath: string | undefined,
    signal?: AbortSignal,
  ): Promise<{ url: string | null }> {
    if (!localPath || signal?.aborted) return { url: null };
    const file = ownFile(fileName);
    const upload = putFile(file, localPath);
    signal?.addEventListener('abort', () => void upload.cancel());
    await upload;
    return { url: await getDownloadURL(file) };
  },
  /** A file that isn't there is removed already. */
  async onRemovePhoto(fileName: string): Promise<void> {
    await deleteObject(ownFile(fileName)).catch((error: { code?: string }) => {
      if (error.code !== 'storage/object-not-found') throw error;
    });
  },
};

/** The signed-in user's pictures at the storage service. */
export const useUploadPhoto = (): typeof operations => operations;
