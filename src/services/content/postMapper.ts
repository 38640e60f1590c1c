/*
 * Builds the app's news records from three post payloads: list items, full posts and the related
 * posts they name. Fields that a shorter payload lacks get neutral values, so the results share
 * one attribute shape. Images go through mobilePostImageData or relatedPostToNewsData and then
 * imageMember, which leaves the key out where there is no image. newsAttributesPreProcess runs
 * after the mapping, on the finished attributes.
 */
import { paginationOf } from '../api/listBody';
import type {
  ContentListBody,
  ImageData,
  NewsApi,
  NewsAttributes,
  NewsData,
  NewsIdData,
  PostBoxer,
  QuizFight,
} from '../records';
import { boxerImageDataFromThumb, mobileImageData } from './images';
import type {
  MobilePost,
  MobilePostBoxer,
  MobilePostImage,
  MobilePostListItem,
  MobileQuiz,
  MobileRelatedPost,
} from './payloads';
import { mobileQuizzesToQuizFight } from './polls';
import { relatedPostToNewsData } from './relatedPost';
import { contentTime } from './times';

/** Epoch ms of a post's date, 0 for a post without a readable one. */
const postTime = (postAt: string | null | undefined): number => contentTime(postAt).valueOf() || 0;

/**
 * Gives null for a post without an image, which imageMember turns into no key at all.
 */
export const mobilePostImageData = (image: MobilePostImage | null | undefined): ImageData | null =>
  image ? mobileImageData(image.src, image.thumb_src) : null;

export const mobilePostQuizzesToQuizFight = (quizzes: MobileQuiz[] | null | undefined): QuizFight[] =>
  mobileQuizzesToQuizFight(quizzes ?? []);

/**
 * Made to be spread into attributes: an empty object adds nothing, so a record has either a real
 * image_data or no such key.
 */
const imageMember = (image: ImageData | null): Pick<NewsAttributes, 'image_data'> =>
  image ? { image_data: image } : {};

/**
 * List items are mapped without author, slug or change times: author_id is 0, slug is empty and
 * the post date fills created_at and updated_at. The quizzes key is added only when there is at
 * least one quiz.
 */
function mobileListItemToNewsData(post: MobilePostListItem): NewsData {
  const posted = post.post_at ?? '';
  const quizzes = mobilePostQuizzesToQuizFight(post.quizzes);
  return {
    attributes: {
      id: post.id,
      uuid: post.uuid,
      author_id: 0,
      title: post.title,
      description: post.excerpt,
      post_at: posted,
      post: postTime(posted),
      is_draft: 0,
      slug: '',
      created_at: posted,
      updated_at: posted,
      deleted_at: null,
      ...imageMember(mobilePostImageData(post.image_data)),
      is_featured: post.is_featured,
      type: post.type,
      images: post.images,
      images_count: post.images_count,
      video_url: post.video_url ?? null,
      video_file: post.video_file ?? null,
    },
    relations: { boxers: [], tags: [], ...(quizzes.length ? { quizzes } : {}) },
  };
}

/**
 * The pagination is read from the whole body, not from its data, so the body has to be passed in
 * unmapped.
 */
export const mobilePostsToNewsApi = (body: ContentListBody<MobilePostListItem>): NewsApi => ({
  data: body.data.map(mobileListItemToNewsData),
  pagination: paginationOf(body),
});

/**
 * Tags are set to an empty list, so code that walks a boxer's relations needs no check here.
 */
const leanBoxerToRelation = (boxer: MobilePostBoxer): PostBoxer => ({
  attributes: {
    id: boxer.id,
    uuid: boxer.uuid,
    first_name: boxer.first_name,
    last_name: boxer.last_name,
    won: boxer.won,
    lost: boxer.lost,
    draw: boxer.draw,
    image_data: boxerImageDataFromThumb(boxer.image_thumb),
  },
  relations: { tags: [] },
});

/** A post names others with their time, for rows that tell it. */
function datedRelatedPost(post: MobileRelatedPost): NewsData {
  // The image is taken out before the spread, as a null one would otherwise stay in the attributes
  // as a key. relatedPostToNewsData also leaves `post` at 0, so the time is worked out here from
  // post_at.
  const { image_data, ...attributes } = relatedPostToNewsData(post).attributes;
  return {
    attributes: {
      ...attributes,
      ...imageMember(image_data ?? null),
      post: postTime(post.post_at),
      deleted_at: null,
      type: 'news',
    },
    relations: { boxers: [], tags: [] },
  };
}

/**
 * Unlike a list item, a full post has a quizzes list even when it is empty, and it keeps its own
 * author, slug and change times. Missing dates become empty texts, and `post` is then 0.
 */
export const mobilePostToNewsIdData = (post: MobilePost): NewsIdData => ({
  attributes: {
    id: post.id,
    uuid: post.uuid,
    author_id: post.author_id,
    title: post.title,
    description: post.description,
    post_at: post.post_at ?? '',
    post: postTime(post.post_at),
    is_draft: 0,
    slug: post.slug,
    created_at: post.created_at ?? '',
    updated_at: post.updated_at ?? '',
    deleted_at: post.deleted_at,
    ...imageMember(mobilePostImageData(post.image_data)),
    is_featured: post.is_featured,
    type: post.type,
    images: post.images,
    images_count: post.images_count,
    video_url: post.video_url,
    video_file: post.video_file,
  },
  relations: {
    boxers: post.boxers.map(leanBoxerToRelation),
    tags: post.tags,
    quizzes: mobilePostQuizzesToQuizFight(post.quizzes),
    related_posts: post.related_posts.map(datedRelatedPost),
  },
});

/**
 * A missing image comes back as it was; otherwise the result is a shallow copy, so the image
 * passed in stays unchanged.
 */
export const imageDataAddUpdatedAt = <Image extends ImageData | null | undefined>(image: Image, updated_at: string) =>
  image && { ...image, updated_at };

/** The last step of every post that an endpoint returns; changes the record in place. */
export function newsAttributesPreProcess(attributes: NewsAttributes): void {
  // The check keeps the key absent on posts without an image. For list items the updated_at put on
  // the image is the post date, since the mapper filled it from there.
  if (attributes.image_data) {
    attributes.image_data = imageDataAddUpdatedAt(attributes.image_data, attributes.updated_at);
  }
  // Worked out again from post_at, so the number follows the text even if `post` held something
  // else; an unreadable date gives 0.
  attributes.post = postTime(attributes.post_at);
}
