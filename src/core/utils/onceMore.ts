/** Work that runs at once, or once more after the run that is under way: that one may have missed what is new. */
export function onceMore(work: () => Promise<void>): () => Promise<void> {
  let isWanted = false;
  let running: Promise<void> | undefined;
  const run = async () => {
    while (isWanted) {
      isWanted = false;
      await work();
    }
  };
  return () => {
    isWanted = true;
    return (running ??= run().finally(() => {
      running = undefined;
    }));
  };
}
