import { createContext, type ComponentType } from 'react';
import type { SharedValue } from 'react-native-reanimated';
import { absurdCreate, absurdSharedValue } from '@/core/utils/placeholders';
import type { InputFixedEmitter } from './emitter';

export type InputFixedContextValue = InputFixedEmitter & {
  /** Names the provider's target in `inputFixedState`. */
  identifier: string;
  /** Who gets a text that answers nothing in particular. */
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

const MISSING = 'InputFixedProvider is missing';

export const InputFixedContext = createContext<InputFixedContextValue>({
  identifier: '',
  defaultInputId: '',
  focused: false,
  inputFixedEmit: absurdCreate(MISSING),
  inputFixedEmitSend: absurdCreate(MISSING),
  inputFixedSubscription: absurdCreate(MISSING),
  inputFixedSendSubscription: absurdCreate(MISSING),
  lockSend: false,
  LockSendElement: absurdCreate(MISSING),
  inputHeight: absurdSharedValue,
  disabled: false,
});
