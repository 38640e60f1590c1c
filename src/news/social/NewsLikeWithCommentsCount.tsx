/*
 * Draws the row under a post: its age on the left, then whatever the caller puts in, the number of
 * comments and the likes on the right. Both counts are looked up by the post's uuid. The age sits
 * in a component of its own because it reads a clock from context, and a change of context draws
 * its readers again.
 */
import { useContext, type ReactNode } from 'react';
import { Pressable, StyleSheet, View, type ViewProps } from 'react-native';
import { BlockListContext } from '@/components/blocks';
import { useTranslate } from '@/core/shared/text';
import { howMuchTimePassed } from '@/core/utils';
import { CommentsCount } from '@/likes/CommentsCount';
import { testBox, useTheme } from '@/theme';
import { icons } from '@/theme/icons';
import { THEME_SPACE } from '@/theme/palette';
import { SmallText } from '@/theme/texts';
import { NewsLikeCount } from './NewsLikeCount';
import type { OpenComments } from './useOpenComments';

type NewsLikeWithCommentsCountProps = ViewProps & {
  /** The post's. */
  uuid: string;
  /** When it went out. */
  receivingTime: string;
  /**
   * Left out, the number of comments still shows but can't be pressed.
   */
  onPressComments?: OpenComments;
  /** Before the numbers. */
  children?: ReactNode;
};

/** How old a post is, and what others make of it. */
export function NewsLikeWithCommentsCount(props: NewsLikeWithCommentsCountProps) {
  // What remains in `rest` goes to the outer view after the defaults, so a caller can override
  // `accessible` or the test props.
  const { uuid, receivingTime, onPressComments, children, style, ...rest } = props;
  // Without a uuid neither count could be looked up, so the whole row is left out.
  if (!uuid) return null;
  return (
    <View {...testBox('news_like_with_comments_count')} accessible={false} {...rest} style={[styles.row, style]}>
      <Age time={receivingTime} />
      <View style={styles.numbers}>
        {children}
        <Pressable
          testID="news_comments"
          role="button"
          hitSlop={8}
          disabled={!onPressComments}
          onPress={onPressComments}
        >
          <CommentsCount collection="newsComments" idCollection={uuid} />
        </Pressable>
        <NewsLikeCount idLike={uuid} />
      </View>
    </View>
  );
}

/** Alone in reading the clock: a tick draws nothing else again. */
function Age({ time: receivingTime }: { time: string }) {
  const t = useTranslate();
  const { color } = useTheme().theme;
  const { time } = useContext(BlockListContext);
  // An empty age leaves its box in place, so `space-between` still keeps the numbers at the right
  // edge.
  const age = howMuchTimePassed(receivingTime, time, { t });
  return (
    <View style={styles.age}>
      {age ? (
        <>
          <icons.Clock width={12} height={12} color={color} />
          <SmallText numberOfLines={1} style={{ color }}>
            {age}
          </SmallText>
        </>
      ) : null}
    </View>
  );
}

/**
 * Only the age may shrink: in a narrow row its text is cut to one line while the numbers keep
 * their width.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: THEME_SPACE.md },
  age: { flexDirection: 'row', alignItems: 'center', flexShrink: 1, gap: THEME_SPACE.sm, opacity: 0.6 },
  numbers: { flexDirection: 'row', alignItems: 'center', gap: THEME_SPACE.xl },
});
