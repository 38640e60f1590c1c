import { answerPatience, second } from '@/core/times';
import { timeout, withTimeout } from '@/core/utils/timeout';
import type { Remark } from './known';
import type { ListOptions } from './options';
import { createStores } from './stores';

/** So many pages are read without a pause, while those that came show nothing. */
const PAGES_AT_ONCE = 10;
const PAUSE = 0.2 * second;

type ShownList = {
  /** Shows what is known by now. */
  show: () => void;
  /** So much came meanwhile that the list has to begin anew. */
  beginAnew: () => void;
  isLookedAt: () => boolean;
  /** As many show as have to before the reader scrolls. */
  isFilled: () => boolean;
};

/** One reading of a list, from its newest items back. It ends when the list begins anew. */
export function createReading<Item extends Remark>(
  options: ListOptions<Item>,
  recalled: readonly Item[],
  { beginAnew, isLookedAt, ...list }: ShownList,
) {
  const { isWhole = false } = options;
  let isOver = false;
  /** Nobody waits for the slower store any longer. */
  let isLate = false;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let filling: Promise<void> | undefined;

  const show = () => void (isOver || list.show());
  const recall = (items: Item[]) => void (reading.recalled = items);
  const stores = createStores(options, { recall, onTold: show, beginAnew });
  const reading = {
    stores,
    /** What is shown until a store tells. */
    recalled,
    /** Older ones have been read on to, where the newest aren't enough. */
    hasReadOn: false,
    isReady,
    stopWaiting,
    fill,
    readOn,
    end(): void {
      isOver = true;
      clearTimeout(timer);
      stores.documents.close();
    },
  };

  /**
   * Whether it can show. What the second store tells would move what the first one did, and so would the rest of a list
   * in another order: both are waited for, but not for long.
   */
  function isReady(): boolean {
    if (!stores.isTold() || isLate || (stores.isSettled() && (!isWhole || reading.hasReadOn))) return true;
    timer ??= setTimeout(stopWaiting, second);
    return false;
  }

  function stopWaiting(): void {
    isLate = true;
    show();
  }

  function endFilling(): void {
    if (reading.hasReadOn) return;
    reading.hasReadOn = true;
    show();
  }

  /** Reads on until as many show as have to. */
  function fill(size: number): void {
    const isFilled = () => (isWhole ? stores.since() === -Infinity : list.isFilled()) && !stores.isShort();
    filling ??= Promise.resolve()
      .then(() => readOn(isFilled, isWhole ? undefined : size))
      .then(() => {
        endFilling();
        filling = undefined;
      });
  }

  /** Reads older ones until enough show, however many show nothing. */
  async function readOn(isEnough: () => boolean, count?: number): Promise<void> {
    if (!isEnough() && stores.reachBack()) show();
    for (let pages = 0; !isOver && !isEnough(); pages += 1) {
      if (pages >= PAGES_AT_ONCE) {
        if (isWhole) endFilling();
        await timeout(PAUSE);
        if (isOver || !isLookedAt()) return;
      }
      const { hasCome, isCompleted } = await stores.readOn(pages ? undefined : count);
      // What another reading has brought meanwhile counts as well.
      const isFurther = stores.reachBack();
      if (isFurther || isCompleted) show();
      // Some of them may show only once it is known when they were written.
      await withTimeout(stores.documents.dated(), answerPatience);
      if (!isFurther && !hasCome) return;
    }
  }

  return reading;
}

export type Reading<Item extends Remark> = ReturnType<typeof createReading<Item>>;
