/*
 * Stands in for a push service: apps register a device, get a token and subscribe to topics, and
 * `send` passes a message on to the open apps that match. Devices are kept in the journal, while
 * delivery goes through the hub, which asks a test for each app's id whether it is wanted.
 */
import { randomUUID } from 'node:crypto';
import { HttpError, type Facility } from '../http.ts';
import type { Core } from '../userdata/core.ts';
import type { SocketHub } from '../userdata/socket.ts';

type PushDevice = { token: string; topics: string[] };

export type PushOrder = {
  /** `notification` with `title` and `body`, `data` with texts by name, or both. */
  message: object;
  /** "foreground", "background", "opened" or "launch"; the app's own state decides without it. */
  arrival?: string;
  /** Only devices that subscribed to it. */
  topic?: string;
  /** Only devices whose token is in this person's record. */
  person?: string;
};

export type PushService = Facility & {
  send(order: PushOrder): number;
  /** How many apps listen at the moment. */
  countOpen(): number;
  /** Gives the devices new tokens and tells them. */
  renewTokens(): void;
  /**
   * While true, requests from devices end in a 503; `send` goes on working.
   */
  isFailing: boolean;
};

export function createPushFacility(core: Core, hub: SocketHub): PushService {
  const devices = core.journal.table<PushDevice>('push_devices');

  const service: PushService = {
    isFailing: false,
    send({ message, arrival, topic, person }) {
      // A person without a record leaves `fcmTokens` undefined, so an order for them matches no
      // device.
      const { fcmTokens } = (person && core.documents.read(`users/${person}`)) || {};
      const isWanted = (id: string) => {
        const device = devices.get(id);
        const isPersons = Array.isArray(fcmTokens) && fcmTokens.includes(device?.token);
        // Both limits must hold when both are given. With neither, even an app that has no entry
        // in `devices` is wanted.
        return (!topic || device?.topics.includes(topic) === true) && (!person || isPersons);
      };
      // Placed before the spread below, so an id inside `message` wins over this one.
      const messageId = `0:${core.now()}%${randomUUID().slice(0, 8)}`;
      return hub.push({ message: { messageId, ...message }, arrival }, isWanted);
    },
    countOpen() {
      let count = 0;
      // The test refuses each app after counting it, so nothing is sent.
      hub.push({}, () => {
        count += 1;
        return false;
      });
      return count;
    },
    renewTokens() {
      // Walks over a copy, because the loop writes to the same table.
      for (const [id, device] of [...devices.entries()]) {
        const token = randomUUID();
        // Orders for a person miss this device until the new token is in that person's record.
        devices.set(id, { ...device, token });
        hub.push({ token }, (known) => known === id);
      }
    },
    async handle(request) {
      const name = /^\/services\/messaging\/(token|topics|deletion)$/.exec(request.path)?.[1];
      if (!name) return undefined;
      if (service.isFailing) throw new HttpError(503, 'messaging/unknown', 'The FCM Token is not ready.');
      const {
        device: id,
        topic,
        on,
      } = ((await request.json()) ?? {}) as { device?: unknown; topic?: unknown; on?: unknown };
      if (typeof id !== 'string' || !id) throw new HttpError(400, 'messaging/invalid-argument');
      if (name === 'deletion') {
        devices.delete(id);
        return { body: {} };
      }
      // A copy, so the stored entry stays untouched until `set`. A device that asks for a topic
      // first gets its token here as well.
      const device = { ...(devices.get(id) ?? { token: randomUUID(), topics: [] }) };
      if (name === 'topics') {
        // Taken out before it may be added again, so subscribing twice leaves one entry. Anything
        // but `on: true` unsubscribes.
        const others = device.topics.filter((item) => item !== topic);
        device.topics = on === true && typeof topic === 'string' ? [...others, topic] : others;
      }
      devices.set(id, device);
      return { body: name === 'token' ? { token: device.token } : {} };
    },
  };
  return service;
}
