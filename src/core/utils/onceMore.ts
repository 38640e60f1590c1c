/** Work that runs at once, or once more after the run that is under way: that one may have missed what is new. */
export function onceMore(work: () => Promise<void>): () => Promise<void> {
  let isWanted = false;
  let running: Promise<void> | undefined;
  const run = async () => {
    try {
      while (isWanted) {
        isWanted = false;
        await work();
      }
    } finally {
      // In the same moment as the last look at what is wanted: who calls from now on begins another run.
      running = undefined;
    }
  };
  return () => {
    isWanted = true;
    return (running ??= run());
  };
}
