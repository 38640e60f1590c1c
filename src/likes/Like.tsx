import { Pressable, StyleSheet, type PressableProps } from 'react-native';
import { useAdminKeySelector } from '@/core/admin/flags';
import { useTranslate } from '@/core/shared/text';
import { toggled } from '@/platform/toggled';
import { testID } from '@/theme';
import type { LikedItem } from './state';
import { useLike } from './useLike';

export type LikeProps = Omit<PressableProps, 'id' | 'onPress' | 'disabled' | 'style'> &
  LikedItem & {
    /** In place of liking, such as asking visitors to sign in. */
    onPressOverride?: () => unknown;
  };

type LikePressableProps = Omit<LikeProps, keyof LikedItem> &
  Pick<ReturnType<typeof useLike>, 'like' | 'count' | 'hasLike' | 'loading' | 'onLike'>;

/** Likes the item that its content names, or takes the like back. */
export function LikePressable({
  like,
  count,
  hasLike,
  loading,
  onLike,
  onPressOverride,
  ...props
}: LikePressableProps) {
  const t = useTranslate();
  const label = [t('chat.action.like'), count || ''].join(' ').trim();
  return (
    <Pressable
      {...testID('like', label)}
      role="button"
      {...toggled(like)}
      hitSlop={HIT_SLOP}
      {...props}
      disabled={!onPressOverride && (!hasLike || loading)}
      onPress={() => void (onPressOverride ?? onLike)()}
      style={styles.row}
    />
  );
}

/** Likes an item that something else has loaded. */
export function Like({ collection, id, idLike, ...props }: LikeProps) {
  const isShowLikes = useAdminKeySelector('isShowLikes');
  const state = useLike({ collection, id, idLike });
  return isShowLikes ? <LikePressable {...props} {...state} /> : null;
}

const HIT_SLOP = 10;

const styles = StyleSheet.create({
  row: { minHeight: 24, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 5 },
});
