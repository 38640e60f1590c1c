import * as sdk from '@react-native-firebase/firestore';
import { lasting } from './inner/lastingDocuments';
import * as unblockedReads from './inner/unblockedReads.native';
import { os } from './os';
import type { DocumentsSdk } from './types/documents';

export { isOutOfOrder, watchDocuments } from './inner/lastingDocuments';
export type * from './types/documents';
export const {
  addDoc,
  arrayRemove,
  arrayUnion,
  collection,
  collectionGroup,
  deleteDoc,
  doc,
  getCountFromServer,
  getDoc,
  getDocFromServer,
  getDocs,
  getFirestore,
  limit,
  onSnapshot,
  orderBy,
  query,
  runTransaction,
  setDoc,
  startAfter,
  startAt,
  updateDoc,
  where,
}: DocumentsSdk = lasting(os === 'android' ? { ...sdk, ...unblockedReads } : sdk);
