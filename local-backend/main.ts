/*
 * Starts the server from environment variables and the `--fresh` argument, and closes it before
 * the process ends on SIGINT or SIGTERM.
 */
import { resolve } from 'node:path';
import { createContentFacility } from './content/index.ts';
import { createMapFacility } from './map/index.ts';
import { startServer } from './server.ts';
import { createUserDataServices } from './userdata/index.ts';

/**
 * An empty PORT counts as unset and gives 3001. "abc" becomes NaN and is refused below, while "0"
 * passes, being a non-empty text.
 */
const port = Number(process.env.PORT || 3001);
if (!Number.isInteger(port) || port < 0 || port > 65_535) {
  console.error(`PORT is no port: ${process.env.PORT}`);
  process.exit(1);
}

try {
  const server = await startServer({
    port,
    host: process.env.SERVICES_HOST || undefined,
    dataDir: resolve(process.env.DATA_DIR || '.data'),
    webDir: resolve(process.env.WEB_DIR || 'dist'),
    fresh: process.argv.includes('--fresh'),
    facilities: [createContentFacility, createMapFacility, createUserDataServices],
  });
  console.log(`Corvane runs at ${process.env.APP_URL || server.url}`);
  const stop = () => void server.close().then(() => process.exit(0));
  process.on('SIGINT', stop);
  process.on('SIGTERM', stop);
} catch (error) {
  // A taken port gets a hint instead of a stack trace; other errors are printed whole.
  const isTaken = (error as { code?: string }).code === 'EADDRINUSE';
  console.error(isTaken ? `Port ${port} is taken; choose another with PORT.` : error);
  process.exit(1);
}
