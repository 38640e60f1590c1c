import { HttpError, type Facility } from '../http.ts';
import type { Viewer } from '../userdata/access.ts';
import type { Core } from '../userdata/core.ts';
import { countView } from '../userdata/views.ts';

type Account = NonNullable<Viewer>;

const PERSONAL_TABLES = ['devices', 'scorecards'];

function deleteUser(core: Core, { uid }: Account): string {
  const { documents, journal, accounts } = core;
  const cards = documents.query({ collection: 'scorecards', filters: [{ field: 'user_id', op: '==', value: uid }] });
  const own = [`users/${uid}`, `usersPublic/${uid}`, `surveyV2/${uid}`, ...cards.map(({ path }) => path)];
  documents.commit(own.map((path) => ({ kind: 'delete', path })));
  for (const name of PERSONAL_TABLES) {
    const table = journal.table<{ uid: string }>(name);
    for (const [key, record] of [...table.entries()]) if (record.uid === uid) table.delete(key);
  }
  accounts.delete(uid);
  return 'deleted user';
}

function recordImpression(core: Core, _viewer: Account, data: unknown): object {
  const { newsUuid } = (data ?? {}) as { newsUuid?: unknown };
  if (typeof newsUuid !== 'string' || !/^[\w-]{1,64}$/.test(newsUuid)) {
    throw new HttpError(400, 'functions/invalid-argument', 'newsUuid is missing.');
  }
  return countView(core, newsUuid);
}

const FUNCTIONS: Record<string, (core: Core, viewer: Account, data: unknown) => unknown> = {
  userDelete: deleteUser,
  recordNewsFeedImpression: recordImpression,
};

export function createFunctionsFacility(core: Core): Facility {
  return {
    async handle(request) {
      const name = /^\/services\/functions\/(\w+)$/.exec(request.path)?.[1];
      if (!name) return undefined;
      const run = Object.hasOwn(FUNCTIONS, name) ? FUNCTIONS[name] : undefined;
      if (!run) throw new HttpError(404, 'functions/not-found', 'There is no such function.');
      const viewer = core.viewerOf(request);
      if (!viewer || viewer.isAnonymous) throw new HttpError(401, 'functions/unauthenticated', 'Sign in first.');
      const { data } = ((await request.json()) ?? {}) as { data?: unknown };
      return { body: { data: run(core, viewer, data) } };
    },
  };
}
