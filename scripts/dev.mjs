// Hot reload: the app from Metro, the local services beside it.
import { install, startNode } from './setup.mjs';

install();
const port = process.env.PORT ?? '3001';
const children = [
  startNode(['local-backend/main.ts', ...process.argv.slice(2)]),
  startNode(['node_modules/expo/bin/cli', 'start', '--web'], {
    env: { ...process.env, EXPO_PUBLIC_SERVICES_ORIGIN: `http://127.0.0.1:${port}` },
  }),
];
const stop = () => children.forEach((child) => child.kill());
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, stop);
for (const child of children) child.on('exit', stop);
