import type { NewsData } from '../records';
import { mobileImageData } from './images';
import type { MobileRelatedPost } from './payloads';

/** A post that an event or a boxer names, enough for a row that opens it. */
export function relatedPostToNewsData({ id, uuid, title, post_at, image_thumb }: MobileRelatedPost): NewsData {
  const posted = post_at ?? '';
  return {
    attributes: {
      id,
      uuid,
      author_id: 0,
      title,
      description: '',
      post_at: posted,
      post: 0,
      is_draft: 0,
      slug: '',
      created_at: posted,
      updated_at: posted,
      image_data: mobileImageData(image_thumb),
    },
    relations: { boxers: [], tags: [], quizzes: [] },
  };
}
