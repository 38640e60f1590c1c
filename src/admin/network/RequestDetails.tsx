/*
 * Shows everything known of one logged request: a summary line with status, method, time and
 * duration, then the address and a section for each of error, headers, body and answer. The texts
 * and colours come from helpers shared with the rows of the list, so both views agree. Sections
 * without text leave no trace, which lets the same layout serve pending, failed and finished
 * requests.
 */
import dayjs from 'dayjs';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { LoggedRequest } from '@/platform/requestLog';
import { testID } from '@/theme';
import { THEME_RADIUS, THEME_SPACE } from '@/theme/palette';
import { H4, SmallText } from '@/theme/texts';
import { colors } from './colors';
import { durationText, readableBody, statusColor, statusText } from './requestTexts';

/**
 * Undefined and empty text are treated alike: neither a heading nor an empty box is drawn.
 */
function Section({ title, text }: { title: string; text?: string }) {
  return text ? (
    <View style={styles.section}>
      <H4 style={styles.title}>{title}</H4>
      <SmallText selectable style={styles.text}>
        {text}
      </SmallText>
    </View>
  ) : null;
}

/**
 * One "name: value" per line. No headers give an empty string, which hides the section.
 */
const listHeaders = (headers: Record<string, string>): string =>
  Object.entries(headers)
    .map(([name, value]) => `${name}: ${value}`)
    .join('\n');

export function RequestDetails({ request }: { request: LoggedRequest }) {
  // The defaults give the body formatter a string in every case. For '' parsing throws, the
  // formatter returns '' unchanged, and the section disappears.
  const { method, url, at, requestHeaders, requestBody = '', answer = '', error } = request;
  return (
    <ScrollView {...testID('network_details', url)} style={styles.screen} contentContainerStyle={styles.content}>
      <View style={styles.section}>
        <SmallText style={styles.summary}>
          <SmallText style={[styles.status, { color: statusColor(request) }]}>{statusText(request)}</SmallText>
          {`  ${method}  ·  ${dayjs(at).format('HH:mm:ss')}  ·  ${durationText(request)}`}
        </SmallText>
        <SmallText selectable style={styles.url}>
          {url}
        </SmallText>
      </View>
      <Section title="Error" text={error} />
      <Section title="Request headers" text={listHeaders(requestHeaders)} />
      <Section title="Request body" text={readableBody(requestBody)} />
      <Section title="Answer" text={readableBody(answer)} />
    </ScrollView>
  );
}

/**
 * The screen style fills its parent and has an opaque background, so the details cover the list,
 * which stays mounted beneath and isn't laid out anew.
 */
const styles = StyleSheet.create({
  screen: { ...StyleSheet.absoluteFill, backgroundColor: colors.background },
  content: { gap: THEME_SPACE.md, padding: THEME_SPACE.md },
  section: {
    gap: THEME_SPACE.sm,
    padding: THEME_SPACE.lg,
    borderRadius: THEME_RADIUS.md,
    backgroundColor: colors.card,
  },
  summary: { color: colors.muted, fontVariant: ['tabular-nums'] },
  status: { fontWeight: '700' },
  url: { color: colors.link },
  title: { color: colors.text },
  text: { color: colors.text },
});
