import { userAuthDocIdSelect } from '@/core/shared/authState';
import { store } from '@/core/store';
import { deleteObject, getDownloadURL, getStorage, putFile, ref } from '@/platform/storage';

/** Each user's pictures lie in a folder of their own. */
const ownFile = (fileName: string) => ref(getStorage(), `usersPublic/${store.get(userAuthDocIdSelect)}/${fileName}`);

/** Puts a file of the device in the place of the earlier one; gives its address. */
export async function uploadPhoto(fileName: string, localPath: string): Promise<string> {
  await putFile(ownFile(fileName), localPath);
  return getDownloadURL(ownFile(fileName));
}

/** A file that isn't there is removed already. */
export async function removePhoto(fileName: string): Promise<void> {
  await deleteObject(ownFile(fileName)).catch((error: { code?: string }) => {
    if (error.code !== 'storage/object-not-found') throw error;
  });
}
