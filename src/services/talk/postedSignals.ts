type Listener = (key: string) => void;

/** Listeners who leave or come while they are called count from the next call on. */
function createSignal() {
  const listeners = new Set<Listener>();
  return {
    subscribe(listener: Listener): () => void {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    notify(key: string): void {
      for (const listener of [...listeners]) {
        try {
          listener(key);
        } catch {
          // The others still want to know.
        }
      }
    },
  };
}

/** Tells of a message posted to a room through the service, by the room's id. */
export const { subscribe: subscribeChatPosted, notify: notifyChatPosted } = createSignal();

/** Tells of a comment posted through the service, by the key of its list. */
export const { subscribe: subscribeCommentsPosted, notify: notifyCommentsPosted } = createSignal();
