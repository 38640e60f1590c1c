import { useCallback, useMemo, useState, type ComponentProps, type Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { useCardWidth } from '@/components/Card';
import { EmptyScorecardsList } from '@/components/blocks';
import { List, type ListRef } from '@/components/List';
import { RefreshControl } from '@/components/processing';
import { useTranslate } from '@/core/shared/text';
import type { Comment } from '@/services/records';
import { commentKey } from '../state';
import type { CommentList } from '../thread/commentProps';
import { CommentPlaceholder } from '../thread/CommentPlaceholder';
import { CommentWithReply } from '../thread/CommentWithReply';
import type { useComments } from '../useComments';

type Props = CommentList &
  ReturnType<typeof useComments> &
  Pick<ComponentProps<typeof List>, 'ListHeaderComponent' | 'ListFooterComponent' | 'onScroll'> & {
    ref?: Ref<ListRef<Comment>>;
    /** How far the rows stand in. */
    inset?: number;
    /** More comments only come when asked for by the footer. */
    isAsking?: boolean;
  };

const WAITING = [1, 2, 3, 4];
const Gap = () => <View style={styles.gap} />;

/** All comments of a list, of which only those near the visible ones are drawn. */
export function CommentsFlatList({
  ref,
  comments,
  hasMore,
  loading,
  onNext,
  inset = 0,
  isAsking = false,
  ...props
}: Props) {
  const { collection, collectionReply, idCollection, documentCollection, fightTitle, deep, localDeep, ...list } = props;
  const t = useTranslate();
  const width = useCardWidth();
  const [isRefreshing, setIsRefreshing] = useState(false);
  const refresh = async () => {
    setIsRefreshing(true);
    await onNext(true).finally(() => setIsRefreshing(false));
  };
  const place = useMemo(
    () => ({ collection, collectionReply, idCollection, documentCollection, fightTitle, deep, localDeep }),
    [collection, collectionReply, idCollection, documentCollection, fightTitle, deep, localDeep],
  );
  const renderItem = useCallback(
    ({ item }: { item: Comment }) => (
      <View style={{ width, alignSelf: 'center', paddingLeft: inset }}>
        <CommentWithReply {...item} {...place} />
      </View>
    ),
    [place, width, inset],
  );
  return (
    <List
      ref={ref}
      {...list}
      data={comments}
      keyExtractor={commentKey}
      renderItem={renderItem}
      ItemSeparatorComponent={Gap}
      ListEmptyComponent={
        loading ? (
          <>
            {WAITING.map((place) => (
              <CommentPlaceholder key={place} />
            ))}
          </>
        ) : (
          <EmptyScorecardsList footerOffset={0} text={t('comments.modal.empty')} />
        )
      }
      keyboardShouldPersistTaps="handled"
      refreshControl={<RefreshControl refreshing={isRefreshing} onRefresh={refresh} />}
      onEndReached={() => void (hasMore && !isAsking && onNext())}
      contentContainerStyle={styles.content}
    />
  );
}

const styles = StyleSheet.create({ gap: { height: 16 }, content: { paddingVertical: 16 } });
