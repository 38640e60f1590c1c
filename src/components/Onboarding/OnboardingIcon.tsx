/*
 * Draws a round button as a mere badge: it sits in an `Inert` and gets no press handler. The glyph
 * is either `Icon`, 24 by 32 unless the caller sizes it, or `iconChildren`, which goes to
 * `ButtonRound` uncalled, as a function.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { ButtonRound } from '@/components/buttons';
import { Inert } from '@/platform/Inert';
import type { IconComponent } from '@/theme/icons/types';

type OnboardingIconProps = {
  Icon?: IconComponent;
  iconWidth?: number;
  iconHeight?: number;
  /** In place of an icon. */
  iconChildren?: () => ReactNode;
};

/** A round badge in the colours of the buttons. */
export function OnboardingIcon({ Icon, iconWidth = 24, iconHeight = 32, iconChildren }: OnboardingIconProps) {
  return (
    <Inert inert style={styles.badge}>
      <ButtonRound alt sizeButton={64} Icon={Icon} icon={{ widthIcon: iconWidth, heightIcon: iconHeight }}>
        {iconChildren}
      </ButtonRound>
    </Inert>
  );
}

const styles = StyleSheet.create({ badge: { alignSelf: 'center' } });
