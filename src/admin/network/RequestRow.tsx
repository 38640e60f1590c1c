/*
 * Draws one request of the log as a pressable row: status and method at the left, path, host,
 * duration and time beside them. It keeps no state and reports a press with the id alone, so the
 * parent looks up the current entry itself. That also suits a list that reuses its rows for other
 * requests.
 */
import dayjs from 'dayjs';
import { Pressable, StyleSheet, View } from 'react-native';
import type { LoggedRequest } from '@/platform/requestLog';
import { testID } from '@/theme';
import { THEME_RADIUS, THEME_SPACE } from '@/theme/palette';
import { SmallText } from '@/theme/texts';
import { colors } from './colors';
import { durationText, splitUrl, statusColor, statusText } from './requestTexts';

type RequestRowProps = { request: LoggedRequest; onPress: (id: number) => void };

export function RequestRow({ request, onPress }: RequestRowProps) {
  // The path keeps its query, as in "/news?limit=1". An address that is just a host gets "/", and
  // one without a scheme gives an empty host and is shown whole as the path.
  const { host, path } = splitUrl(request.url);
  return (
    <Pressable
      {...testID('network_request', `${request.method} ${path}`)}
      accessibilityRole="button"
      onPress={() => onPress(request.id)}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <View style={styles.side}>
        <SmallText style={[styles.status, { color: statusColor(request) }]}>{statusText(request)}</SmallText>
        <SmallText style={styles.muted}>{request.method}</SmallText>
      </View>
      <View style={styles.main}>
        <SmallText numberOfLines={1} style={styles.path}>
          {path}
        </SmallText>
        <View style={styles.facts}>
          <SmallText numberOfLines={1} style={[styles.muted, styles.host]}>
            {host}
          </SmallText>
          <SmallText style={styles.muted}>{durationText(request)}</SmallText>
          <SmallText style={styles.muted}>{dayjs(request.at).format('HH:mm:ss')}</SmallText>
        </View>
      </View>
    </Pressable>
  );
}

/**
 * Digits of equal width keep statuses, durations and times from shifting between rows.
 */
const figures = { fontVariant: ['tabular-nums' as const] };

/**
 * The left column has a fixed width so that the paths of all rows begin at the same place. The
 * host takes the free space of its line, which pushes duration and time to the right edge; a
 * pending request has an empty duration.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: THEME_SPACE.lg,
    marginHorizontal: THEME_SPACE.md,
    marginTop: THEME_SPACE.sm,
    paddingHorizontal: THEME_SPACE.lg,
    paddingVertical: THEME_SPACE.md,
    borderRadius: THEME_RADIUS.md,
    backgroundColor: colors.card,
  },
  pressed: { opacity: 0.7 },
  side: { width: 46 },
  status: { ...figures, fontWeight: '700' },
  main: { flex: 1 },
  path: { color: colors.text },
  facts: { flexDirection: 'row', gap: THEME_SPACE.lg },
  host: { flex: 1 },
  muted: { ...figures, color: colors.muted, fontSize: 12 },
});
