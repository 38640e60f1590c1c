import { HttpError, type ServiceRequest, type ServiceResponse } from '../http.ts';

export type RecordKind = 'events' | 'boxers' | 'posts';
export type Patch = Record<string, unknown>;

/** What a test changed on its own server. */
export type Control = {
  fail?: string;
  delay: number;
  patches: Record<RecordKind, Map<number, Patch>>;
};

export const createControl = (): Control => ({
  delay: 0,
  patches: { events: new Map(), boxers: new Map(), posts: new Map() },
});

const isRecord = (value: unknown): value is Patch =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/**
 * `{events: [{id, ...}], boxers, posts, fail: "status:500" | "network" | null, delay}`. Patched fields are laid over
 * the answers' own; a record with a new id joins the lists.
 */
export function applyControl(control: Control, body: unknown): void {
  if (!isRecord(body)) throw new HttpError(400, 'BAD_BODY');
  if (typeof body.delay === 'number') control.delay = body.delay;
  if ('fail' in body) control.fail = typeof body.fail === 'string' ? body.fail : undefined;
  for (const kind of ['events', 'boxers', 'posts'] as const) {
    const patches = body[kind] ?? [];
    if (!Array.isArray(patches)) throw new HttpError(400, 'BAD_BODY');
    for (const patch of patches) {
      if (!isRecord(patch) || typeof patch.id !== 'number') throw new HttpError(400, 'BAD_RECORD');
      control.patches[kind].set(patch.id, { ...control.patches[kind].get(patch.id), ...patch });
    }
  }
}

/** The answer that a test asked for in place of the real one, if any. */
export async function disturb(control: Control, request: ServiceRequest): Promise<ServiceResponse | undefined> {
  if (request.method !== 'GET') return undefined;
  if (control.delay) await new Promise((resolve) => setTimeout(resolve, control.delay));
  if (!control.fail) return undefined;
  // The server cuts the connection at 599.
  const status = control.fail === 'network' ? 599 : Number(control.fail.replace('status:', '')) || 500;
  return { status, body: { error: 'The content service was told to fail' } };
}
