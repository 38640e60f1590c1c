import { watchService, type WatchedService } from '@/core/waiting';
import { getWriteMode, type WriteDomain } from '@/core/writeMode';
import { pageOrigin } from '@/platform/browser';
import { getDocFromServer, isOutOfOrder, watchDocuments } from '@/platform/documents';
import { getUserPublicDoc } from './paths';
import { userDataService } from './serviceFetch';

// Whoever waits names one of these, the content or the user-data service, or the host of a picture.

export const documentsService = watchService(() =>
  getDocFromServer(getUserPublicDoc({ docId: 'nobody' })).catch((error: unknown) => {
    // A refusal is an answer.
    if (isOutOfOrder(error)) throw error;
  }),
);
watchDocuments(documentsService);

/** Its SDK finds the connection again by itself. */
export const realtimeService = watchService();
export const authService = watchService();
export const pushService = watchService();
export const storageService = watchService();

/** Where a browser finds what the start has left out. */
export const appFiles = watchService(async (signal) => {
  if (pageOrigin) await fetch(pageOrigin, { headers: { 'Cache-Control': 'no-cache' }, signal });
});

/** The store without which nobody can tell. */
export const decisiveService = (domain: WriteDomain): WatchedService =>
  getWriteMode(domain) === 'mysql' ? userDataService : documentsService;
