import { ActivityIndicator, StyleSheet, View, type ViewProps } from 'react-native';
import { useTranslate } from '@/core/shared/text';
import { useTheme } from '@/theme';
import { icons } from '@/theme/icons';
import { H4 } from '@/theme/texts';
import type { CommentsList } from './store/commentsCounter';
import { useCommentsCount } from './useCommentsCount';

/** How many comments an event or a post has. */
export function CommentsCount({ collection, idCollection, style, ...props }: ViewProps & CommentsList) {
  const t = useTranslate();
  const { color } = useTheme().theme.commentsCountNew;
  const { count, loading, isShowCommentsCount } = useCommentsCount({ collection, idCollection });
  if (!isShowCommentsCount) return null;
  return (
    <View aria-label={[t('comments.title'), count || ''].join(' ').trim()} {...props} style={[styles.row, style]}>
      <icons.CommentNew width={18} height={18} color={color} />
      <View style={styles.number}>
        <H4 style={{ color }}>{count || ''}</H4>
        {loading ? <ActivityIndicator size={14} color={color} style={styles.spinner} /> : null}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { height: 24, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 5 },
  // As wide as the spinner, so that nothing beside it moves.
  number: { minWidth: 14, alignItems: 'center', justifyContent: 'center' },
  spinner: { position: 'absolute' },
});
