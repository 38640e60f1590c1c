/*
 * Stands in the place of a comment that can't be shown: a spinner while it loads, otherwise a
 * sentence with up to two buttons. Retry is offered only after a failure, since a missing comment
 * won't come by asking again. The other button leads to the post or fight, and is there only when
 * the notification told which one.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { ButtonTitle, ButtonTitleSecondary } from '@/components/buttons';
import { useAppNavigation } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { useTheme } from '@/theme';
import { BodyText } from '@/theme/texts';
import type { CommentNotificationTarget } from '../feature';

type NoticeProps = Pick<CommentNotificationTarget, 'content'> & {
  status: 'loading' | 'missing' | 'failed';
  onRetry?: () => void;
};

/** Why there is no comment, and the way to what it was about. */
export function CommentNotice({ status, content, onRetry }: NoticeProps) {
  const t = useTranslate();
  const { theme } = useTheme();
  const navigation = useAppNavigation();
  // `replace` takes this screen out of the history, so going back doesn't end at the notice again.
  const openContent = () => {
    if (!content) return;
    const { type, id, title } = content;
    // A fight is opened by number or by uuid: "123" goes as `{ id: 123 }`, "12ab" as `{ uuid:
    // "12ab" }`.
    if (type === 'post') navigation.replace('News', { id, from: 'notifications' });
    else navigation.replace('Fight', { ...(/^\d+$/.test(id) ? { id: Number(id) } : { uuid: id }), title });
  };
  return (
    <View style={styles.column}>
      {status === 'loading' ? (
        <ActivityIndicator accessibilityLabel={t('comments.title')} color={theme.color} />
      ) : (
        <>
          <BodyText style={styles.text}>
            {t(status === 'failed' ? 'comments.linkLoadFailed' : 'comments.linkUnavailable')}
          </BodyText>
          {status === 'failed' ? <ButtonTitle title={t('common.retry')} onPress={onRetry} /> : null}
          {content ? (
            <ButtonTitleSecondary
              title={t(content.type === 'event' ? 'fight.title' : 'news.title')}
              onPress={openContent}
            />
          ) : null}
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24, gap: 12 },
  text: { textAlign: 'center' },
});
