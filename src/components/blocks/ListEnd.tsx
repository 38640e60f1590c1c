/*
 * Draws a centred card with a round icon above a line of text, both in the theme's `listEnd`
 * colours; the button is only there for its looks, so it gets no press handler and sits inside
 * `Inert`.
 */
import { StyleSheet } from 'react-native';
import type { ViewProps } from 'react-native';

import { ButtonRound } from '@/components/buttons/ButtonRound';
import { Card } from '@/components/Card';
import { Inert } from '@/platform/Inert';
import { useTheme } from '@/theme/context';
import type { IconComponent } from '@/theme/icons/types';
import { THEME_SPACE } from '@/theme/palette';
import { SmallText } from '@/theme/texts/texts';

type Props = ViewProps & { icon: IconComponent; text: string };

/** The card that closes a list. */
export function ListEnd({ icon, text, style, ...props }: Props) {
  const colors = useTheme().theme.listEnd;
  return (
    <Card {...props} style={[styles.card, style]}>
      <Inert inert>
        <ButtonRound Icon={icon} sizeButton={40} backgroundColors={colors.icon} />
      </Inert>
      <SmallText style={[styles.text, { color: colors.text }]}>{text}</SmallText>
    </Card>
  );
}

/**
 * The caller's `style` follows `card` in the array, so it can override the centring or the gap.
 */
const styles = StyleSheet.create({
  card: { alignItems: 'center', justifyContent: 'center', gap: THEME_SPACE.md },
  text: { textAlign: 'center' },
});
