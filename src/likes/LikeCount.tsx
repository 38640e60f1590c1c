import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useAdminKeySelector } from '@/core/admin/flags';
import { createThemeStyles, useThemeStyles } from '@/theme';
import { icons } from '@/theme/icons';
import { H4 } from '@/theme/texts';
import { LikePressable, type LikeProps } from './Like';
import { useLike } from './useLike';

type LikeCountProps = Omit<LikeProps, 'children'> & {
  /** The number comes before the heart. */
  isCommentBlock?: boolean;
};

/** How many like an item; a press likes it too, or takes the like back. */
export function LikeCount({ collection, id, idLike, isCommentBlock = false, ...props }: LikeCountProps) {
  const styles = useThemeStyles(themeStyles);
  const isShowLikes = useAdminKeySelector('isShowLikes');
  const state = useLike({ isGet: isShowLikes, collection, id, idLike });
  if (!isShowLikes) return null;

  const { count, like, loading } = state;
  const number = (
    <View style={styles.number}>
      <H4 style={[styles.count, loading && styles.hidden]}>{count || ''}</H4>
      {loading ? (
        <ActivityIndicator size={styles.count.fontSize} color={styles.count.color} style={styles.spinner} />
      ) : null}
    </View>
  );
  return (
    <LikePressable {...props} {...state}>
      {isCommentBlock ? number : null}
      <icons.LikeNew
        width={18}
        height={18}
        color={styles.count.color}
        fill={like ? styles.count.color : 'transparent'}
      />
      {isCommentBlock ? null : number}
    </LikePressable>
  );
}

const themeStyles = createThemeStyles(({ id, primary, like }, { h4 }) =>
  StyleSheet.create({
    // As wide as the spinner, so that nothing beside it moves.
    number: { minWidth: h4.fontSize, alignItems: 'center', justifyContent: 'center' },
    count: { fontSize: h4.fontSize, color: id === 'light' || id === 'dark' ? primary : like.like },
    hidden: { opacity: 0 },
    spinner: { position: 'absolute' },
  }),
);
