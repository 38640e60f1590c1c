import { LikeCount } from '@/likes/LikeCount';

export const NEWS_LIKES_COLLECTION = 'news';
export const NEWS_LIKES_ID = '_';

/** The likes of a post, by its uuid. */
export const NewsLikeCount = ({ idLike }: { idLike: string }) => (
  <LikeCount testID="news_like" collection={NEWS_LIKES_COLLECTION} id={NEWS_LIKES_ID} idLike={idLike} />
);
