import { callService } from './request';
import { getViewerToken } from './session';

export type Functions = { readonly type: 'functions' };

const instance: Functions = { type: 'functions' };

export const getFunctions = (): Functions => instance;

/** A server function by its name; the call rejects when the function fails. */
export const httpsCallable =
  (_functions: Functions, name: string) =>
  async (data: unknown = null): Promise<{ data: unknown }> =>
    callService(`functions/${encodeURIComponent(name)}`, { data }, await getViewerToken());
