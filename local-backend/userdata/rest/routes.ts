import { HttpError, matchPath, type Facility, type ServiceRequest } from '../../http.ts';
import type { Viewer } from '../access.ts';
import type { Core } from '../core.ts';
import { isSayable } from '../limits.ts';

export type Call = {
  /** The signed-in person; for calls open to everybody there may be none. */
  viewer: Viewer;
  /** The person's id; empty without one. */
  uid: string;
  params: Record<string, string>;
  query: URLSearchParams;
  body: Record<string, unknown>;
};

export type Answer = { data: unknown; meta?: unknown };

/** "account" means signed in and not anonymous; "admin" needs the role as well. */
export type Access = 'everybody' | 'account' | 'admin';

export type Route = [method: string, path: string, access: Access, answer: (call: Call) => unknown];

export const notFound = (code = 'NOT_FOUND', message = 'There is no such record.'): never => {
  throw new HttpError(404, code, message);
};

export const invalid = (message: string): never => {
  throw new HttpError(422, 'VALIDATION_ERROR', message);
};

export const forbidden = (message = 'This is not yours to change.'): never => {
  throw new HttpError(403, 'FORBIDDEN', message);
};

export const textOf = (value: unknown, name: string): string =>
  typeof value === 'string' && value.trim() ? value.trim() : invalid(`${name} is missing.`);

/** What somebody says, in a message or a comment. */
export const saidIn = (value: unknown): string =>
  isSayable(value) ? value.trim() : invalid('body must be a text of at most 10,000 characters.');

export const idOf = (value: unknown, name: string): number =>
  typeof value === 'number' && Number.isInteger(value) && value > 0 ? value : invalid(`${name} is no id.`);

/** An answer that is a page of a list; plain values become the envelope's data. */
export class Page {
  readonly data: unknown[];
  readonly pagination: { has_more: boolean; next_cursor: string | null };

  constructor(data: unknown[], pagination: Page['pagination']) {
    this.data = data;
    this.pagination = pagination;
  }
}

/** Newest first, from where the last page ended. */
export function pageOf<T extends { id: string; created_at: number }>(
  records: T[],
  query: URLSearchParams,
  toDto: (record: T) => unknown,
): Page {
  const limit = Math.min(Math.max(Number(query.get('limit')) || 20, 1), 100);
  const isBefore = (a: T, b: { created_at: number; id: string }) =>
    a.created_at < b.created_at || (a.created_at === b.created_at && a.id < b.id);
  const [time = '', id = ''] = (query.get('cursor') ?? '').split('_');
  const sorted = records
    .filter((record) => !id || isBefore(record, { created_at: Number(time), id }))
    .sort((a, b) => (isBefore(a, b) ? 1 : -1));
  const page = sorted.slice(0, limit);
  const last = page.at(-1);
  const hasMore = sorted.length > page.length;
  return new Page(page.map(toDto), {
    has_more: hasMore,
    next_cursor: hasMore && last ? `${last.created_at}_${last.id}` : null,
  });
}

function viewerOf(core: Core, request: ServiceRequest): Viewer {
  const token = request.headers['x-firebase-id-token'];
  return token ? core.viewerOfToken(token) : core.viewerOf(request);
}

function checkAccess(access: Access, viewer: Viewer): void {
  if (access === 'everybody') return;
  if (!viewer || viewer.isAnonymous) throw new HttpError(401, 'UNAUTHENTICATED', 'Sign in first.');
  if (access === 'admin' && !viewer.isAdmin) forbidden('Only administrators may do this.');
}

export function createRestFacility(core: Core, routes: Route[]): Facility {
  return {
    async handle(request) {
      if (!request.host) return undefined;
      for (const [method, path, access, answer] of routes) {
        const params = method === request.method ? matchPath(path, request.path) : undefined;
        if (!params) continue;
        const body = ((await request.json()) ?? {}) as Record<string, unknown>;
        const viewer = viewerOf(core, request);
        checkAccess(access, viewer);
        const result = await answer({ viewer, uid: viewer?.uid ?? '', params, query: request.query, body });
        if (result instanceof Page) return { body: { data: result.data, meta: { pagination: result.pagination } } };
        return result === undefined ? { status: 204 } : { body: { data: result } };
      }
      return undefined;
    },
  };
}
