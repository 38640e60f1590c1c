/*
 * Navigates to the Comments screen with fixed parameters, so each press asks for the same thread,
 * `test`, at depth 0. Replies get a collection name of their own, `commentsReply`, apart from that
 * of the comments.
 */
import { COMMENTS_PARENTS } from '@/comments/CommentsCard';
import { ButtonTitleSecondary } from '@/components/buttons';
import { useAppNavigation } from '@/core/shared/navigation';
import { icons } from '@/theme/icons';

/** Opens comments that belong to nothing. */
export function CommentsButton() {
  const navigation = useAppNavigation();
  return (
    <ButtonTitleSecondary
      Icon={icons.Comments}
      title="Test Comments"
      onPress={() =>
        navigation.navigate('Comments', {
          collection: 'comments',
          collectionReply: 'commentsReply',
          idCollection: 'test',
          deep: 0,
          title: 'Test Comments',
          parents: COMMENTS_PARENTS,
          source: 'test',
        })
      }
    />
  );
}
