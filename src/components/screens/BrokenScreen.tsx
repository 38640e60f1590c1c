/*
 * Draws a full-page error message with a logo and a single button, and hides the splash screen
 * when it mounts. A press empties what was loaded and then calls `onRetry`. The component keeps no
 * state of its own, so it stays up until the caller of `onRetry` replaces it.
 */
import { useQueryClient } from '@tanstack/react-query';
import { useEffect } from 'react';
import { View } from 'react-native';
import { useTranslate } from '@/core/shared/text';
import { hideSplashScreen } from '@/core/utils/splashScreen';
import { clearFetchCache } from '@/services/api/responseCache';
import { Logo } from '@/theme/Logo';
import { createThemeStyles, useThemeStyles } from '@/theme/styles';
import { testBox, testID } from '@/theme/testID';
import { BodyText, H2 } from '@/theme/texts/texts';
import { ButtonTitle } from '../buttons/ButtonTitle';
import { Title } from '../titles/Title';

type BrokenScreenProps = {
  /** A way back in place of the screen's own. */
  hasBack?: boolean;
  onRetry: () => void;
};

/** In place of a screen that can't be drawn, perhaps for something that was loaded: another try loads it afresh. */
export function BrokenScreen({ hasBack = false, onRetry }: BrokenScreenProps) {
  const t = useTranslate();
  const styles = useThemeStyles(stylesTable);
  const queries = useQueryClient();
  // Without this, a failure during launch could leave the splash screen over the message. `void`
  // makes the effect return undefined, as React would take another result for a cleanup.
  useEffect(() => void hideSplashScreen(), []);

  const retry = () => {
    // Goes first because `resetQueries` fetches active queries again at once, and those requests
    // could otherwise be answered with the kept responses.
    clearFetchCache();
    // Not awaited: the queries lose their data right away, and the promise only tells when active
    // ones have been fetched again.
    void queries.resetQueries();
    onRetry();
  };
  return (
    <View {...testBox('broken_screen')} style={styles.screen}>
      {hasBack ? <Title /> : null}
      <View style={styles.content}>
        <Logo width={96} height={96} />
        <View style={styles.texts}>
          <H2 role="heading" style={styles.text}>
            {t('screenError.title')}
          </H2>
          <BodyText style={styles.text}>{t('screenError.text')}</BodyText>
        </View>
        <ButtonTitle {...testID('broken_screen_retry', t('common.retry'))} title={t('common.retry')} onPress={retry} />
      </View>
    </View>
  );
}

const stylesTable = createThemeStyles(
  ({ background, space }) =>
    ({
      screen: { flex: 1, backgroundColor: background },
      content: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.xxl, padding: space.xxl },
      texts: { gap: space.md, maxWidth: 320 },
      text: { textAlign: 'center' },
    }) as const,
);
