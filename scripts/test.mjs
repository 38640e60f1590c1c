/*
 * Runs the project's checks in a row, from types to browser tests, and counts the failed ones.
 * Chromium is looked for before the first step, because a search without success ends the process.
 */
import { buildWeb } from './build-web.mjs';
import { findChromium } from './chromium.mjs';
import { install, runTool } from './setup.mjs';

install();
const chromium = findChromium();

const steps = [
  ['Types', () => runTool('tsc', ['--noEmit', '-p', '.'])],
  ['Types on phones', () => runTool('tsc', ['--noEmit', '-p', 'tsconfig.native.json'])],
  ['Linter', () => runTool('oxlint', [])],
  ['Format', () => runTool('oxfmt', ['--check'])],
  ['Unit tests', () => runTool('jest', ['--ci'])],
  [
    'Browser tests',
    () => {
      buildWeb();
      return runTool('playwright', ['test', '--config', 'e2e/playwright.config.ts'], {
        env: { ...process.env, CHROMIUM_PATH: chromium },
      });
    },
  ],
];

let failed = 0;
for (const [name, step] of steps) {
  console.log(`\n— ${name}`);
  // Each step returns an exit status. Another one than 0 is counted and the loop goes on, so one
  // run shows the failures of several steps.
  if (step() === 0) continue;
  failed += 1;
  console.error(`${name}: failed`);
}

console.log(`\nSteps: ${steps.length - failed} passed, ${failed} failed`);
process.exit(failed ? 1 : 0);
