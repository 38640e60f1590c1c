export type FirebaseStorage = object;
export type StorageReference = { readonly fullPath: string; readonly name: string };

export type UploadTask = PromiseLike<unknown> & {
  /** What is uploaded until then is dropped, and the task fails. */
  cancel(): Promise<boolean>;
};

export type StorageSdk = {
  getStorage(): FirebaseStorage;
  ref(storage: FirebaseStorage, path: string): StorageReference;
  /** Uploads a file of the device in the place of what was there. */
  putFile(reference: StorageReference, localPath: string): UploadTask;
  /** Another address after every upload, so that no cache shows the old picture. */
  getDownloadURL(reference: StorageReference): Promise<string>;
  /** Fails with "storage/object-not-found" when there is nothing. */
  deleteObject(reference: StorageReference): Promise<void>;
};
