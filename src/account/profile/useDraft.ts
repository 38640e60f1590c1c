import { useEffect, useState } from 'react';
import { useLatest } from '@/core/hooks';

/** A text that its owner opens to change, and saves by closing it or leaving the screen. */
export function useDraft(value: string, save: (text: string) => Promise<void>) {
  const [draft, setDraft] = useState<string | null>(null);
  const latest = useLatest({
    saveDraft() {
      // Refused: the old text is shown again.
      if (draft !== null) save(draft).catch(() => {});
    },
  });
  useEffect(() => () => latest.saveDraft(), [latest]);
  return {
    isEditing: draft !== null,
    text: draft ?? value,
    setText: setDraft,
    toggle() {
      latest.saveDraft();
      setDraft(draft === null ? value : null);
    },
  };
}

export type Draft = ReturnType<typeof useDraft>;
