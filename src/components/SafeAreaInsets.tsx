import { useAtomValue } from 'jotai';
import { View } from 'react-native';

import { safeAreaState } from '@/core/shared/layout';

type Props = { active?: boolean };

/** As high as the device's top inset. */
export function SafeAreaTopInset({ active = true }: Props) {
  const { top } = useAtomValue(safeAreaState);
  return active ? <View style={{ height: top }} /> : null;
}

/** As high as the device's bottom inset. */
export function SafeAreaBottomInset({ active = true }: Props) {
  const { bottom } = useAtomValue(safeAreaState);
  return active ? <View style={{ height: bottom }} /> : null;
}
