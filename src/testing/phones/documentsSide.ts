import { DeviceEventEmitter } from 'react-native';
import { createAndroidThread } from './nativeThread';

type Data = Record<string, unknown>;
type Listener = { appName: string; databaseId: string; listenerId: number };
type Reach = 'answers' | 'silent' | 'out of reach';

/** What the service has, whether it can be had, and what the phone knows of it. */
export const documentsService = {
  reach: 'answers' as Reach,
  documents: {} as Record<string, Data>,
  known: {} as Record<string, Data>,
  written: [] as string[],
};

/** All of a module's work on Android, unless firebase.json gives it more threads (TaskExecutorService.java). */
const onOwnThread = createAndroidThread();

const toSnapshot = (path: string, data: Data | undefined, fromCache: boolean) => ({
  path,
  exists: Boolean(data),
  data: data && {},
  metadata: [fromCache, false],
});

const fromPhone = (path: string) => toSnapshot(path, documentsService.known[path], true);
const fromService = async (path: string) => {
  if (documentsService.reach !== 'answers') await new Promise(() => {});
  return toSnapshot(path, documentsService.documents[path], false);
};

function tell(kind: 'document' | 'collection', listener: Listener, snapshot: object): void {
  const eventName = `firestore_${kind}_sync_event`;
  const event = { ...listener, eventName, body: { snapshot } };
  void onOwnThread(() => DeviceEventEmitter.emit(`rnfb_${eventName}`, event));
}

async function answer(path: string, { source }: { source?: string } = {}) {
  if (documentsService.reach !== 'out of reach') return fromService(path);
  const known = fromPhone(path);
  if (known.exists && source !== 'server') return known;
  throw Object.assign(new Error('offline'), { userInfo: { code: 'unavailable', message: 'The client is offline.' } });
}

/** ReactNativeFirebaseFirestoreDocumentModule.java, RNFBFirestoreDocumentModule.m */
export const documentMethods = {
  /** Android waits for the answer on the thread that writes, too. */
  documentGet: (_app: string, _database: string, path: string, options?: object) =>
    onOwnThread(() => answer(path, options), true),
  documentSet: (_app: string, _database: string, path: string) =>
    onOwnThread(() => void documentsService.written.push(path)),
  /** What the phone knows comes first. It says that it knows nothing only when the service is out of reach. */
  documentOnSnapshot(appName: string, databaseId: string, path: string, listenerId: number) {
    const listener = { appName, databaseId, listenerId };
    const known = fromPhone(path);
    if (known.exists || documentsService.reach === 'out of reach') tell('document', listener, known);
    void fromService(path).then((snapshot) => tell('document', listener, snapshot));
  },
  documentOffSnapshot: undefined,
};

/** ReactNativeFirebaseFirestoreCollectionModule.java, RNFBFirestoreCollectionModule.m */
export const collectionMethods = {
  collectionOffSnapshot: undefined,
  /** A query that was asked before begins with what the phone has, even if that is nothing. */
  collectionOnSnapshot(appName: string, databaseId: string, ...query: unknown[]) {
    const listener = { appName, databaseId, listenerId: query.at(-2) as number };
    const snapshot = { source: 'onSnapshot', changes: [], documents: [], excludesMetadataChanges: false };
    tell('collection', listener, { ...snapshot, metadata: [true, false] });
    void fromService('').then(() => tell('collection', listener, { ...snapshot, metadata: [false, false] }));
  },
  namedQueryOnSnapshot: undefined,
};
