import { StyleSheet } from 'react-native';
import { useRowState } from '@/components/rowState';
import { useTranslate } from '@/core/shared/text';
import { testID } from '@/theme';
import { BodyText, TextUrl } from '@/theme/texts';

const CLOSED_LINES = 5;
/** A shorter text has fewer lines on any phone, and need not be measured. */
const SHORT_TEXT = 80;

/** Whether a text has more lines than are shown at first, and is open. */
export function useClamp(id: string, text: string) {
  const [state, setState] = useRowState<'plain' | 'clamped' | 'open'>(`text ${id}`, 'plain');
  const isMeasured = state === 'plain' && (text.length > SHORT_TEXT || text.includes('\n'));
  return {
    state,
    toggle: () => state !== 'plain' && setState(state === 'open' ? 'clamped' : 'open'),
    onLines: isMeasured ? (count: number) => count > CLOSED_LINES && setState('clamped') : undefined,
  };
}

type Props = ReturnType<typeof useClamp> & { text: string };

/** Five lines of a comment, or all of them. */
export function CommentText({ text, state, toggle, onLines }: Props) {
  const t = useTranslate();
  // One line more than stays tells that there are too many.
  const lines = { plain: onLines && CLOSED_LINES + 1, clamped: CLOSED_LINES, open: undefined }[state];
  return (
    <>
      <TextUrl
        {...testID('comment_text', text)}
        text={text}
        numberOfLines={lines}
        onTextLayout={onLines && (({ nativeEvent }) => onLines(nativeEvent.lines.length))}
        style={styles.text}
      />
      {state === 'plain' ? null : (
        <BodyText role="button" style={styles.more} onPress={toggle}>
          {t(state === 'open' ? 'comments.comment.showLess' : 'comments.comment.showMore')}
        </BodyText>
      )}
    </>
  );
}

const styles = StyleSheet.create({ text: { lineHeight: 20 }, more: { marginTop: 4, fontWeight: '600' } });
