import { useEffect, useState } from 'react';
import { useLatest } from '@/core/hooks';
import { asked, type Asker } from '@/core/shared/asked';
import { beforeLeaving } from '../leavePhone';

type Writing = { me: Asker; text: string; before: string };

/**
 * A text that its owner opens to change, and saves by closing it, by leaving the screen or the account. No other account
 * ever gets it, and what wasn't changed here takes no newer text's place.
 */
export function useDraft(value: string, save: (me: Asker, text: string) => Promise<void>) {
  const [draft, setDraft] = useState<Writing | null>(null);
  const latest = useLatest({
    async saveDraft() {
      // Refused: the old text is shown again.
      if (draft?.me.isHere() && draft.text !== draft.before) await save(draft.me, draft.text).catch(() => {});
    },
  });
  useEffect(() => {
    const stop = beforeLeaving(() => latest.saveDraft());
    return () => {
      stop();
      void latest.saveDraft();
    };
  }, [latest]);
  const open = () => asked((me) => setDraft({ me, text: value, before: value }));
  return {
    isEditing: draft !== null,
    text: draft?.text ?? value,
    setText: (text: string) => setDraft((writing) => writing && { ...writing, text }),
    toggle() {
      void latest.saveDraft();
      if (draft) setDraft(null);
      else void open();
    },
  };
}

export type Draft = ReturnType<typeof useDraft>;
