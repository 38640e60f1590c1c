import { StyleSheet } from 'react-native';
import { useSendLock } from '@/account/useSendLock';
import { useCountDown } from '@/core/hooks';
import { useTranslate } from '@/core/shared/text';
import { createThemeStyles, testID, useThemeStyles } from '@/theme';
import { H5 } from '@/theme/texts';

/** Tells a muted or banned user how long it lasts. */
export function SendLock() {
  const end = useSendLock();
  return end === null ? null : <CountDown key={end} end={end} />;
}

function CountDown({ end }: { end: number }) {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const time = useCountDown(end);
  return (
    <H5 {...testID('comments_send_lock')} numberOfLines={1} style={styles.text}>
      {t('comments.sendLock', { time })}
    </H5>
  );
}

const themeStyles = createThemeStyles(({ primary, space }) =>
  StyleSheet.create({ text: { color: primary, textAlign: 'center', marginTop: space.md } }),
);
