import type { ImageData } from './image';
import type { ContentPage } from './list';
import type { QuizFight } from './poll';

export type PostType = 'news' | 'post' | 'video' | 'poll';

export interface NewsAttributes {
  id: number;
  uuid: string;
  author_id: number;
  title: string;
  /** The excerpt in lists, the full markdown text on the post's page. */
  description: string;
  /** Empty when the post has no date. */
  post_at: string;
  /** `post_at` in epoch ms, 0 when the post has no date. */
  post: number;
  is_draft: number;
  slug: string;
  created_at: string;
  updated_at: string;
  deleted_at?: string | null;
  image_data?: ImageData | null;
  /** 1 when featured. */
  is_featured?: number;
  type?: PostType;
  /** A JSON list of further pictures, as text. */
  images?: string | null;
  images_count?: number | null;
  video_url?: string | null;
  video_file?: string | null;
}

/** The boxers of a post, enough to open their profiles. */
export interface PostBoxer {
  attributes: {
    id: number;
    uuid: string;
    first_name: string;
    last_name: string;
    won?: number | null;
    lost?: number | null;
    draw?: number | null;
    image_data: ImageData | null;
  };
  relations: { tags: string[] };
}

/** A post in lists. */
export interface NewsData {
  attributes: NewsAttributes;
  relations: {
    boxers: PostBoxer[];
    tags: string[];
    /** Present in lists only when the post has polls. */
    quizzes?: QuizFight[];
  };
}

export type NewsApi = ContentPage<NewsData>;

/** A post's page. */
export interface NewsIdData {
  attributes: NewsAttributes;
  relations: {
    boxers: PostBoxer[];
    tags?: string[];
    quizzes: QuizFight[];
    related_posts: NewsData[];
  };
}
