import { readdirSync } from 'node:fs';

export type Figure = { name: string; value: number; unit: string; aim?: number };

/** Every `*.bench.ts` beside this file, or those whose name holds the first argument. */
const wanted = process.argv[2] ?? '';
const files = readdirSync(import.meta.dirname).filter((name) => name.endsWith('.bench.ts') && name.includes(wanted));

for (const file of files.sort()) {
  const { default: measure } = (await import(`./${file}`)) as { default: () => Promise<Figure[]> };
  for (const figure of await measure()) console.log(JSON.stringify(figure));
}
process.exit(0);
