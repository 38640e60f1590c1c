import { appendFileSync, existsSync, readFileSync, renameSync, writeFileSync } from 'node:fs';

type Change = [table: string, key: string, value?: unknown];

/** Records by key, kept on disk; a record is replaced, never changed in place. */
export type Table<T> = {
  get(key: string): T | undefined;
  set(key: string, value: T): void;
  delete(key: string): void;
  entries(): Iterable<[string, T]>;
  values(): Iterable<T>;
};

export type Journal = {
  /** Nothing was written earlier. */
  readonly isNew: boolean;
  table<T>(name: string): Table<T>;
  flush(): void;
};

function readChanges(file: string): Change[] {
  const changes: Change[] = [];
  for (const line of readFileSync(file, 'utf8').split('\n')) {
    if (!line) continue;
    try {
      changes.push(...(JSON.parse(line) as Change[]));
    } catch {
      // The last line of a run that was cut off.
    }
  }
  return changes;
}

/** What changes in one turn of the event loop becomes one line: all of it survives or none. */
export function openJournal(file: string, isFresh: boolean): Journal {
  const tables = new Map<string, Map<string, unknown>>();
  let due: Change[] = [];

  const contentOf = (name: string) => {
    const known = tables.get(name);
    if (known) return known;
    const created = new Map<string, unknown>();
    tables.set(name, created);
    return created;
  };
  const flush = () => {
    if (!due.length) return;
    const line = `${JSON.stringify(due)}\n`;
    due = [];
    appendFileSync(file, line);
  };
  const record = (change: Change) => {
    if (!due.length) queueMicrotask(flush);
    due.push(change);
  };

  const earlier = !isFresh && existsSync(file) ? readChanges(file) : [];
  for (const [name, key, value] of earlier) {
    if (value === undefined) contentOf(name).delete(key);
    else contentOf(name).set(key, value);
  }
  // Starts short again: one line a record.
  const all = [...tables].flatMap(([name, content]) =>
    Array.from(content, ([key, value]) => `${JSON.stringify([[name, key, value]])}\n`),
  );
  writeFileSync(`${file}.new`, all.join(''), { mode: 0o600 });
  renameSync(`${file}.new`, file);

  return {
    isNew: !earlier.length,
    table<T>(name: string): Table<T> {
      const content = contentOf(name) as Map<string, T>;
      return {
        get: (key) => content.get(key),
        set(key, value) {
          content.set(key, value);
          record([name, key, value]);
        },
        delete(key) {
          if (content.delete(key)) record([name, key]);
        },
        entries: () => content.entries(),
        values: () => content.values(),
      };
    },
    flush,
  };
}
