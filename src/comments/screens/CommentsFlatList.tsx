/*
 * Draws a list of comments together with its waiting, failed and empty states, and leaves the
 * loading to whoever passes the result of `useComments`. The props are split in two: those that
 * say where the comments belong go to the rows, and the rest goes to the list itself. Pulling down
 * and the retry button both call `onNext(true)`, while reaching the end calls `onNext()` unless
 * the footer does the asking. The `ref` comes from outside and is shared with
 * `useOwnCommentInView` and the reader given to `addReader`, so they act on the same list.
 */
import { useCallback, useEffect, useMemo, useState, type ComponentProps, type ReactNode, type RefObject } from 'react';
import { StyleSheet, View } from 'react-native';
import { useCardWidth } from '@/components/Card';
import { EmptyScorecardsList } from '@/components/blocks';
import { ButtonTitleSecondary } from '@/components/buttons';
import { List, type ListRef } from '@/components/List';
import { RefreshControl } from '@/components/processing';
import { useLatest } from '@/core/hooks';
import { useTranslate } from '@/core/shared/text';
import type { Comment } from '@/services/records';
import { createThemeStyles, useThemeStyles } from '@/theme';
import { BodyText } from '@/theme/texts';
import type { CommentList } from '../thread/commentProps';
import { CommentPlaceholder } from '../thread/CommentPlaceholder';
import { CommentWithReply } from '../thread/CommentWithReply';
import type { useComments } from '../thread/useComments';
import { useOwnCommentInView } from './useOwnCommentInView';

type Props = CommentList &
  ReturnType<typeof useComments> &
  Pick<ComponentProps<typeof List>, 'ListFooterComponent' | 'onScroll' | 'onScrollBeginDrag'> & {
    header?: ReactNode;
    ref: RefObject<ListRef<Comment> | null>;
    /** How far the rows stand in. */
    inset?: number;
    /** More comments only come when asked for by the footer. */
    isAsking?: boolean;
  };

const WAITING = [1, 2, 3, 4];
const GAP = 16;

const keyOf = ({ id }: Comment) => id;

/** All comments of a list, of which only those near the visible ones are drawn. */
export function CommentsFlatList({
  ref,
  comments,
  hasMore,
  loading,
  isKnown,
  onNext,
  addReader,
  inset = 0,
  isAsking = false,
  header,
  ...props
}: Props) {
  const { collection, collectionReply, idCollection, fightTitle, deep, localDeep, ...list } = props;
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const width = useCardWidth();
  useOwnCommentInView(comments, ref);
  // Lets the reader below see the present comments without `comments` being a dependency of its
  // effect, which would otherwise register a new reader after every change of the list.
  const latest = useLatest({ comments });
  useEffect(
    // Before its first layout a list can't say.
    () =>
      addReader(() =>
        ref.current?.getLayout(0)
          ? latest.comments[ref.current.computeVisibleIndices().endIndex]?.created_at
          : undefined,
      ),
    [addReader, ref, latest],
  );
  const [isRefreshing, setIsRefreshing] = useState(false);
  // The spinner belongs to this gesture alone: a retry or a next page doesn't turn it on.
  // `finally` turns it off after a failure too, which would otherwise leave it spinning.
  const refresh = async () => {
    setIsRefreshing(true);
    await onNext(true).finally(() => setIsRefreshing(false));
  };
  // Memoised because `renderItem` depends on it: a new object on each render would give the list a
  // new `renderItem` each time, and with it a reason to draw its rows again.
  const place = useMemo(
    () => ({ collection, collectionReply, idCollection, fightTitle, deep, localDeep }),
    [collection, collectionReply, idCollection, fightTitle, deep, localDeep],
  );
  // What isn't shown leaves no gap.
  const row = useMemo(() => ({ paddingLeft: inset, paddingTop: GAP }), [inset]);
  // The order of the spreads matters: `place` overrides fields of the same name in the comment.
  const renderItem = useCallback(
    ({ item }: { item: Comment }) => <CommentWithReply {...item} {...place} style={row} />,
    [place, row],
  );
  // Only a list with nothing to draw but a message goes without padding. With 0 comments and
  // `loading` true this is false, so the placeholders are padded like the rows that replace them.
  const isEmpty = comments.length === 0 && !loading && !header;
  return (
    <View style={[styles.panel, { width }]}>
      <List
        ref={ref}
        {...list}
        data={comments}
        keyExtractor={keyOf}
        renderItem={renderItem}
        ListHeaderComponent={header ? <>{header}</> : null}
        ListEmptyComponent={
          loading ? (
            <>
              {WAITING.map((key) => (
                <CommentPlaceholder key={key} />
              ))}
            </>
          ) : !isKnown ? (
            <View style={styles.failure}>
              <BodyText style={styles.text}>{t('comments.loadFailed')}</BodyText>
              <ButtonTitleSecondary title={t('common.retry')} onPress={() => onNext(true)} />
            </View>
          ) : header ? null : (
            <EmptyScorecardsList footerOffset={0} text={t('comments.modal.empty')} />
          )
        }
        keyboardShouldPersistTaps="handled"
        refreshControl={<RefreshControl refreshing={isRefreshing} onRefresh={refresh} />}
        onEndReached={() => void (hasMore && !isAsking && onNext())}
        contentContainerStyle={isEmpty ? undefined : styles.content}
      />
    </View>
  );
}

const themeStyles = createThemeStyles(({ card, radius, space }) =>
  StyleSheet.create({
    panel: {
      flex: 1,
      alignSelf: 'center',
      borderTopLeftRadius: radius.xl,
      borderTopRightRadius: radius.xl,
      overflow: 'hidden',
      backgroundColor: card,
    },
    failure: { alignItems: 'center', gap: space.xl, padding: space.xl },
    text: { textAlign: 'center' },
    content: { paddingHorizontal: space.xl, paddingBottom: space.xl },
  }),
);
