import { createContext, type ComponentType } from 'react';
import type { SharedValue } from 'react-native-reanimated';
import { absurdCreate, absurdSharedValue } from '@/core/utils/placeholders';

export type InputFixedContextValue = {
  /** Names what is written here: its target in `inputFixedState`, and its text in `inputFixedDraft`. */
  identifier: string;
  /** The target that answers nothing in particular. */
  defaultInputId: string;
  /** The screen is in front, and the input isn't switched off. */
  focused: boolean;
  lockSend: boolean;
  /** Tells above the field why nothing can be sent. */
  LockSendElement: ComponentType;
  /** The dock's height at this moment, 0 while it is closed. */
  inputHeight: SharedValue<number>;
  disabled: boolean;
};

export const InputFixedContext = createContext<InputFixedContextValue>({
  identifier: '',
  defaultInputId: '',
  focused: false,
  lockSend: false,
  LockSendElement: absurdCreate('InputFixedProvider is missing'),
  inputHeight: absurdSharedValue,
  disabled: false,
});
