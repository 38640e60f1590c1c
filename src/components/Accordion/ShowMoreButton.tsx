/*
 * Offers to show more or less of a section. It keeps no state of its own: a press only calls the
 * handler, and the title changes once the shared flag does.
 */
import type { DerivedValue } from 'react-native-reanimated';

import { ButtonTitle } from '@/components/buttons/ButtonTitle';
import { useTranslate } from '@/core/shared/text';
import { useTheme } from '@/theme/context';

import { useSharedFlag } from './useSharedFlag';

/**
 * The flag starts as false, so the first title is the one for more.
 */
export function ShowMoreButton({ open, onPress }: { open: DerivedValue<boolean>; onPress: () => void }) {
  const t = useTranslate();
  const { blockDescription, space } = useTheme().theme;
  return (
    <ButtonTitle
      alt
      title={t(useSharedFlag(open) ? 'showLess' : 'showMore')}
      backgroundColors={blockDescription.readMoreBackground}
      titleColor={blockDescription.readMoreTitleColor}
      containerStyle={{ marginTop: space.md }}
      style={{ justifyContent: 'center' }}
      onPress={onPress}
    />
  );
}
