/*
 * Draws one rounded row with the user's photo, a multiline field and a control at its end. The
 * control is a send button or, while a send is under way, a spinner in a box of the same size. No
 * text is held here: `value` and the handlers come from the parent. `sending` swaps the control
 * and also locks the field, whatever `editable` says.
 */
import type { ComponentProps } from 'react';
import { ActivityIndicator, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { useTranslate } from '@/core/shared/text';
import { growingField } from '@/platform/growingField';
import { keepFocus } from '@/platform/keepFocus';
import { os } from '@/platform/os';
import { icons } from '@/theme/icons';
import { createThemeStyles, useThemeStyles } from '@/theme/styles';
import { useTheme } from '@/theme/context';
import { ButtonRound } from '../buttons/ButtonRound';
import { Input } from '../Input';
import { OwnPhoto } from './OwnPhoto';

/**
 * `multiline` is taken out because `props` is spread after it, so a caller could otherwise switch
 * it off.
 */
type InputFixedProps = Omit<ComponentProps<typeof Input>, 'multiline'> & {
  value: string;
  onSend?: () => unknown;
  /**
   * Removes the button instead of greying it out. It has no say over the spinner, which shows
   * during a send as long as `value` isn't empty.
   */
  disabledSend?: boolean;
  /** The text is on its way. */
  sending?: boolean;
  sendingAccessibilityLabel?: string;
  containerStyle?: StyleProp<ViewStyle>;
};

const ICON = { widthIcon: 18, heightIcon: 19 };

/** The field that chat and comments are typed into. */
export function InputFixed({
  value,
  style,
  onSend,
  disabledSend = false,
  sending = false,
  sendingAccessibilityLabel,
  containerStyle,
  editable = true,
  ...props
}: InputFixedProps) {
  const t = useTranslate();
  // The button gets the whole list of colours, the spinner only the first.
  const { sendIcon } = useTheme().theme.inputFixed;
  const styles = useThemeStyles(themeStyles);
  return (
    <View style={[styles.row, containerStyle]}>
      <OwnPhoto />
      <Input
        multiline
        rows={growingField.rows}
        style={[styles.input, growingField.style, style]}
        value={value}
        {...props}
        editable={editable && !sending}
      />
      {value !== '' && (sending || !disabledSend) ? (
        <View {...keepFocus} style={styles.control}>
          {sending ? (
            <View
              accessible
              accessibilityLabel={sendingAccessibilityLabel}
              accessibilityRole="progressbar"
              accessibilityState={{ busy: true }}
              style={styles.busy}
            >
              <ActivityIndicator size="small" color={sendIcon[0]} />
            </View>
          ) : (
            <ButtonRound
              Icon={icons.Send}
              icon={ICON}
              iconColors={sendIcon}
              sizeButton={SEND_SIZE}
              back={false}
              accessibilityLabel={t('common.send')}
              hitSlop={9}
              onPress={onSend}
            />
          )}
        </View>
      ) : null}
    </View>
  );
}

/**
 * Shared by the button and the spinner's box, so the row keeps its layout when one replaces the
 * other.
 */
const SEND_SIZE = 30;
/**
 * Limits both the row and the field in it, so a long text can't make the field higher than the
 * row.
 */
const MAX_HEIGHT = 150;

const themeStyles = createThemeStyles(({ inputFixed, space }) =>
  StyleSheet.create({
    row: {
      minHeight: 48,
      maxHeight: MAX_HEIGHT,
      paddingHorizontal: space.md,
      borderRadius: 40,
      flexDirection: 'row',
      alignItems: 'center',
      backgroundColor: inputFixed.background,
    },
    input: {
      padding: space.md,
      lineHeight: 20,
      backgroundColor: '#0000',
      borderWidth: 0,
      maxHeight: MAX_HEIGHT,
      ...(os === 'android' && { height: '100%' }),
    },
    control: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: space.md, zIndex: 10_000 },
    busy: { width: SEND_SIZE, height: SEND_SIZE, justifyContent: 'center' },
  }),
);
