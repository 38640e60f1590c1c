/*
 * Shows a notice with the reason for the lock and below it a button to sign in. The text serves as
 * the label of the test box too, so both stay the same in each language.
 */
import { StyleSheet, View, type ViewProps } from 'react-native';
import { SignInButton } from '@/account/SignInButton';
import { useTranslate } from '@/core/shared/text';
import { createThemeStyles, testBox, useThemeStyles } from '@/theme';
import { BodyText } from '@/theme/texts';

/**
 * Nothing is left to do here when signing in ends.
 */
const stay = () => {};

/** In the place of an input, for visitors without an account. */
export function CommentsLock({ style, ...props }: ViewProps) {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  // The caller's props and style come last and win over those set here.
  return (
    <View {...testBox('comments_lock', t('comments.lockDescription'))} {...props} style={[styles.block, style]}>
      <View style={styles.notice}>
        <BodyText style={styles.text}>{t('comments.lockDescription')}</BodyText>
      </View>
      <SignInButton onEnd={stay} />
    </View>
  );
}

const themeStyles = createThemeStyles(({ comments, radius, space }) =>
  StyleSheet.create({
    block: { width: '100%', gap: space.md },
    notice: { padding: space.lg, borderRadius: radius.lg, backgroundColor: comments.lock.background },
    text: { color: comments.lock.color, textAlign: 'center' },
  }),
);
