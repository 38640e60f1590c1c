/*
 * Installs, builds the web app if needed, then runs the local services on it, passing on signals
 * and the exit code.
 */
import { buildWeb, webDir } from './build-web.mjs';
import { install, startNode } from './setup.mjs';

install();
buildWeb();
const server = startNode(['local-backend/main.ts', ...process.argv.slice(2)], {
  env: { ...process.env, WEB_DIR: process.env.WEB_DIR ?? webDir },
});
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => server.kill(signal));
// The code is null when a signal ended the server; that counts as 0.
server.on('exit', (code) => process.exit(code ?? 0));
