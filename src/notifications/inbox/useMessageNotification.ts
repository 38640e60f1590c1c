/*
 * Holds the stored messages as React state and follows the store from then on. A push that arrives
 * in front goes to CreateNotifications and never straight into the state: the list changes when
 * the store reports a change.
 */
import { useEffect, useState } from 'react';
import { logError } from '@/core/crashLog';
import { appState } from '@/platform/appState';
import { getMessaging, onMessage } from '@/platform/messaging';
import { CreateNotifications } from '../delivery/createNotification';
import { remoteMessageToNotificationBase } from '../records/conversions';
import type { NotificationBase } from '../records/types';
import { addDisplayNotifications } from './addMessage';
import { getMessagesStorage, messagesStorageUpdated } from './messagesStorage';

/** Everything in the inbox's store, and what arrives while the app is in front. */
export function useMessageNotification(): { messages: NotificationBase[] } {
  const [messages, setMessages] = useState(getMessagesStorage);

  useEffect(() => {
    // Listens before the first addDisplayed, so that what this adds to the store reaches the
    // state.
    const updates = messagesStorageUpdated(setMessages);
    const addDisplayed = () => void addDisplayNotifications().catch(logError);
    addDisplayed();
    // While the app was away, iOS may have shown more, so each return looks again.
    const returns = appState.subscribe((status) => status === 'active' && addDisplayed());
    const endForeground = onMessage(getMessaging(), (message) => {
      const record = remoteMessageToNotificationBase(message);
      // A push that can't be made into a record is dropped here.
      if (record) CreateNotifications.create(record).catch(logError);
    });
    return () => {
      updates.remove();
      returns.remove();
      endForeground();
    };
  }, []);

  return { messages };
}
