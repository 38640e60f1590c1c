import { useState } from 'react';

/** A text that its owner opens to change, and saves by closing it. */
export function useDraft(value: string, save: (text: string) => Promise<void>) {
  const [draft, setDraft] = useState<string | null>(null);
  const isEditing = draft !== null;
  return {
    isEditing,
    text: draft ?? value,
    setText: setDraft,
    toggle() {
      if (isEditing) {
        save(draft).catch(() => {
          // Refused: the old text is shown again.
        });
      }
      setDraft(isEditing ? null : value);
    },
  };
}

export type Draft = ReturnType<typeof useDraft>;
