import type { PropsWithChildren } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Card } from '@/components/Card';
import { SafeAreaBottomInset } from '@/components/SafeAreaInsets';
import { Title } from '@/components/titles';
import { useGoBack, useInputScrollHandler } from '@/core/hooks';
import { createThemeStyles, testID, useThemeStyles } from '@/theme';
import { BodyText, H2 } from '@/theme/texts';

type FormScreenProps = PropsWithChildren<{ id: string; title: string; heading: string; text: string }>;

/** A short form with what it is for. */
export function FormScreen({ id, title, heading, text, children }: FormScreenProps) {
  const styles = useThemeStyles(themeStyles);
  const { scrollHandler } = useInputScrollHandler();
  useGoBack();
  return (
    <View {...testID(id, title)} style={styles.screen}>
      <Title title={title} />
      <ScrollView {...scrollHandler} keyboardShouldPersistTaps="handled">
        <Card cardTop cardBottom style={styles.card}>
          <H2>{heading}</H2>
          <BodyText style={styles.text}>{text}</BodyText>
          {children}
        </Card>
        <SafeAreaBottomInset />
      </ScrollView>
    </View>
  );
}

const themeStyles = createThemeStyles(({ background, space }) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: background },
    card: { gap: space.xl },
    text: { opacity: 0.8 },
  }),
);
