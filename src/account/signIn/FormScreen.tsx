/*
 * Gives the short sign-in forms their common frame: title, scrolling card, heading, explanation
 * and the caller's fields. The caller owns the request and reports it through `isBusy`; while that
 * is true, a notice is mounted that speaks up only if the wait grows long.
 */
import { type PropsWithChildren, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Card } from '@/components/Card';
import { SafeAreaBottomInset } from '@/components/SafeAreaInsets';
import { Title } from '@/components/titles';
import { useAnnounced, useGoBack, useInputScrollHandler } from '@/core/hooks';
import { useTranslate } from '@/core/shared/text';
import { answerPatience } from '@/core/times';
import { createThemeStyles, testBox, useThemeStyles } from '@/theme';
import { BodyText, H2, SmallText } from '@/theme/texts';

type FormScreenProps = PropsWithChildren<{
  id: string;
  title: string;
  heading: string;
  text: string;
  /** What was pressed is on its way. */
  isBusy: boolean;
}>;

/** A short form with what it is for. */
export function FormScreen({ id, title, heading, text, isBusy, children }: FormScreenProps) {
  const styles = useThemeStyles(themeStyles);
  const { scrollHandler } = useInputScrollHandler();
  useGoBack();
  // With `handled`, a press on a button counts at once while the keyboard is open, instead of only
  // closing it.
  return (
    <View {...testBox(id, title)} style={styles.screen}>
      <Title title={title} />
      <ScrollView {...scrollHandler} keyboardShouldPersistTaps="handled">
        <Card cardTop cardBottom style={styles.card}>
          <H2 role="heading">{heading}</H2>
          <BodyText style={styles.text}>{text}</BodyText>
          {children}
          {isBusy ? <SlowNotice /> : null}
        </Card>
        <SafeAreaBottomInset />
      </ScrollView>
    </View>
  );
}

/** Tells those who have waited for ten seconds that nothing is lost yet. */
function SlowNotice() {
  const t = useTranslate();
  const [isSlow, setSlow] = useState(false);
  // The component exists only while the form is busy, so each request starts a new count, and an
  // earlier answer clears the timer on unmount.
  useEffect(() => {
    const timer = setTimeout(() => setSlow(true), answerPatience);
    return () => clearTimeout(timer);
  }, []);
  const text = isSlow ? t('section.errors.wait10') : undefined;
  // Called even without a text, since a hook must run on each render; the notice is announced as
  // well as shown.
  useAnnounced(text);
  return text ? <SmallText>{text}</SmallText> : null;
}

const themeStyles = createThemeStyles(({ background, space }) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: background },
    card: { gap: space.xl },
    text: { opacity: 0.8 },
  }),
);
