/*
 * Finds a Chromium for the browser tests, from the cheapest way to the costliest: CHROMIUM_PATH,
 * the folders of PATH, Playwright's own copy, a download by Playwright and, for root, apt-get. The
 * first executable file wins; without one the process ends.
 */
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';
import { createRequire } from 'node:module';
import { fail, run, runTool } from './setup.mjs';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome'];

function isExecutable(file) {
  try {
    accessSync(file, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}

function onPath() {
  const folders = (process.env.PATH ?? '').split(delimiter);
  // Names count before folders: chromium in the last folder of PATH wins over google-chrome in the
  // first.
  return NAMES.flatMap((name) => folders.map((folder) => join(folder, name))).find(isExecutable);
}

function fromPlaywright() {
  // Playwright is loaded at the call, so that this module can be imported before install has run.
  // The path alone doesn't prove that a browser was downloaded.
  const file = createRequire(import.meta.url)('playwright-core').chromium.executablePath();
  return file && isExecutable(file) ? file : undefined;
}

/** The browser for the tests: the one set, one that is there, or one that can be had. */
export function findChromium() {
  const chosen = process.env.CHROMIUM_PATH;
  // A path that was set but can't be run ends the search; no other browser takes its place.
  if (chosen) return isExecutable(chosen) ? chosen : fail(`CHROMIUM_PATH names no program: ${chosen}`);
  const found = onPath() ?? fromPlaywright();
  if (found) return found;

  console.log('Looking for Chromium…');
  if (runTool('playwright', ['install', 'chromium'], { stdio: 'ignore', timeout: 300_000 }) === 0) {
    const downloaded = fromPlaywright();
    if (downloaded) return downloaded;
  }
  // Windows has no getuid, so the optional call gives undefined there and this step is skipped.
  if (process.getuid?.() === 0) {
    const options = { stdio: 'ignore', env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } };
    run('sh', ['-c', 'apt-get update && apt-get install -y chromium'], options);
    const installed = onPath();
    if (installed) return installed;
  }
  return fail('The browser tests need Chromium: install it, or name it in CHROMIUM_PATH.');
}
