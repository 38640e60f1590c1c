import * as v from 'valibot';
import type { ApiMode } from '@/core/admin/flags';
import type { Asker } from '@/core/shared/asked';
import { optional, read } from '../schemas';
import { getIdentifiedUser, UserDataApiError } from './client';
import { callDirectly } from './direct';

const APPLE_RELAY_DOMAIN = '@privaterelay.appleid.com';

/** An address that Apple made up to hide the person's own. */
export const isAppleRelayEmail = (email: string | null | undefined): boolean =>
  (email ?? '').trim().toLowerCase().endsWith(APPLE_RELAY_DOMAIN);

const sentMail = v.object({ sent: optional(v.boolean()) });
const proof = v.object({ custom_token: optional(v.string()) });

/** Has a one-time link sent to the account's address; fails with the service's own words. */
export async function requestMagicLink(
  mode: ApiMode,
  email: string,
  continueUrl?: string,
): Promise<v.InferOutput<typeof sentMail> | null> {
  const body = { email, continue_url: continueUrl };
  const { isOk, status, data, error } = await callDirectly(mode, '/v2/auth/magic-link/request', { body });
  if (!isOk) {
    const code = typeof error.code === 'string' ? error.code : undefined;
    const words = typeof error.message === 'string' ? error.message : '';
    throw new UserDataApiError(status, code, words || code || `HTTP ${status}`, words !== '');
  }
  return read(sentMail, data) ?? null;
}

/** The proof for the authentication service that a link's token stands for; null when the service takes it no more. */
export async function consumeMagicLink(mode: ApiMode, token: string): Promise<v.InferOutput<typeof proof> | null> {
  const { isOk, data } = await callDirectly(mode, '/v2/auth/magic-link/consume', { body: { token } });
  return (isOk && read(proof, data)) || null;
}

/** Joins the asker's account with what the service knows of the person; null when it refuses or they have none. */
export async function mergeAppAccount(me: Asker, mode: ApiMode, claimEmail?: string): Promise<unknown> {
  const token = me.isHere() ? await getIdentifiedUser()?.getIdToken() : undefined;
  if (!token) return null;
  const { isOk, data } = await callDirectly(mode, '/v2/me/merge', { token, body: { claim_email: claimEmail } });
  // What it accepted is done, whatever it says of it.
  return isOk ? (data ?? {}) : null;
}

/** Tells the service that this account is in use; gives the status of its answer. */
export async function syncAppAccount(mode: ApiMode, token: string): Promise<{ isOk: boolean; status: number }> {
  return callDirectly(mode, '/v2/me/sync', { method: 'POST', token });
}
