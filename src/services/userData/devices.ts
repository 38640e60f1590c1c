import * as v from 'valibot';
import type { Asker } from '@/core/shared/asked';
import { getDistributionChannel } from '@/core/shared/distributionChannel';
import { auth } from '@/platform/auth';
import { device } from '@/platform/device';
import { os } from '@/platform/os';
import { getInstallationId, getStoredApiMode } from '../api/apiMode';
import { pathSegment } from '../api/query';
import { read, sentText } from '../schemas';
import {
  apiRequest,
  getStoredLanguage,
  getStoredTheme,
  isAccountSignedIn,
  userApiFetch,
  UserDataApiError,
  withBody,
} from './client';
import { outgoing } from './outbox';
import { type UserDataWriteResult, writeUserData } from './write';

const deviceFields = v.object({
  theme: v.optional(v.string()),
  language: v.optional(v.string()),
  fcm_token: v.optional(v.string()),
  permission_status: v.optional(v.literal('granted')),
  installation_id: v.optional(v.string()),
});
type DeviceFields = v.InferOutput<typeof deviceFields>;
export type DevicePayload = DeviceFields & {
  app_version: string;
  distribution_channel?: 'ios' | 'play' | 'direct';
  environment: 'staging' | 'production';
  platform?: 'ios' | 'android';
};

const deviceAnswer = v.object({ theme: sentText, language: sentText });
export type DeviceRecord = v.InferOutput<typeof deviceAnswer>;

const DEVICES = '/v2/me/devices';

export const devicePath = (id: string): string => `${DEVICES}/${pathSegment(id)}`;

export function getDeviceBasePayload({ stage, local } = getStoredApiMode()): DevicePayload {
  const channel = getDistributionChannel();
  return {
    app_version: device.readableVersion(),
    distribution_channel: channel === 'unknown' ? undefined : channel,
    environment: stage || local ? 'staging' : 'production',
    platform: os,
  };
}

/** Registers this installation with the signed-in account, or brings its record up to date. */
export async function upsertDevice(fields: DeviceFields = {}, mode = getStoredApiMode()): Promise<DeviceRecord | null> {
  const { installation_id = getInstallationId(), ...others } = fields;
  const body = { ...getDeviceBasePayload(mode), ...others, installation_id };
  return read(deviceAnswer, await userApiFetch(DEVICES, withBody('POST', body), mode)) ?? null;
}

/** Takes an installation from the signed-in account, or from the one whose ID token is the proof. */
export function deleteDevice(id = getInstallationId(), mode = getStoredApiMode(), proof?: string): Promise<unknown> {
  const headers = proof ? { Authorization: `Bearer ${proof}` } : undefined;
  return apiRequest(devicePath(id), { method: 'DELETE', headers }, mode, proof ? 'optional' : 'required');
}

/** Runs a call for this installation; when the service doesn't know it, registers it and tries once more. */
export async function withDevice<T>(operation: (installationId: string) => Promise<T>): Promise<T> {
  const id = getInstallationId();
  const uid = auth().currentUser?.uid;
  try {
    return await operation(id);
  } catch (error) {
    const isUnknown = error instanceof UserDataApiError && error.code === 'DEVICE_NOT_FOUND';
    // The call was the earlier user's; it changes nothing for the next.
    if (!isUnknown || auth().currentUser?.uid !== uid) throw error;
    await upsertDevice();
    if (auth().currentUser?.uid !== uid) throw error;
    return operation(id);
  }
}

/** What the device stores of its choices, below the given fields. */
export function withLocalSettings(fields: DeviceFields = {}): DeviceFields {
  const theme = getStoredTheme();
  const language = getStoredLanguage();
  return { ...(theme && { theme }), ...(language && { language }), ...fields };
}

export const upsertCurrentDevice = (fields?: DeviceFields): Promise<DeviceRecord | null> =>
  upsertDevice(withLocalSettings(fields));

const ownDevice = { label: 'devices_prefs:mysql', subjectOf: () => 'device' };

/** What the account knows of this device; fields that aren't given follow the device's settings. */
export const deviceRecord = outgoing('device', {
  ...ownDevice,
  params: deviceFields,
  join: (earlier, later) => ({ ...earlier, ...later }),
  send: upsertCurrentDevice,
});

/** Takes this device from an account that may have left it before there was a connection. */
export const deviceRemoval = outgoing('device removal', {
  ...ownDevice,
  params: v.object({
    uid: v.string(),
    id: v.string(),
    mode: v.object({ stage: v.boolean(), vultr: v.boolean(), local: v.boolean() }),
    proof: v.string(),
  }),
  send: ({ id, mode, proof }) =>
    deleteDevice(id, mode, proof).catch((error: unknown) => {
      // Somebody else has it by now, or nobody had.
      if (!(error instanceof UserDataApiError) || error.code !== 'DEVICE_NOT_FOUND') throw error;
    }),
  isOfDevice: true,
});

export async function syncDeviceToMysql(me: Asker, fields: DeviceFields = {}): Promise<UserDataWriteResult | null> {
  if (!isAccountSignedIn() || !me.isHere()) return null;
  return writeUserData('devices_prefs', { toMysql: () => void deviceRecord.keep(fields) });
}

export const syncDeviceTheme = (me: Asker, theme: string): Promise<UserDataWriteResult | null> =>
  syncDeviceToMysql(me, { theme });
