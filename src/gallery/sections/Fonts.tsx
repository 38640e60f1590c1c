/*
 * Shows each text preset in four scripts with its font size, then links inside running text and a
 * heading whose colour is animated. The presets are drawn from a table of names and components,
 * and the same names look up the sizes in the theme's text styles.
 */
import { useState } from 'react';
import { Animated, View } from 'react-native';

import * as texts from '@/theme/texts';
import { useTextsThemeStyles } from '@/theme/styles';
import { useTheme } from '@/theme/context';

const { AnimH4, BodyText, H1, H2, H3, H4, H5, LargeText, Link, SmallText, TextUrl } = texts;
/**
 * The keys must also exist in the styles from useTextsThemeStyles, because the label above each
 * preset reads its fontSize by that name.
 */
const presets = { h1: H1, h2: H2, h3: H3, h4: H4, h5: H5, large: LargeText, body: BodyText, small: SmallText };

/**
 * Latin, Cyrillic, Japanese and Arabic, to show how each preset copes with other glyphs and with
 * right-to-left text.
 */
const SAMPLES = [
  'Fight night at the Garden',
  'Бой за титул в субботу',
  '土曜日の世界タイトルマッチ',
  'نزال اللقب مساء السبت',
];

function AnimatedHeading() {
  const { theme } = useTheme();
  // The initializer runs once, so re-renders keep the same Animated.Value and a running animation
  // stays tied to the style.
  const [progress] = useState(() => new Animated.Value(0));
  // Maps 0 to the normal text colour and 1 to the live colour; the sequence goes to 1 and back to
  // 0, so it ends where it began.
  const color = progress.interpolate({ inputRange: [0, 1], outputRange: [theme.color, theme.fights.live.background] });
  const animate = (toValue: number) => Animated.timing(progress, { toValue, useNativeDriver: false });
  return (
    <AnimH4 style={{ color }} onPress={() => Animated.sequence([animate(1), animate(0)]).start()}>
      Tap this heading to see its colour change
    </AnimH4>
  );
}

export default function Fonts() {
  const { theme } = useTheme();
  const sizes = useTextsThemeStyles();
  return (
    <>
      {Object.entries(presets).map(([name, Preset]) => (
        <View key={name} style={{ gap: theme.space.xs }}>
          <SmallText style={{ opacity: 0.7 }}>
            {name}, {sizes[name as keyof typeof presets].fontSize}
          </SmallText>
          {SAMPLES.map((sample) => (
            <Preset key={sample}>{sample}</Preset>
          ))}
        </View>
      ))}
      <BodyText>
        A longer text wraps over several lines. It has a <Link href="/events/12">link into the app</Link> and{' '}
        <Link href="https://corvane.app">one that leaves it</Link>, and the lines keep their distance.
      </BodyText>
      <TextUrl text="Watch it on https://corvane.app/events/8f14e45f-ceea-467f-a1d6-0b9e3c2f tonight" />
      <AnimatedHeading />
    </>
  );
}
