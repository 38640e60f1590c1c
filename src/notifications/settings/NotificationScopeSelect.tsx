/*
 * Draws the current scope as a chip and, on a press, lays a panel of choices over it in a modal
 * sheet. The chip is measured first, and the panel takes its position, least width and row height
 * from that, so that it seems to grow out of the chip. While the panel is mounted it reports
 * itself open, which makes the chip beneath transparent. A choice goes to the caller through
 * `onChange`; the chip's text changes only when the caller passes a new `value`.
 */
import { useAtomValue } from 'jotai';
import { useEffect, useRef, useState, type ComponentRef, type RefObject } from 'react';
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Modal } from '@/components/Modal';
import { useOpenSheet } from '@/components/screens/SheetHost';
import { safeAreaState } from '@/core/shared/layout';
import { useTranslate, type TextKey } from '@/core/shared/text';
import { getLayoutMeasure, type LayoutMeasure } from '@/core/utils';
import { createThemeStyles, testID, useTheme, useThemeStyles } from '@/theme';
import { icons } from '@/theme/icons';
import { THEME_SPACE } from '@/theme/palette';
import { SmallText } from '@/theme/texts';
import type { NotificationScope } from '../topics/scopes';

/**
 * The order of the rows in the panel. The length also counts in the panel's height, so another
 * option moves its lowest position up.
 */
const OPTIONS: readonly NotificationScope[] = ['all', 'following'];

const LABELS: Record<'newFights' | 'news', Record<NotificationScope, TextKey>> = {
  newFights: {
    all: 'notifications.settings.scope.allNewEvents',
    following: 'notifications.settings.scope.boxersIFollow',
  },
  news: { all: 'notifications.settings.scope.allNews', following: 'notifications.settings.scope.breakingNews' },
};

/**
 * The least height of the chip, and the height of a row when the measured one is 0. Half of it
 * rounds the chip's ends.
 */
const CHIP_HEIGHT = 28;

/**
 * The value belongs to the caller. `variant` changes the wording only, not the scopes on offer.
 */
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
  const [isOpen, setOpen] = useState(false);
  const open = useOpenSheet();
  const unfold = async () => {
    // The sheet opens only after the measuring, so the panel has a place from its first drawing
    // on.
    const place = await getLayoutMeasure(chip);
    open((onClose) => <Choices {...{ value, variant, chip, place, onChange, onClose, onOpen: setOpen }} />);
  };
  const label = t(LABELS[variant][value]);
  return (
    <View style={styles.line}>
      <Pressable
        ref={chip}
        role="button"
        {...testID('notification_scope', label)}
        aria-expanded={isOpen}
        disabled={disabled}
        hitSlop={8}
        style={[styles.chip, disabled && styles.disabled, isOpen && styles.hidden]}
        onPress={() => void unfold()}
      >
        <SmallText style={styles.label}>{label}</SmallText>
        <Chevron />
      </Pressable>
    </View>
  );
}

type ChoicesProps = Required<Pick<NotificationScopeSelectProps, 'value' | 'onChange' | 'variant'>> & {
  /**
   * Kept besides `place`, because the chip has to be measured again when the window changes its
   * size.
   */
  chip: RefObject<ComponentRef<typeof View> | null>;
  /** Of the chip, when it was pressed. */
  place: LayoutMeasure;
  onOpen: (isOpen: boolean) => void;
  onClose: () => void;
};

function Choices({ value, variant, chip, place: first, onChange, onOpen, onClose }: ChoicesProps) {
  const t = useTranslate();
  const styles = useThemeStyles(stylesTable);
  // Starts with the measure from the press; later ones replace it.
  const [place, setPlace] = useState(first);
  const { width, height: windowHeight } = useWindowDimensions();
  // A turned device has the chip elsewhere.
  useEffect(() => void getLayoutMeasure(chip).then(setPlace), [chip, width, windowHeight]);
  // The cleanup runs however the panel goes away, by a choice, a press outside or an unmount, so
  // the chip can't stay hidden. `onOpen` is a state setter and keeps its identity, so this doesn't
  // run again at each drawing.
  useEffect(() => {
    onOpen(true);
    return () => onOpen(false);
  }, [onOpen]);

  const label = (scope: NotificationScope) => t(LABELS[variant][scope]);
  const height = place.height || CHIP_HEIGHT;
  const rowHeight = { height };
  // Near the lower edge of the screen the list moves up until all of it can be reached.
  const { bottom } = useAtomValue(safeAreaState);
  // The panel has one row more than there are options, for the heading that repeats the current
  // label. Say the window is 800 high, the inset 34, the space 12 and a row 28: 800 - 34 - 12 - 28
  // * 3 = 670. A chip at 700 then gets its panel at 670, while one at 300 keeps 300.
  const lowest = windowHeight - bottom - THEME_SPACE.md - height * (OPTIONS.length + 1);
  return (
    <Modal animationType="fade" onPressOutside={onClose}>
      <View style={[styles.panel, { top: Math.min(place.pageY, lowest), left: place.pageX, minWidth: place.w }]}>
        <Pressable role="button" aria-label={label(value)} style={[styles.row, rowHeight]} onPress={onClose}>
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
            onPress={() => {
              // Pressing the scope that is already chosen reports it, too; a press on the heading
              // row only closes.
              onChange(scope);
              onClose();
            }}
          >
            <SmallText style={[styles.label, scope === value && styles.bold]}>{label(scope)}</SmallText>
          </Pressable>
        ))}
      </View>
    </Modal>
  );
}

/**
 * The icon points right, so a quarter turn clockwise makes it point down, and one the other way
 * makes it point up.
 */
function Chevron({ isUp = false }: { isUp?: boolean }) {
  const { color } = useTheme().theme;
  return (
    <View style={{ transform: [{ rotate: isUp ? '-90deg' : '90deg' }] }}>
      <icons.ChevronRight width={12} height={12} color={color} />
    </View>
  );
}

/**
 * One table for the chip and the panel, so that `label` looks the same in both. `hidden` works by
 * opacity: the chip keeps its room in the layout, and can still be measured while the panel covers
 * it.
 */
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
