import { minute } from '@/core/times';
import { onceMore } from '@/core/utils/onceMore';
import type { Waiter } from '@/core/waiting';
import { appState } from '@/platform/appState';
import { userDataService } from '../../serviceFetch';

type Looking = {
  /** Looks again and again, until the function it gives is called. */
  keepLooking: (look: () => Promise<void>) => () => void;
  /** Asks for what is new. */
  look: () => Promise<void>;
  /** Listens while somebody looks, and only then. */
  follow: () => void;
};

/** Looks at a list for as long as anybody sees it, and less and less often while the service is silent. */
export function createLooks({ keepLooking, look, follow }: Looking) {
  let viewers = 0;
  let leave: (() => void) | undefined;
  let lookOnce = onceMore(look);
  /** From a look that has failed to one that hasn't. */
  let waiter: Waiter | undefined;

  function endWaiting(): void {
    waiter?.stop();
    waiter = undefined;
  }

  function open(): void {
    follow();
    const subscription = appState.subscribe(follow);
    // After a look without an answer the next one that comes by itself waits for the service.
    const stopLooking = keepLooking(async () => (waiter?.isWaiting() ? undefined : lookOnce()));
    leave = () => {
      subscription.remove();
      stopLooking();
      endWaiting();
      follow();
    };
  }

  return {
    isSeen: () => viewers > 0,
    isLookedAt: () => viewers > 0 && appState.current === 'active',
    refresh: (): Promise<void> => lookOnce(),
    /** The next look waits for no answer to a question of before. */
    beginAnew: () => void (lookOnce = onceMore(look)),
    /** Says whether the service has answered. */
    met(isAnswering: boolean): void {
      if (isAnswering || !viewers) return endWaiting();
      waiter ??= userDataService.waiter(() => {}, { longestPause: minute });
      return waiter.failed();
    },
    enter(): () => void {
      viewers += 1;
      if (viewers === 1) open();
      return () => {
        viewers -= 1;
        if (viewers === 0) leave?.();
      };
    },
  };
}
