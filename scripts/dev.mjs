// Hot reload: the app from Metro, the local services beside it.
import { createServer } from 'node:net';
import { install, startNode } from './setup.mjs';

/**
 * A port is free when a short-lived server can listen on it. The answer comes after that server
 * has closed, so Expo can take the port.
 */
const isFree = (port) =>
  new Promise((resolve) => {
    const server = createServer();
    server.once('error', () => resolve(false));
    server.listen(port, () => server.close(() => resolve(true)));
  });

install();
const port = process.env.PORT ?? '3001';
let appPort = 8081;
// With 8081 and 8082 taken, 8083 goes to Expo and, within APP_URL, to the local services.
while (!(await isFree(appPort))) appPort += 1;
const children = [
  startNode(['local-backend/main.ts', ...process.argv.slice(2)], {
    env: { ...process.env, APP_URL: `http://localhost:${appPort}` },
  }),
  startNode(['node_modules/expo/bin/cli', 'start', '--web', '--port', String(appPort)], {
    env: { ...process.env, EXPO_PUBLIC_SERVICES_ORIGIN: `http://127.0.0.1:${port}` },
  }),
];
const stop = () => children.forEach((child) => child.kill());
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, stop);
// Neither child is left running alone: the end of one stops the other.
for (const child of children) child.on('exit', stop);
