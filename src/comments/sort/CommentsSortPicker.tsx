/*
 * Shows the present sort order and opens a menu to change it. The picker holds no order itself: a
 * choice goes out through `onChange` and comes back as `value`. Opening and closing drive the
 * shared value `focus` between 0 and 1, from which the title turns its arrow.
 */
import { useIsFocused } from '@react-navigation/native';
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  interpolate,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated';
import { useAdminKeySelector } from '@/core/admin/flags';
import { useTranslate } from '@/core/shared/text';
import { Select } from '@/platform/Select';
import { useTheme } from '@/theme';
import { icons } from '@/theme/icons';
import { H5 } from '@/theme/texts';
import type { CommentsSortType } from '../state';

/**
 * The first entry also supplies the label for a value that isn't listed.
 */
const commentsPickerSelectItems = [
  { label: 'Most popular', value: 'most_popular' },
  { label: 'Most recent', value: 'most_recent' },
  { label: 'My comments', value: 'my' },
] as const satisfies { label: string; value: CommentsSortType }[];

const labelOf = (value: CommentsSortType): string =>
  (commentsPickerSelectItems.find((item) => item.value === value) ?? commentsPickerSelectItems[0]).label;

type Props = {
  value: CommentsSortType;
  onChange: (value: CommentsSortType) => void;
  /** There are none to sort, unless those of others are left out. */
  isEmpty: boolean;
};

/** Chooses which comments come first, where that is offered. */
export function CommentsSortPicker({ value, onChange, isEmpty }: Props) {
  const isOffered = useAdminKeySelector('isShowCommentsSort');
  const t = useTranslate();
  const { dark } = useTheme();
  const isFocused = useIsFocused();
  const focus = useSharedValue(0);
  const onOpenChange = useCallback((isOpen: boolean) => focus.set(withTiming(isOpen ? 1 : 0)), [focus]);
  // Under 'my' the list can be empty although others have written. Hiding the picker then would
  // leave no way back to their comments.
  if (!isOffered || (isEmpty && value !== 'my')) return null;
  return (
    <Select
      label={labelOf(value)}
      closeLabel={t('chat.action.close')}
      items={commentsPickerSelectItems}
      value={value}
      onChange={onChange}
      onOpenChange={onOpenChange}
      isFocused={isFocused}
      isDark={dark}
    >
      <CommentsSortPickerTitle value={value} focus={focus} />
    </Select>
  );
}

/** The present choice; `focus` turns its mark up while the others are shown. */
function CommentsSortPickerTitle({ value, focus }: Pick<Props, 'value'> & { focus: SharedValue<number> }) {
  const { color } = useTheme().theme;
  // The chevron points right by itself, so 90 degrees turn it down while closed and 270 turn it up
  // while open; halfway through it is at 180.
  const turned = useAnimatedStyle(() => ({
    transform: [{ rotate: `${interpolate(focus.get(), [0, 1], [90, 270])}deg` }],
  }));
  return (
    <View style={styles.row}>
      <H5>{labelOf(value)}</H5>
      <Animated.View style={turned}>
        <icons.ChevronRight width={14} height={14} color={color} />
      </Animated.View>
    </View>
  );
}

/**
 * `pointerEvents` 'none' lets presses pass through the title to the select around it.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: 4, pointerEvents: 'none' },
});
