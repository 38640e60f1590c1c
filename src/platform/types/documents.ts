export type DocumentData = { [field: string]: unknown };
export type Firestore = object;
export type DocumentReference = { readonly type: 'document'; readonly id: string; readonly path: string };
export type Query = { readonly type: 'query' | 'collection' };
export type CollectionReference = { readonly type: 'collection'; readonly path: string };
export type QueryConstraint = { readonly type: string };
export type SnapshotMetadata = { readonly fromCache: boolean; readonly hasPendingWrites: boolean };
export type DocumentSnapshot = {
  readonly id: string;
  readonly ref: DocumentReference;
  readonly metadata: SnapshotMetadata;
  exists(): boolean;
  data(): DocumentData | undefined;
};
export type QueryDocumentSnapshot = Omit<DocumentSnapshot, 'data'> & { data(): DocumentData };
export type DocumentChange = { readonly type: 'added' | 'modified' | 'removed'; readonly doc: QueryDocumentSnapshot };
export type QuerySnapshot = {
  readonly docs: QueryDocumentSnapshot[];
  readonly empty: boolean;
  readonly size: number;
  readonly metadata: SnapshotMetadata;
  /** What is new since the listener's last snapshot; everything in a first one. */
  docChanges(): DocumentChange[];
};
export type Transaction = {
  get(ref: DocumentReference): Promise<DocumentSnapshot>;
  set(ref: DocumentReference, data: DocumentData, options?: { merge?: boolean }): Transaction;
  update(ref: DocumentReference, data: DocumentData): Transaction;
  delete(ref: DocumentReference): Transaction;
};

export type DocumentsSdk = {
  getFirestore(): Firestore;
  /** `doc(db, 'users', uid)`, or `doc(collection)` for a new document with an id of its own. */
  doc(db: Firestore, path: string, ...segments: string[]): DocumentReference;
  doc(parent: CollectionReference, ...segments: string[]): DocumentReference;
  collection(db: Firestore, path: string, ...segments: string[]): CollectionReference;
  /** Every collection of that name, wherever it lies. */
  collectionGroup(db: Firestore, id: string): Query;

  query(source: Query, ...constraints: QueryConstraint[]): Query;
  where(field: string, op: '==' | 'array-contains', value: unknown): QueryConstraint;
  orderBy(field: string, direction?: 'asc' | 'desc'): QueryConstraint;
  limit(count: number): QueryConstraint;
  startAt(value: unknown): QueryConstraint;
  startAfter(value: unknown): QueryConstraint;

  /** Calls `next` with the current state and at every change, until the function it gives is called. */
  onSnapshot(
    target: DocumentReference,
    next: (snapshot: DocumentSnapshot) => void,
    onError?: (error: Error) => void,
  ): () => void;
  onSnapshot(target: Query, next: (snapshot: QuerySnapshot) => void, onError?: (error: Error) => void): () => void;
  /** With `includeMetadataChanges` also when the server has confirmed what was known. */
  onSnapshot(
    target: Query,
    options: { includeMetadataChanges: boolean },
    next: (snapshot: QuerySnapshot) => void,
    onError?: (error: Error) => void,
  ): () => void;
  /** From the server, else what the device still knows of it. */
  getDoc(reference: DocumentReference): Promise<DocumentSnapshot>;
  getDocFromServer(reference: DocumentReference): Promise<DocumentSnapshot>;
  /** Never fails for want of a connection: what the device knows may be nothing. */
  getDocs(query: Query): Promise<QuerySnapshot>;
  getCountFromServer(query: Query): Promise<{ data(): { count: number } }>;

  // Listeners see a write at once. Its promise waits for the server, also over hours without a connection; a refusal
  // takes the write back.
  setDoc(reference: DocumentReference, data: DocumentData, options?: { merge?: boolean }): Promise<void>;
  /** Fails for a missing document; a dot in a field name leads into a map. */
  updateDoc(reference: DocumentReference, data: DocumentData): Promise<void>;
  deleteDoc(reference: DocumentReference): Promise<void>;
  addDoc(parent: CollectionReference, data: DocumentData): Promise<DocumentReference>;
  /** A field value that adds what the stored list lacks. */
  arrayUnion(...values: unknown[]): unknown;
  /** A field value that takes these out of the stored list. */
  arrayRemove(...values: unknown[]): unknown;
  /** Fails without a connection; `run` may be called again when a document it read changed meanwhile. */
  runTransaction<T>(db: Firestore, run: (transaction: Transaction) => Promise<T>): Promise<T>;
};
