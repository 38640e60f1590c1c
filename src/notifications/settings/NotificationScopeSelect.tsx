import { useAtomValue } from 'jotai';
import { useRef, useState, type ComponentRef } from 'react';
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Modal } from '@/components/Modal';
import { safeAreaState } from '@/core/shared/layout';
import { useTranslate, type TextKey } from '@/core/shared/text';
import { getLayoutMeasure, type LayoutMeasure } from '@/core/utils';
import { createThemeStyles, testID, useTheme, useThemeStyles } from '@/theme';
import { icons } from '@/theme/icons';
import { THEME_SPACE } from '@/theme/palette';
import { SmallText } from '@/theme/texts';
import type { NotificationScope } from '../topics/scopes';

const OPTIONS: readonly NotificationScope[] = ['all', 'following'];

const LABELS: Record<'newFights' | 'news', Record<NotificationScope, TextKey>> = {
  newFights: {
    all: 'notifications.settings.scope.allNewEvents',
    following: 'notifications.settings.scope.boxersIFollow',
  },
  news: { all: 'notifications.settings.scope.allNews', following: 'notifications.settings.scope.breakingNews' },
};

const CHIP_HEIGHT = 28;

type NotificationScopeSelectProps = {
  value: NotificationScope;
  onChange: (scope: NotificationScope) => void;
  disabled?: boolean;
  variant?: keyof typeof LABELS;
};

/** A chip that unfolds into its choices where it stands. */
export function NotificationScopeSelect({
  value,
  onChange,
  disabled = false,
  variant = 'newFights',
}: NotificationScopeSelectProps) {
  const t = useTranslate();
  const styles = useThemeStyles(stylesTable);
  const chip = useRef<ComponentRef<typeof View>>(null);
  const [place, setPlace] = useState<LayoutMeasure>();
  const label = (scope: NotificationScope) => t(LABELS[variant][scope]);
  const close = () => setPlace(undefined);
  const choose = (scope: NotificationScope) => {
    onChange(scope);
    close();
  };
  const height = place?.height || CHIP_HEIGHT;
  const rowHeight = { height };
  // Near the lower edge of the screen the list moves up until all of it can be reached.
  const { bottom } = useAtomValue(safeAreaState);
  const lowest = useWindowDimensions().height - bottom - THEME_SPACE.md - height * (OPTIONS.length + 1);

  return (
    <View style={styles.line}>
      <Pressable
        ref={chip}
        role="button"
        {...testID('notification_scope', label(value))}
        aria-expanded={place !== undefined}
        disabled={disabled}
        hitSlop={8}
        style={[styles.chip, disabled && styles.disabled, place && styles.hidden]}
        onPress={() => void getLayoutMeasure(chip).then(setPlace)}
      >
        <SmallText style={styles.label}>{label(value)}</SmallText>
        <Chevron />
      </Pressable>
      <Modal animationType="fade" visible={place !== undefined} onPressOutside={close}>
        <View
          style={[styles.panel, place && { top: Math.min(place.pageY, lowest), left: place.pageX, minWidth: place.w }]}
        >
          <Pressable role="button" aria-label={label(value)} style={[styles.row, rowHeight]} onPress={close}>
            <SmallText style={styles.label}>{label(value)}</SmallText>
            <Chevron isUp />
          </Pressable>
          {OPTIONS.map((scope) => (
            <Pressable
              key={scope}
              role="menuitem"
              {...testID(`notification_scope_${scope}`, label(scope))}
              aria-checked={scope === value}
              style={[styles.row, rowHeight, scope === value && styles.chosen]}
              onPress={() => choose(scope)}
            >
              <SmallText style={[styles.label, scope === value && styles.bold]}>{label(scope)}</SmallText>
            </Pressable>
          ))}
        </View>
      </Modal>
    </View>
  );
}

function Chevron({ isUp = false }: { isUp?: boolean }) {
  const { color } = useTheme().theme;
  return (
    <View style={{ transform: [{ rotate: isUp ? '-90deg' : '90deg' }] }}>
      <icons.ChevronRight width={12} height={12} color={color} />
    </View>
  );
}

const stylesTable = createThemeStyles(({ background, card, radius, space }) =>
  StyleSheet.create({
    line: { flexDirection: 'row', marginTop: space.md },
    chip: {
      alignItems: 'center',
      backgroundColor: background,
      borderRadius: CHIP_HEIGHT / 2,
      flexDirection: 'row',
      flexShrink: 1,
      gap: space.sm,
      minHeight: CHIP_HEIGHT,
      paddingHorizontal: space.lg,
    },
    disabled: { opacity: 0.5 },
    hidden: { opacity: 0 },
    panel: {
      backgroundColor: card,
      borderRadius: radius.lg,
      boxShadow: '0 6px 24px rgba(0, 0, 0, 0.25)',
      overflow: 'hidden',
      position: 'absolute',
    },
    row: {
      alignItems: 'center',
      flexDirection: 'row',
      gap: space.sm,
      justifyContent: 'space-between',
      paddingHorizontal: space.lg,
    },
    chosen: { backgroundColor: background },
    label: { flexShrink: 1, fontSize: 13 },
    bold: { fontWeight: '700' },
  }),
);
