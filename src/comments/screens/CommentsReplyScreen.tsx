/*
 * Shows one comment with its replies from the route's parameters, inside the sort provider and the
 * frame that the screens of comments share.
 */
import { useAppRoute } from '@/core/shared/navigation';
import { CommentsListProvider } from '../sort/CommentsListProvider';
import { CommentsReply } from './CommentsReply';
import { CommentsScreenWrapper } from './CommentsScreenWrapper';

export function CommentsReplyScreen() {
  const { params } = useAppRoute<'CommentsReply'>();
  return (
    <CommentsListProvider>
      <CommentsScreenWrapper>
        <CommentsReply {...params} />
      </CommentsScreenWrapper>
    </CommentsListProvider>
  );
}
