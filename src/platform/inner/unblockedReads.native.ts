import { doc, onSnapshot, type DocumentReference, type DocumentSnapshot } from '@react-native-firebase/firestore';

/*
 * Android's SDK lets a document that it is asked for hold up its one thread, and with it every write, until the answer
 * is there. So it listens for it instead. With more threads newer events would be overtaken by older ones.
 */

/** A service in reach has answered by then, as a rule. */
const MOMENT = 500;
/** After that what the phone knows stands in. */
const PATIENCE = 10_000;

const unavailable = () =>
  Object.assign(new Error('Failed to get the document: the service is out of reach.'), {
    code: 'firestore/unavailable',
  });

/** Only without its service the SDK says anything by itself of a document that nobody ever asked for. */
const isCutOff = ({ parent }: DocumentReference): Promise<boolean> =>
  new Promise((resolve) => {
    const stop = onSnapshot(
      doc(parent),
      ({ metadata }) => {
        stop();
        resolve(metadata.fromCache);
      },
      () => resolve(false),
    );
  });

const read = (reference: DocumentReference, isKnownEnough: boolean): Promise<DocumentSnapshot> =>
  new Promise((resolve, reject) => {
    let known: DocumentSnapshot | undefined;
    let timers: ReturnType<typeof setTimeout>[] = [];
    const end = (settle: () => void) => {
      timers.forEach(clearTimeout);
      stop();
      settle();
    };
    const goWithout = () => end(() => (known?.exists() && isKnownEnough ? resolve(known) : reject(unavailable())));
    const waitOn = () => {
      const look = () => void isCutOff(reference).then((isSo) => isSo && goWithout());
      timers = [setTimeout(look, MOMENT), setTimeout(goWithout, PATIENCE)];
    };
    const stop = onSnapshot(
      reference,
      { includeMetadataChanges: true },
      (snapshot) => {
        if (!snapshot.metadata.fromCache) return end(() => resolve(snapshot));
        if (!known) waitOn();
        known = snapshot;
      },
      (error) => end(() => reject(error)),
    );
  });

export const getDoc = (reference: DocumentReference) => read(reference, true);
export const getDocFromServer = (reference: DocumentReference) => read(reference, false);
