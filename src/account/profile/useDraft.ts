import { useEffect, useState } from 'react';
import { useLatest } from '@/core/hooks';
import { auth } from '@/platform/auth';
import { beforeLeaving } from '../leavePhone';

type Writing = { uid: string | undefined; text: string; before: string };

/**
 * A text that its owner opens to change, and saves by closing it, by leaving the screen or the account. No other account
 * ever gets it, and what wasn't changed here takes no newer text's place.
 */
export function useDraft(value: string, save: (text: string) => Promise<void>) {
  const [draft, setDraft] = useState<Writing | null>(null);
  const latest = useLatest({
    async saveDraft() {
      const isOwn = draft?.uid === auth().currentUser?.uid;
      // Refused: the old text is shown again.
      if (draft && isOwn && draft.text !== draft.before) await save(draft.text).catch(() => {});
    },
  });
  useEffect(() => {
    const stop = beforeLeaving(() => latest.saveDraft());
    return () => {
      stop();
      void latest.saveDraft();
    };
  }, [latest]);
  return {
    isEditing: draft !== null,
    text: draft?.text ?? value,
    setText: (text: string) => setDraft((open) => open && { ...open, text }),
    toggle() {
      void latest.saveDraft();
      setDraft(draft ? null : { uid: auth().currentUser?.uid, text: value, before: value });
    },
  };
}

export type Draft = ReturnType<typeof useDraft>;
