/*
 * Turns the stored push topics and the remote config into JSON text; a topic without a boolean
 * value appears as false.
 */
import { topicsStorage } from '@/notifications/topicsStorage';
import { remoteConfig } from '@/platform/remoteConfig';
import { toJson } from '../cards/toJson';

/** The device's choices of push topics. */
export const dumpTopics = (): string =>
  toJson(Object.fromEntries(topicsStorage.getAllKeys().map((key) => [key, topicsStorage.getBoolean(key) ?? false])));

export const dumpRemoteConfig = (): string => toJson(remoteConfig.getAll());
