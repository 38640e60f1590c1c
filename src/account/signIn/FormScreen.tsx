import type { PropsWithChildren } from 'react';
import { KeyboardAvoidingView, ScrollView, StyleSheet } from 'react-native';
import { Card } from '@/components/Card';
import { SafeAreaBottomInset } from '@/components/SafeAreaInsets';
import { Title } from '@/components/titles';
import { useGoBack } from '@/core/hooks';
import { os } from '@/platform/os';
import { createThemeStyles, testID, useThemeStyles } from '@/theme';
import { BodyText, H2 } from '@/theme/texts';

type FormScreenProps = PropsWithChildren<{ id: string; title: string; heading: string; text: string }>;

/** A short form with what it is for. */
export function FormScreen({ id, title, heading, text, children }: FormScreenProps) {
  const styles = useThemeStyles(themeStyles);
  useGoBack();
  return (
    <KeyboardAvoidingView {...testID(id, title)} enabled={os === 'ios'} behavior="padding" style={styles.screen}>
      <Title title={title} />
      <ScrollView keyboardShouldPersistTaps="handled">
        <Card cardTop cardBottom style={styles.card}>
          <H2>{heading}</H2>
          <BodyText style={styles.text}>{text}</BodyText>
          {children}
        </Card>
        <SafeAreaBottomInset />
      </ScrollView>
    </KeyboardAvoidingView>
  );
}

const themeStyles = createThemeStyles(({ background, space }) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: background },
    card: { gap: space.xl },
    text: { opacity: 0.8 },
  }),
);
