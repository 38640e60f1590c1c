/*
 * Renders `CommentsTop` and below it, inside the list provider, one card for the comments. The
 * collections of the comments and their replies follow from `source`: 'news' gives 'newsComments'
 * and 'newsCommentsReply', 'fight' gives 'comments' and 'commentsReply'.
 */
import { CommentsCard, COMMENTS_PARENTS } from './CommentsCard';
import { CommentsListProvider } from './sort/CommentsListProvider';
import { CommentsTop } from './CommentsScrollView';

type Props = { idCollection: string; title: string; source: 'fight' | 'news'; cardBottom: boolean };

/** The comments on the page of an event or a post, directly in a `CommentsScrollView`. */
export function CommentsSection({ source, ...props }: Props) {
  const isPost = source === 'news';
  return (
    <>
      <CommentsTop />
      <CommentsListProvider>
        <CommentsCard
          {...props}
          source={source}
          collection={isPost ? 'newsComments' : 'comments'}
          collectionReply={isPost ? 'newsCommentsReply' : 'commentsReply'}
          parents={COMMENTS_PARENTS}
        />
      </CommentsListProvider>
    </>
  );
}
