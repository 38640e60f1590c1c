// What every command needs first. Runs on any Node from 20 on, before anything is installed.
import { spawn, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = dirname(dirname(fileURLToPath(import.meta.url)));
const cacheDir = join(root, '.cache');

process.chdir(root);
process.env.EXPO_NO_TELEMETRY ??= '1';
process.env.EXPO_OFFLINE ??= '1';
// What stands in .env files is for phones: tests would call the live services.
process.env.EXPO_NO_DOTENV = '1';

const bin = (name) => join(root, 'node_modules', '.bin', name);

/** The project brings its own Node: Expo needs a newer one than a machine may have. */
export const node = () => bin('node');

export function fail(message) {
  console.error(`\n${message}`);
  process.exit(1);
}

/** Runs a command to its end; its output is the user's. */
export function run(command, args, options = {}) {
  const result = spawnSync(command, args, { stdio: 'inherit', ...options });
  if (result.error && result.error.code !== 'ETIMEDOUT')
    fail(`${command} could not be started: ${result.error.message}`);
  return result.status ?? 1;
}

/** Runs one of the project's own tools with the project's own Node. */
export const runTool = (name, args, options = {}) =>
  run(node(), [join(root, 'node_modules', ...toolPath(name)), ...args], options);

function toolPath(name) {
  const paths = {
    expo: ['expo', 'bin', 'cli'],
    jest: ['jest', 'bin', 'jest.js'],
    oxlint: ['oxlint', 'bin', 'oxlint'],
    oxfmt: ['oxfmt', 'bin', 'oxfmt'],
    playwright: ['@playwright', 'test', 'cli.js'],
    tsc: ['typescript', 'bin', 'tsc'],
  };
  return paths[name];
}

/** What a TypeScript module without imports exports: only the project's own Node understands it. */
export function readModule(file) {
  const code = `import * as all from './${file}'; console.log(JSON.stringify(all));`;
  const { stdout, stderr } = spawnSync(node(), ['--input-type=module', '-e', code], { cwd: root, encoding: 'utf8' });
  return stdout ? JSON.parse(stdout) : fail(stderr);
}

export function startNode(args, options = {}) {
  return spawn(node(), args, { stdio: 'inherit', ...options });
}

const readStamp = (name) => {
  const file = join(cacheDir, name);
  return existsSync(file) ? readFileSync(file, 'utf8') : '';
};

export function writeStamp(name, text) {
  mkdirSync(cacheDir, { recursive: true });
  writeFileSync(join(cacheDir, name), text);
}

export const isStampCurrent = (name, text) => readStamp(name) === text;

/** One text for the content of files and folders. */
export function fingerprint(paths, ignore = () => false) {
  const hash = createHash('sha256');
  const visit = (path) => {
    if (!existsSync(path) || ignore(path)) return;
    if (statSync(path).isDirectory()) {
      for (const name of readdirSync(path).sort()) visit(join(path, name));
    } else {
      hash.update(path.slice(root.length)).update('\0').update(readFileSync(path)).update('\0');
    }
  };
  for (const path of paths) visit(join(root, path));
  return hash.digest('hex');
}

/** Installs what the lock file asks for, when that isn't there yet. */
export function install() {
  const [major] = process.versions.node.split('.');
  if (Number(major) < 20) fail(`Corvane needs Node 20 or newer; this is ${process.version}.`);
  const wanted = fingerprint(['package.json', 'package-lock.json']);
  if (existsSync(node()) && isStampCurrent('installed', wanted)) return;
  console.log('Installing packages…');
  const npm = process.platform === 'win32' ? 'npm.cmd' : 'npm';
  const args = ['install', '--no-audit', '--no-fund', '--loglevel=error'];
  if (run(npm, args, { env: { ...process.env, NODE_ENV: 'development' } }) !== 0) fail('npm install failed.');
  writeStamp('installed', fingerprint(['package.json', 'package-lock.json']));
}
