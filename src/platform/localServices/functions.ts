import type { Functions } from '../types/functions';
import { callService } from './request';
import { getViewerToken } from './session';

const instance: Functions = { type: 'functions' };

export const getFunctions = (): Functions => instance;

export const httpsCallable =
  (_functions: Functions, name: string) =>
  async (data: unknown = null): Promise<{ data: unknown }> =>
    callService(`functions/${encodeURIComponent(name)}`, { data }, await getViewerToken());
