/*
 * Gives the screens of comments their common frame: a full-height themed background with the title
 * on top and the children below it. Calling `useGoBack` here spares the screens inside from doing
 * so themselves.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Title } from '@/components/titles';
import { useGoBack } from '@/core/hooks';
import { useTranslate } from '@/core/shared/text';
import { createThemeStyles, testBox, useThemeStyles } from '@/theme';

/** A screen of comments. */
export function CommentsScreenWrapper({ children }: { children: ReactNode }) {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  useGoBack();
  return (
    <View {...testBox('comments_screen')} style={styles.screen}>
      <Title title={t('comments.title')} />
      {children}
    </View>
  );
}

const themeStyles = createThemeStyles(({ background }) =>
  StyleSheet.create({ screen: { flex: 1, backgroundColor: background } }),
);
