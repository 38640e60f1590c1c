import { createReadStream } from 'node:fs';
import { stat } from 'node:fs/promises';
import type { ServerResponse } from 'node:http';
import { extname, join, normalize, sep } from 'node:path';

const TYPES: Record<string, string> = {
  '.css': 'text/css; charset=utf-8',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.jpg': 'image/jpeg',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json',
  '.map': 'application/json',
  '.mp4': 'video/mp4',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.webp': 'image/webp',
};

/**
 * Phones get the app compiled; a browser compiles the start's code beside the page instead of function by function.
 * Tests need every core for other things.
 */
const HINT = process.env.COMPILE_AHEAD === 'off' ? '' : '//# allFunctionsCalledOnLoad\n';
const START = /[\\/]index-\w+\.js$/;

async function sendFile(response: ServerResponse, file: string, cache: string): Promise<boolean> {
  const info = await stat(file).catch(() => undefined);
  if (!info?.isFile()) return false;
  const head = START.test(file) ? HINT : '';
  response.writeHead(200, {
    'Content-Type': TYPES[extname(file)] ?? 'application/octet-stream',
    'Content-Length': head.length + info.size,
    'Cache-Control': cache,
  });
  if (head) response.write(head);
  createReadStream(file)
    .on('error', () => response.destroy())
    .pipe(response);
  return true;
}

/** The built web app. Every address without a file is a screen of the app. */
export function createWebApp(webDir: string) {
  return async (path: string, response: ServerResponse): Promise<void> => {
    const file = normalize(join(webDir, path));
    const isInside = file.startsWith(normalize(webDir) + sep);
    const cache = path.startsWith('/_expo/') || path.startsWith('/assets/') ? 'public, max-age=31536000' : 'no-cache';
    if (isInside && path !== '/' && (await sendFile(response, file, cache))) return;
    if (extname(path) && !path.endsWith('.html')) {
      response.writeHead(404).end();
      return;
    }
    if (await sendFile(response, join(webDir, 'index.html'), 'no-cache')) return;
    response.writeHead(503, { 'Content-Type': 'text/plain; charset=utf-8' });
    response.end('The web app is not built yet: run "npm start".');
  };
}
