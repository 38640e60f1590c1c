/*
 * Builds one shared core and hands it to the facilities, so that they work on the same journal,
 * accounts, documents and nodes. The order counts: the core gets its real `prepare` before the
 * routes are made, and the socket hub exists before the push facility that takes it.
 */
import { createAuthFacility } from '../auth/index.ts';
import { createDocumentsFacility } from '../documents/index.ts';
import { createFunctionsFacility } from '../functions/index.ts';
import type { Facility, FacilityContext } from '../http.ts';
import { createPushFacility } from '../push/index.ts';
import { createRealtimeFacility } from '../realtime/index.ts';
import { createStorageFacility } from '../storage/index.ts';
import { createControl } from './control.ts';
import { createCore, type Core } from './core.ts';
import { createLists } from './lists.ts';
import { createMailbox } from './mailbox.ts';
import { accountRoutes, type Mail } from './rest/account.ts';
import { chatRoutes } from './rest/chat.ts';
import { commentRoutes } from './rest/comments.ts';
import { deviceRoutes } from './rest/devices.ts';
import { createLikes, likeRoutes } from './rest/likes.ts';
import { createRestFacility } from './rest/routes.ts';
import { addReactions, fillStore } from './seed.ts';
import { createSocketHub } from './socket.ts';
import { keepInStep } from './upkeep.ts';

/** Accounts, documents, realtime nodes, functions, files, push messages and the user-data service. */
export function createUserDataServices(context: FacilityContext): Facility[] {
  // `createLists` needs the core and the core needs `prepare`, so an empty function holds the
  // place until the next line.
  const core: Core = Object.assign(createCore(context), { prepare: () => {} });
  core.prepare = createLists(core);
  const likes = createLikes(core);
  // Routes, control and mailbox share this one array; replacing it instead of adding to it would
  // part them.
  const outbox: Mail[] = [];
  const routes = [
    ...deviceRoutes(core),
    ...likeRoutes(core, likes),
    ...chatRoutes(core, likes),
    ...commentRoutes(core, likes),
    ...accountRoutes(core, outbox),
  ];
  keepInStep(core);
  // Seeds only when the journal held no earlier records; the reactions below run at each start.
  if (core.journal.isNew) fillStore(core);
  addReactions(core);

  const hub = createSocketHub(core);
  const push = createPushFacility(core, hub);

  // The last entry closes the hub before flushing the journal, so changes still waiting reach the
  // disk.
  return [
    createRestFacility(core, routes),
    createAuthFacility(core),
    createDocumentsFacility(core),
    createRealtimeFacility(core),
    createFunctionsFacility(core),
    createStorageFacility(core),
    push,
    createControl(core, push, outbox),
    createMailbox(outbox),
    { ...hub, close: () => (hub.close?.(), core.journal.flush()) },
  ];
}
