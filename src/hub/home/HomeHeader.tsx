/*
 * Draws the logo and the title of the home page in a row above the scroll view. It pads itself by
 * the safe area, so the page needs no inset of its own at the top.
 */
import { useAtomValue } from 'jotai';
import { StyleSheet, View } from 'react-native';
import { LogoFrame } from '@/components/HeaderList/LogoFrame';
import { useHeaderBackground } from '@/components/HeaderList/useHeaderBackground';
import { TitleText } from '@/components/titles/TitleText';
import { safeAreaState } from '@/core/shared/layout';
import { useTranslate } from '@/core/shared/text';
import { testBox } from '@/theme';

/** Stands above what scrolls, where the other tabs have their logo too. */
export function HomeHeader() {
  const t = useTranslate();
  // The inset plus 10: with a `top` of 47 the padding is 57.
  const { top } = useAtomValue(safeAreaState);
  const backgroundColor = useHeaderBackground();
  return (
    <View
      {...testBox('home_header', t('home.title.logo'))}
      style={[styles.header, { backgroundColor, paddingTop: top + 10 }]}
    >
      <LogoFrame />
      <TitleText style={styles.title}>{t('home.title.logo')}</TitleText>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { alignItems: 'center', flexDirection: 'row', gap: 4, paddingBottom: 12, paddingHorizontal: 16 },
  title: { flex: 1, minWidth: 0 },
});
