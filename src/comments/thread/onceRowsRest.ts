/** Rows that fly past come faster one after the other. */
const REST = 300;

const waiting = new Set<() => void>();
let timer: ReturnType<typeof setTimeout> | undefined;

function beginAll(): void {
  const ready = [...waiting];
  waiting.clear();
  for (const begin of ready) begin();
}

/**
 * Begins what a row of a long list needs once no other row has come for a moment. What `begin` gives ends it, and so
 * does the function that this gives: for a row that is gone by then nothing begins.
 */
export function onceRowsRest(begin: () => () => void): () => void {
  let end: (() => void) | undefined;
  const beginThis = () => void (end = begin());
  waiting.add(beginThis);
  clearTimeout(timer);
  timer = setTimeout(beginAll, REST);
  return () => {
    waiting.delete(beginThis);
    end?.();
  };
}
