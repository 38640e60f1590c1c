/*
 * Draws a search row: a controlled text field with optional clear, reset, filter and cancel
 * buttons beside the text. The text and the filter state belong to the parent, which hears of
 * edits through onChangeText and passes the new value back; the focus that colours the border is
 * kept here. Buttons that turn up later zoom in through Appearing, while those present at the
 * first render stand there at once, because LayoutAnimationConfig skips their entering.
 */
import { useState, type ComponentRef, type Ref } from 'react';
import { StyleSheet, TextInput, TouchableOpacity, useWindowDimensions, View, type ViewProps } from 'react-native';
import Animated, { LayoutAnimationConfig, ZoomIn, ZoomOut } from 'react-native-reanimated';
import { useTranslate } from '@/core/shared/text';
import { keepFocus } from '@/platform/keepFocus';
import { getAccentText } from '@/theme/accent';
import { useTheme } from '@/theme/context';
import { icons } from '@/theme/icons';
import { createThemeStyles, useThemeStyles } from '@/theme/styles';
import { testID } from '@/theme/testID';
import { H4 } from '@/theme/texts/texts';
import { useWholeWordSize } from '@/theme/texts/wholeWords';
import { ButtonRound } from '../buttons/ButtonRound';

/**
 * As high as the bar; the cross of the reset button is 20 less, so 20 by 20.
 */
const BUTTON_SIZE = 40;
/** What the hint leaves to the icon, the filter button and the margins. */
const BESIDE_HINT = 144;

type SearchBarProps = {
  /** The text field. */
  ref?: Ref<ComponentRef<typeof TextInput>>;
  /**
   * Controlled by the parent: an edit that it doesn't write back here won't stay in the field.
   */
  value: string;
  placeholder: string;
  /**
   * Also called with an empty string by the clear button, so clearing takes the same path as
   * deleting the last character.
   */
  onChangeText: (text: string) => void;
  onFocus: () => void;
  /** Shows the cancel button. */
  cancel: boolean;
  /**
   * Without this handler the cancel button stays away even when cancel is true.
   */
  onPressCancel?: () => void;
  /** Shows the filter button and, while a filter is in use, the one that resets it. */
  filter: boolean;
  filterUse: boolean;
  /**
   * Needed by both filter buttons: without it the reset button is left out too.
   */
  onPressFilter?: () => void;
  /**
   * The reset button needs filter, filterUse and both filter handlers; isBoxersScreen doesn't
   * remove it.
   */
  onPressResetFilter?: () => void;
  /** Leaves out the filter button. */
  isBoxersScreen?: boolean;
};

