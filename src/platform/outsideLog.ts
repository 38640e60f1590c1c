export type OutsideKind = 'url' | 'share' | 'calendar' | 'review' | 'widget' | 'settings';
export type OutsideEntry = { kind: OutsideKind; value: unknown };

const KEPT = 200;
const entries: OutsideEntry[] = [];

/** What the app handed to other apps, newest last; tests read it. */
export const outsideLog = {
  entries: (): readonly OutsideEntry[] => entries,
  add(kind: OutsideKind, value: unknown): void {
    entries.push({ kind, value });
    if (entries.length > KEPT) entries.shift();
  },
};
