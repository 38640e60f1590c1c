/*
 * Answers calls to named server functions: the path gives the name, the body's `data` is the
 * argument, and the result goes back under `data`. A function runs only for a viewer who is signed
 * in and not anonymous.
 */
import { HttpError, type Facility } from '../http.ts';
import type { Viewer } from '../userdata/access.ts';
import type { Core } from '../userdata/core.ts';
import { deleteUser } from '../userdata/deleteUser.ts';
import { countView } from '../userdata/views.ts';

type Account = NonNullable<Viewer>;

function recordImpression(core: Core, _viewer: Account, data: unknown): object {
  const { newsUuid } = (data ?? {}) as { newsUuid?: unknown };
  // One to 64 letters, digits, underscores or hyphens, so neither a slash nor a dot gets into the
  // id.
  if (typeof newsUuid !== 'string' || !/^[\w-]{1,64}$/.test(newsUuid)) {
    throw new HttpError(400, 'functions/invalid-argument', 'newsUuid is missing.');
  }
  return countView(core, newsUuid);
}

const FUNCTIONS: Record<string, (core: Core, viewer: Account, data: unknown) => unknown> = {
  // The uid comes from the viewer and the sent data is ignored, so callers can delete no account
  // but their own.
  userDelete(core, { uid }) {
    deleteUser(core, uid);
    return 'deleted user';
  },
  recordNewsFeedImpression: recordImpression,
};

export function createFunctionsFacility(core: Core): Facility {
  return {
    async handle(request) {
      const name = /^\/services\/functions\/(\w+)$/.exec(request.path)?.[1];
      if (!name) return undefined;
      // The name comes from the path; without `hasOwn`, "constructor" would find what the object
      // inherits.
      const run = Object.hasOwn(FUNCTIONS, name) ? FUNCTIONS[name] : undefined;
      if (!run) throw new HttpError(404, 'functions/not-found', 'There is no such function.');
      const { data } = ((await request.json()) ?? {}) as { data?: unknown };
      const viewer = core.viewerOf(request);
      if (!viewer || viewer.isAnonymous) throw new HttpError(401, 'functions/unauthenticated', 'Sign in first.');
      return { body: { data: run(core, viewer, data) } };
    },
  };
}