export function SearchBar({
  ref,
  value,
  placeholder,
  onChangeText,
  onFocus,
  cancel,
  onPressCancel,
  filter,
  filterUse,
  onPressFilter,
  onPressResetFilter,
  isBoxersScreen = false,
}: SearchBarProps) {
  const t = useTranslate();
  const { theme } = useTheme();
  const { color, primary, background3, searchBar } = theme;
  const styles = useThemeStyles(themeStyles);
  const [isFocused, setFocused] = useState(false);
  // A theme whose filterActiveIcon is null or undefined falls back to its primary colour, for
  // icons and dot alike.
  const active = searchBar.filterActiveIcon ?? primary;
  // While empty, the box fades to 0.6, and the icon, already at 0.6 inside it, comes out at 0.36.
  // A single space counts as text and brings the clear button.
  const isEmpty = value === '';
  // Follows the window, so a rotation recalculates it: a width of 390 leaves 246 for the hint.
  const hintWidth = useWindowDimensions().width - BESIDE_HINT;
  // Applied while the field is empty; typed text goes back to the size of the body style.
  const hintSize = useWholeWordSize([placeholder], { preset: 'h4', width: hintWidth, lines: true });

  return (
    <LayoutAnimationConfig skipEntering>
      <View accessibilityRole="search" style={styles.bar}>
        <View style={[styles.box, isFocused && { borderColor: searchBar.inputFocusBorder }, isEmpty && styles.faded]}>
          <View style={styles.faded}>
            <icons.Search color={color} width={16} height={16} />
          </View>
          <TextInput
            {...testID('search_input', placeholder)}
            ref={ref}
            value={value}
            placeholder={placeholder}
            placeholderTextColor={color}
            selectionColor={searchBar.selection}
            onChangeText={onChangeText}
            onFocus={() => {
              setFocused(true);
              onFocus();
            }}
            onBlur={() => setFocused(false)}
            autoCorrect={false}
            returnKeyType="search"
            style={[styles.input, isEmpty && [styles.hint, { fontSize: hintSize }]]}
          />
          {isEmpty ? null : (
            <Appearing {...keepFocus}>
              <ButtonRound
                {...testID('search_clear', t('searchBar.clear'))}
                alt
                back={false}
                sizeButton={36}
                Icon={icons.Close}
                icon={{ widthIcon: 16, heightIcon: 16 }}
                onPress={() => onChangeText('')}
              />
            </Appearing>
          )}
        </View>
        {filter && filterUse && onPressFilter && onPressResetFilter ? (
          <Appearing>
            <ButtonRound
              {...testID('search_filter', t('searchBar.resetFilter'))}
              role="button"
              sizeButton={BUTTON_SIZE}
              containerStyle={styles.button}
              backgroundColors={[background3, background3]}
              iconColors={[active, searchBar.filterUse]}
              Icon={icons.Close}
              icon={{ widthIcon: BUTTON_SIZE - 20, heightIcon: BUTTON_SIZE - 20 }}
              onPress={onPressResetFilter}
            />
          </Appearing>
        ) : null}
        {filter && onPressFilter && !isBoxersScreen ? (
          <Appearing>
            <ButtonRound
              {...testID('search_filter', t('searchBar.filter'))}
              role="button"
              sizeButton={BUTTON_SIZE}
              containerStyle={styles.button}
              backgroundColors={[background3, background3]}
              iconColors={[active, active]}
              Icon={icons.Filter}
              onPress={onPressFilter}
            />
            {filterUse ? <View style={[styles.dot, { backgroundColor: active }]} /> : null}
          </Appearing>
        ) : null}
        {cancel && onPressCancel ? (
          <Appearing>
            <TouchableOpacity
              {...testID('search_cancel', t('searchBar.cancel'))}
              role="button"
              activeOpacity={0.5}
              onPress={onPressCancel}
              style={styles.cancel}
            >
              <H4 style={{ color: getAccentText(theme) }}>{t('searchBar.cancel')}</H4>
            </TouchableOpacity>
          </Appearing>
        ) : null}
      </View>
    </LayoutAnimationConfig>
  );
}

/**
 * The animations stand after the spread, so props can't replace them. Both constants are read at
 * render, after the module has run, and can therefore be declared below.
 */
const Appearing = ({ children, ...props }: ViewProps) => (
  <Animated.View {...props} entering={entering} exiting={exiting}>
    {children}
  </Animated.View>
);

const entering = ZoomIn.duration(300);
const exiting = ZoomOut;

/**
 * The transparent border of 2 holds the room of the focus border, so focusing changes a colour and
 * shifts nothing. A minWidth of 0 lets box and input shrink below their content, which keeps long
 * text from pushing the buttons out of the row.
 */
const themeStyles = createThemeStyles((theme, { body, h4 }) =>
  StyleSheet.create({
    bar: { height: 40, flexDirection: 'row', alignItems: 'center', gap: 8 },
    box: {
      flex: 1,
      minWidth: 0,
      height: '100%',
      flexDirection: 'row',
      alignItems: 'center',
      paddingLeft: 8,
      borderWidth: 2,
      borderRadius: 8,
      borderColor: 'transparent',
      backgroundColor: theme.background3,
    },
    faded: { opacity: 0.6 },
    input: {
      ...body,
      flex: 1,
      minWidth: 0,
      height: '100%',
      paddingVertical: 2,
      paddingHorizontal: 8,
      color: theme.color,
      // The box shows the focus.
      outlineStyle: 'solid',
      outlineWidth: 0,
    },
    hint: { fontFamily: h4.fontFamily, fontWeight: '500' },
    button: { borderRadius: 8 },
    dot: { position: 'absolute', top: 2, right: 2, width: 8, height: 8, borderRadius: 4, zIndex: 1 },
    cancel: { height: 40, justifyContent: 'center', paddingHorizontal: 16 },
  }),
);
