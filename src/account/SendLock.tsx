/*
 * Shows a one-line countdown to the end of a lock, and nothing while there is none. The end comes
 * from useSendLock, and the ticking is left to an inner component that exists only while an end is
 * known.
 */
import { StyleSheet } from 'react-native';
import { useCountDown } from '@/core/hooks';
import { useTranslate } from '@/core/shared/text';
import { createThemeStyles, testID, useThemeStyles } from '@/theme';
import { getAccentText } from '@/theme/accent';
import { H5 } from '@/theme/texts';
import { useSendLock } from './useSendLock';

type SendLockProps = { textKey: 'liveChat.sendLock' | 'comments.sendLock' };

/** Tells a muted or banned user how long it lasts. */
export function SendLock({ textKey }: SendLockProps) {
  const end = useSendLock();
  // A new end gives a new key, so the countdown starts afresh instead of carrying state over.
  return end === null ? null : <CountDown key={end} end={end} textKey={textKey} />;
}

function CountDown({ end, textKey }: SendLockProps & { end: number }) {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const text = t(textKey, { time: useCountDown(end) });
  return (
    <H5 {...testID('send_lock', text)} numberOfLines={1} style={styles.text}>
      {text}
    </H5>
  );
}

const themeStyles = createThemeStyles((theme) =>
  StyleSheet.create({ text: { color: getAccentText(theme), textAlign: 'center' } }),
);
