/*
 * Draws a bare screen with a title bar and a faded logo in the middle. `plainScreen` and
 * `plainTab` each return a new component that remembers its text key. Call them outside of
 * rendering: another component type at each render would make React mount the screen anew.
 */
import { useRoute } from '@react-navigation/native';
import type { ComponentType } from 'react';
import { View } from 'react-native';
import { useTranslate, type TextKey } from '@/core/shared/text';
import { Logo } from '@/theme/Logo';
import { createThemeStyles, Styles, useThemeStyles } from '@/theme/styles';
import { Title } from '../titles/Title';

type PlainScreenProps = { titleKey?: TextKey; isTab: boolean };

function PlainScreen({ titleKey, isTab }: PlainScreenProps) {
  // Part of the test id, and the untranslated title when there is no `titleKey`.
  const { name } = useRoute();
  const t = useTranslate();
  const styles = useThemeStyles(stylesTable);
  return (
    <View style={styles.screen} testID={`screen_${name}`}>
      <Title title={titleKey ? t(titleKey) : name} leftChildren={isTab ? <View /> : undefined} />
      <View style={[Styles.flex, Styles.center]}>
        <Logo width={96} height={96} opacity={0.2} />
      </View>
    </View>
  );
}

/** Stands in for a screen that isn't there yet: its title and the way back. */
export const plainScreen =
  (titleKey?: TextKey): ComponentType =>
  () => <PlainScreen titleKey={titleKey} isTab={false} />;

/**
 * For tabs the left slot gets an empty `View`, since undefined would bring the default back button
 * of `Title`.
 */
export const plainTab =
  (titleKey: TextKey): ComponentType =>
  () => <PlainScreen titleKey={titleKey} isTab />;

const stylesTable = createThemeStyles((theme) => ({
  screen: { flex: 1, backgroundColor: theme.background },
}));
