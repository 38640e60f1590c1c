import { createNewestEntries } from '../inner/newestEntries';

type OutsideKind = 'url' | 'share' | 'calendar' | 'review' | 'widget' | 'settings';
type OutsideEntry = { kind: OutsideKind; value: unknown };

const handedOver = createNewestEntries<OutsideEntry>(200);

/** What the app handed to other apps, newest last; tests read it. */
export const outsideLog = {
  entries: handedOver.entries,
  add: (kind: OutsideKind, value: unknown): void => handedOver.add({ kind, value }),
};
