export type NodeValue = string | number | boolean | null | { [key: string]: NodeValue };

export type Database = object;
/** What can be read; every reference is one. */
export type DatabaseQuery = { readonly ref: object };
export type DatabaseReference = DatabaseQuery & { readonly key: string | null };
export type DataSnapshot = {
  readonly key: string | null;
  exists(): boolean;
  /** Null for a missing node; whole-number keys come back as a list. */
  val(): unknown;
};
/** A value that the server works out. */
type ServerValue = object;

type Listener = (snapshot: DataSnapshot) => void;
type OnError = (error: Error) => void;

export type RealtimeSdk = {
  getDatabase(): Database;
  ref(db: Database, path?: string): DatabaseReference;
  /** Without a connection what the device knows; else it waits for one. */
  get(query: DatabaseQuery): Promise<DataSnapshot>;
  onValue(query: DatabaseQuery, next: Listener, onError?: OnError): () => void;
  /** Once for every child that is there, then for each new one. */
  onChildAdded(query: DatabaseQuery, next: Listener, onError?: OnError): () => void;
  onChildChanged(query: DatabaseQuery, next: Listener, onError?: OnError): () => void;
  /** Also for an own new child that the server refused. */
  onChildRemoved(query: DatabaseQuery, next: Listener, onError?: OnError): () => void;
  /** Listeners see it at once; the promise waits for the server, also over hours without a connection. */
  set(reference: DatabaseReference, value: NodeValue | ServerValue): Promise<void>;
  /** One write of several places below `reference`: all of them or none. */
  update(reference: DatabaseReference, values: Record<string, NodeValue | ServerValue>): Promise<void>;
  /** The stored number, 0 when missing, plus `by`. */
  increment(by: number): ServerValue;
};
