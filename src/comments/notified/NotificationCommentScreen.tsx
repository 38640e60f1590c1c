/*
 * Takes the notification's target from the route. The key is made of the params, so another target
 * mounts afresh instead of inheriting the status of the last.
 */
import { useAppRoute } from '@/core/shared/navigation';
import { CommentsScreenWrapper } from '../screens/CommentsScreenWrapper';
import { NotificationCommentContent } from './NotificationCommentContent';

/** Opens by a notification about a comment. */
export function NotificationCommentScreen() {
  const { params } = useAppRoute<'NotificationComment'>();
  return (
    <CommentsScreenWrapper>
      <NotificationCommentContent key={JSON.stringify(params)} target={params} />
    </CommentsScreenWrapper>
  );
}
