/*
 * Registers the installations of an account and keeps their theme, language, notification
 * preferences and followed events and boxers. Later requests for a device go through one ownership
 * check, and each change is stored as a new copy with a fresh time. That time decides which device
 * passes its choices on when the account registers another one.
 */
import type { Core } from '../core.ts';
import { idOf, invalid, notFound, type Call, type Route } from './routes.ts';

type Preference = { type: string; enabled: boolean };

export type Device = {
  installation_id: string;
  uid: string;
  updated_at: number;
  /** Signed out; its choices are where the account's next device starts. */
  isRemoved?: boolean;
  theme?: string;
  language?: string;
  /**
   * Holds only names from FIELDS, and only those that were sent as text.
   */
  fields: Record<string, string>;
  preferences: Preference[];
  events: number[];
  boxers: number[];
};

const FIELDS = ['app_version', 'distribution_channel', 'environment', 'platform', 'fcm_token', 'permission_status'];

/**
 * The fallback to an empty object lets null and undefined fail the test instead of throwing.
 */
const isPreference = (value: unknown): value is Preference => {
  const { type, enabled } = (value ?? {}) as Partial<Preference>;
  return typeof type === 'string' && typeof enabled === 'boolean';
};

export function deviceRoutes(core: Core): Route[] {
  const devices = core.journal.table<Device>('devices');

  // Unknown, signed-out and other people's installations get the same answer.
  const own = ({ params, uid }: Call): Device => {
    const device = devices.get(params.id ?? '');
    return device?.uid === uid && !device.isRemoved
      ? device
      : notFound('DEVICE_NOT_FOUND', 'This installation is not registered.');
  };
  // Overwrites whatever updated_at it is given, which is why register can pass 0.
  const keep = (device: Device): Device => {
    const kept = { ...device, updated_at: core.now() };
    devices.set(kept.installation_id, kept);
    return kept;
  };
  // Signed-out devices count as well, so choices survive signing out and registering anew.
  const latestOf = (uid: string): Device | undefined =>
    [...devices.values()].filter((device) => device.uid === uid).sort((a, b) => b.updated_at - a.updated_at)[0];

  // Leaves out the other fields, fcm_token among them.
  const toDto = ({ installation_id, theme, language, fields }: Device) => ({
    installation_id,
    theme: theme ?? null,
    language: language ?? null,
    platform: fields.platform ?? null,
    environment: fields.environment ?? null,
  });

  function register({ uid, body }: Call) {
    const id = typeof body.installation_id === 'string' ? body.installation_id : invalid('installation_id is missing.');
    const known = devices.get(id);
    // A known device of this account goes on from its own choices. A new one, or one last used by
    // another account, starts from the account's latest device, or with empty lists if there is
    // none.
    const start = known?.uid === uid ? known : latestOf(uid);
    const texts = FIELDS.flatMap((name) => (typeof body[name] === 'string' ? [[name, body[name]]] : []));
    const choice = (name: 'theme' | 'language') => (typeof body[name] === 'string' ? body[name] : start?.[name]);
    // The record is built from scratch without isRemoved, so registering brings a signed-out
    // device back. Old fields are kept only for the same account, so another person's fcm_token is
    // not carried over.
    return toDto(
      keep({
        installation_id: id,
        uid,
        updated_at: 0,
        theme: choice('theme'),
        language: choice('language'),
        fields: { ...(known?.uid === uid && known.fields), ...Object.fromEntries(texts) },
        preferences: start?.preferences ?? [],
        events: start?.events ?? [],
        boxers: start?.boxers ?? [],
      }),
    );
  }

  // The kind is both the last part of the path and the name of the list in Device, so the two have
  // to stay equal.
  const follows = (kind: 'events' | 'boxers'): Route[] => {
    const path = `/v2/me/devices/:id/follows/${kind}`;
    const change = (call: Call, isOn: boolean) => {
      const id = idOf(Number(call.params.item), 'The followed record');
      const device = own(call);
      // Taking the id out first prevents duplicates: following 3 again turns [3, 7] into [7, 3].
      // Unfollowing something that is not in the list changes nothing in it.
      const others = device[kind].filter((known) => known !== id);
      keep({ ...device, [kind]: isOn ? [...others, id] : others });
    };
    return [
      ['GET', path, 'account', (call) => ({ [kind === 'events' ? 'event_ids' : 'boxer_ids']: own(call)[kind] })],
      ['PUT', `${path}/:item`, 'account', (call) => change(call, true)],
      ['DELETE', `${path}/:item`, 'account', (call) => change(call, false)],
    ];
  };

  return [
    ['POST', '/v2/me/devices', 'account', register],
    [
      'DELETE',
      '/v2/me/devices/:id',
      'account',
      (call) => {
        // Clears the fields, the token for messages included, but leaves preferences and follows
        // for latestOf to find.
        keep({ ...own(call), isRemoved: true, fields: {} });
      },
    ],
    ['GET', '/v2/me/devices/:id/preferences', 'account', (call) => ({ preferences: own(call).preferences })],
    [
      'PUT',
      '/v2/me/devices/:id/preferences',
      'account',
      (call) => {
        const { preferences } = call.body;
        // An empty list passes and clears all preferences, since the new list replaces the old one
        // as a whole.
        if (!Array.isArray(preferences) || !preferences.every(isPreference)) return invalid('preferences is no list.');
        keep({ ...own(call), preferences });
        return undefined;
      },
    ],
    ...follows('events'),
    ...follows('boxers'),
  ];
}
