/*
 * Exports the web app into dist, unless a stamp shows that the last build still matches. The stamp
 * joins a hash of the sources with the EXPO_PUBLIC_ settings. Run directly, the script installs
 * the packages first; importers call buildWeb themselves.
 */
import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { fail, fingerprint, install, isStampCurrent, root, runTool, writeStamp } from './setup.mjs';

const SOURCES = [
  'src',
  'assets',
  'public',
  'index.ts',
  'app.json',
  'babel.config.cjs',
  'metro.config.cjs',
  'package-lock.json',
];
const isTest = (path) => /\.test\.tsx?$/.test(path);

export const webDir = join(root, 'dist');

/** Builds the web app when its sources changed since the last build. */
export function buildWeb() {
  const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
  // Sorted, so that the same settings in another order give the same stamp.
  const wanted = fingerprint(SOURCES, isTest) + JSON.stringify(settings.sort());
  if (existsSync(join(webDir, 'index.html')) && isStampCurrent('web', wanted)) return;
  console.log('Building the web app…');
  const status = runTool('expo', ['export', '--platform', 'web', '--output-dir', 'dist'], {
    env: { ...process.env, NODE_ENV: 'production' },
  });
  if (status !== 0) fail('The web app could not be built.');
  // Reached only after a successful export, so a failed one is tried again next time.
  writeStamp('web', wanted);
}

if (import.meta.url === pathToFileURL(process.argv[1]).href) {
  install();
  buildWeb();
}
