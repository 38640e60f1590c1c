import type { DocumentsSdk } from '../types/documents';
import { createListeners } from './listeners';

/** Other failures are the service's answer, and would come again. */
const OUT_OF_ORDER = /(unavailable|deadline-exceeded|resource-exhausted|internal|network-request-failed)$/;

const failures = createListeners<void>();
const ended = new Set<() => void>();

/** Tells that the documents' service gave no answer. */
export const onDocumentsFailure = failures.add;

export const isOutOfOrder = (error: unknown): boolean =>
  OUT_OF_ORDER.test(String((error as { code?: unknown } | null)?.code));

/** Begins those listeners anew that a service out of order has ended. */
export function listenAgain(): void {
  for (const listen of [...ended]) listen();
}

type Listen = (...args: unknown[]) => () => void;
type Answer = { metadata?: { fromCache: boolean } };

/** The SDK, whose failures are told, and whose listeners outlast them. */
export function lasting(sdk: DocumentsSdk): DocumentsSdk {
  const told =
    <Args extends unknown[], Result>(ask: (...args: Args) => Promise<Result>) =>
    async (...args: Args): Promise<Result> => {
      try {
        const answer = await ask(...args);
        if ((answer as Answer | undefined)?.metadata?.fromCache) failures.emit();
        return answer;
      } catch (error) {
        if (isOutOfOrder(error)) failures.emit();
        throw error;
      }
    };

  const onSnapshot: Listen = (...args) => {
    const next = args.findIndex((one) => typeof one === 'function');
    const onError = args[next + 1] as ((error: Error) => void) | undefined;
    let stop = () => {};
    const listen = () => {
      ended.delete(listen);
      stop = (sdk.onSnapshot as Listen)(...args.slice(0, next + 1), (error: Error) => {
        if (isOutOfOrder(error)) {
          ended.add(listen);
          failures.emit();
        }
        onError?.(error);
      });
    };
    listen();
    return () => {
      ended.delete(listen);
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
