import type { DocumentsSdk } from '../types/documents';

/** Other failures are the service's answer, and would come again. */
const OUT_OF_ORDER =
  /(unavailable|deadline-exceeded|resource-exhausted|internal|cancelled|unknown|network-request-failed)$/;

export const isOutOfOrder = (error: unknown): boolean =>
  OUT_OF_ORDER.test(String((error as { code?: unknown } | null)?.code));

type Watch = {
  /** Hears that the documents' service gave no answer. */
  doubt(): void;
  /** Says when a listener that the service has ended begins anew. */
  waiter(listen: () => void): { failed(): void; stop(): void };
};
let watch: Watch | undefined;

/** The SDK tells nobody whether its service is down. */
export const watchDocuments = (watched: Watch): void => void (watch = watched);

type Listen = (...args: unknown[]) => () => void;
type Answer = { metadata?: { fromCache: boolean } };

/** The SDK, whose failures are told, and whose listeners outlast them. */
export function lasting(sdk: DocumentsSdk): DocumentsSdk {
  const told =
    <Args extends unknown[], Result>(ask: (...args: Args) => Promise<Result>) =>
    async (...args: Args): Promise<Result> => {
      try {
        const answer = await ask(...args);
        if ((answer as Answer | undefined)?.metadata?.fromCache) watch?.doubt();
        return answer;
      } catch (error) {
        if (isOutOfOrder(error)) watch?.doubt();
        throw error;
      }
    };

  const onSnapshot: Listen = (...args) => {
    const next = args.findIndex((one) => typeof one === 'function');
    const onError = args[next + 1] as ((error: Error) => void) | undefined;
    let stop = () => {};
    let waiter: ReturnType<Watch['waiter']> | undefined;
    const listen = () => {
      stop = (sdk.onSnapshot as Listen)(...args.slice(0, next + 1), (error: Error) => {
        if (isOutOfOrder(error)) {
          watch?.doubt();
          waiter ??= watch?.waiter(listen);
          waiter?.failed();
        }
        onError?.(error);
      });
    };
    listen();
    return () => {
      waiter?.stop();
      stop();
    };
  };

  return {
    ...sdk,
    onSnapshot,
    getDoc: told(sdk.getDoc),
    getDocs: told(sdk.getDocs),
    getDocFromServer: told(sdk.getDocFromServer),
    getCountFromServer: told(sdk.getCountFromServer),
    runTransaction: told(sdk.runTransaction) as DocumentsSdk['runTransaction'],
  };
}
