/*
 * Shows the comments that the route's parameters name, and hands the body an input for new ones as
 * its footer.
 */
import { useAppRoute } from '@/core/shared/navigation';
import { CommentsListProvider } from '../sort/CommentsListProvider';
import { CommentInput } from '../input/CommentInput';
import { CommentsBody } from './CommentsBody';
import { CommentsScreenWrapper } from './CommentsScreenWrapper';

/** All comments on an event or a post. */
export function CommentsScreen() {
  // `title` is taken out because the body knows it as `fightTitle`, while the input gets it under
  // its own name.
  const { title, ...list } = useAppRoute<'Comments'>().params;
  return (
    <CommentsListProvider>
      <CommentsScreenWrapper>
        <CommentsBody
          {...list}
          name="Comment-FlatList"
          fightTitle={title}
          footer={<CommentInput {...list} title={title} />}
        />
      </CommentsScreenWrapper>
    </CommentsListProvider>
  );
}
