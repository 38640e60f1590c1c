import { useState } from 'react';
import { useAnimatedReaction } from 'react-native-reanimated';
import type { DerivedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

/** A flag of the UI thread for a component that draws by it. */
export function useSharedFlag(value: DerivedValue<boolean>): boolean {
  const [flag, setFlag] = useState(false);
  useAnimatedReaction(
    () => value.get(),
    (now, before) => {
      if (now !== (before ?? false)) scheduleOnRN(setFlag, now);
    },
  );
  return flag;
}
