import { registerHooks } from 'node:module';
import { existsSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

const root = new URL('../../src/', import.meta.url);
const endings = ['', '.ts', '.tsx', '/index.ts'];

/** Lets Node load the app's plain modules, which are imported by alias and without their endings. */
registerHooks({
  resolve(specifier, context, nextResolve) {
    if (!/^(@\/|\.{1,2}\/)/.test(specifier)) return nextResolve(specifier, context);
    const base = specifier.startsWith('@/') ? new URL(specifier.slice(2), root) : new URL(specifier, context.parentURL);
    const ending = endings.find(
      (end) => /\.\w+$/.test(base.pathname + end) && existsSync(fileURLToPath(base.href + end)),
    );
    return nextResolve(base.href + (ending ?? ''), context);
  },
});
