/*
 * Names a message's room in small text, and acts as a link when the caller gives it a press
 * handler.
 */
import { StyleSheet } from 'react-native';
import { homeActionColor } from '@/components/homeActionColor';
import { useLines } from '@/core/hooks';
import { useTranslate } from '@/core/shared/text';
import type { MessageSource } from '@/services/records';
import { createThemeStyles, useThemeStyles } from '@/theme';
import { SmallText } from '@/theme/texts';
import { useRoomTitle } from './useRoomTitle';

type SourceLineProps = {
  source: MessageSource;
  /** The app itself has named the room, not the message's sender. */
  isTold?: boolean;
  onPress?: () => void;
};

/** The room in which a message was said. */
export function SourceLine({ source, isTold = false, onPress }: SourceLineProps) {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  // The title that comes with the source is passed on only when the app itself wrote it. Otherwise
  // the hook gets just the room's id, so a sender's wording isn't handed on as the room's name.
  const title = useRoomTitle(source.idCollection, isTold ? source.title : undefined);
  const lines = useLines(1);
  // Until there is a title, a space keeps the line's height, so the text below doesn't jump.
  return (
    <SmallText numberOfLines={lines} role={onPress && 'link'} style={styles.source} onPress={onPress}>
      {title ? t('chat.source', { title }) : ' '}
    </SmallText>
  );
}

const themeStyles = createThemeStyles(({ id, color, primary }) =>
  StyleSheet.create({
    source: { alignSelf: 'flex-start', color: homeActionColor(id, primary, color), fontSize: 12, lineHeight: 17 },
  }),
);
