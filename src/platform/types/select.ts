import type { ReactNode } from 'react';

export type SelectProps<Value extends string> = {
  /** For screen readers. */
  label: string;
  /** Names the way out without another choice. */
  closeLabel: string;
  items: readonly { label: string; value: Value }[];
  value: Value;
  onChange: (value: Value) => void;
  /** The choices are on the screen, or gone again. */
  onOpenChange: (isOpen: boolean) => void;
  /** Its screen is on top; the choices close with that. */
  isFocused: boolean;
  isDark: boolean;
  children: ReactNode;
};
