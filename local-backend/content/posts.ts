/*
 * Makes the posts of a season from their numbers alone and shapes them for lists, for single pages
 * and for polls. A post's number, its id less the season's idBase, fixes its day, type and turn,
 * and the turn picks the text. postOf hides what isn't published yet, and listedPosts builds on it
 * and thins out older posts. postDetail extends postItem with the body, the boxers and related
 * posts.
 */
import { boxerThumb, type Boxer } from './boxers.ts';
import { comingFight, type NamedFight } from './events.ts';
import { DAY, dayOf, MINUTE, remember, timeOf, type Season, type View } from './season.ts';
import { hash, random, uuidOf, youtubeUrl } from './seed.ts';
import { divisionInText, fill } from './texts/index.ts';

type PostType = 'news' | 'post' | 'video' | 'poll';

export type Post = {
  id: number;
  uuid: string;
  time: number;
  type: PostType;
  /** The how-manieth of its type, which chooses its text. */
  turn: number;
  featured: boolean;
  /** An event of the following weeks. */
  fight: NamedFight;
};

const POSTS_A_DAY = 6;
/**
 * Twelve entries at six posts a day, so the pattern repeats every two days: six news, and two each
 * of the other types.
 */
const PATTERN: readonly PostType[] = [
  'news',
  'video',
  'news',
  'post',
  'poll',
  'news',
  'video',
  'news',
  'post',
  'news',
  'poll',
  'news',
];

function createPost(season: Season, id: number): Post {
  const number = id - season.idBase;
  const day = Math.floor(number / POSTS_A_DAY);
  const type = PATTERN[number % PATTERN.length]!;
  // Number 17 is at place 5 of the second round, a news post. Two news come before it in the
  // pattern and six are in each round, so its turn is 1 * 6 + 2 = 8.
  const before = PATTERN.slice(0, number % PATTERN.length).filter((other) => other === type).length;
  const perPattern = PATTERN.filter((other) => other === type).length;
  return {
    id,
    uuid: uuidOf('post', id),
    time: timeOf(day) + (number % POSTS_A_DAY) * 240 * MINUTE + random(season.name, 'post', id).int(0, 200) * MINUTE,
    type,
    turn: Math.floor(number / PATTERN.length) * perPattern + before,
    featured: number % 12 === 2 || number % 24 === 7,
    fight: comingFight(season, day, number % 12),
  };
}

/**
 * Remembered per season, then per id. relatedPosts leaves out the current post by comparing
 * objects, so an id has to keep giving the same object.
 */
const postsOf = remember((season: Season) => remember((id: number) => createPost(season, id)));

export function postOf(view: View, id: number): Post | undefined {
  const number = id - view.season.idBase;
  // The upper bound still lets in the first number of tomorrow; the time check below decides what
  // is out.
  if (number < 1 || number > (dayOf(view.now) + 1) * POSTS_A_DAY) return undefined;
  const post = postsOf(view.season)(id);
  return post.time <= view.now ? post : undefined;
}

function listedShare(days: number): number {
  if (days <= 20) return 1;
  return days <= 60 ? 0.5 : 0.1;
}

/** Newest first: all of the last weeks, then fewer and fewer. */
export function listedPosts(view: View): Post[] {
  const today = dayOf(view.now);
  const posts: Post[] = [];
  // Counts down to get the newest first. Early in a season this runs below 1, where postOf gives
  // undefined.
  for (let number = (today + 1) * POSTS_A_DAY; number > (today - 300) * POSTS_A_DAY; number--) {
    const id = view.season.idBase + number;
    // The hash, divided by two to the 32nd, is a fixed share for each post, while the limit only
    // falls with age. So a post that has dropped out stays out: one with 0.3 is listed up to day
    // 60 and not from day 61.
    if (hash(view.season.name, 'kept', id) / 4294967296 >= listedShare(today - Math.floor(number / POSTS_A_DAY)))
      continue;
    const post = postOf(view, id);
    if (post) posts.push(post);
  }
  return posts;
}

const valuesOf = ({ texts }: View, { fight }: Post) => ({
  a: fight.pair[0].last,
  b: fight.pair[1].last,
  division: divisionInText(texts, fight.pair[0].division),
  rounds: fight.rounds,
});

/** Title, lead, and the answers of a poll. */
function wording(view: View, post: Post): string[] {
  const { texts } = view;
  const list = { news: texts.news, post: texts.posts, video: texts.clips, poll: texts.polls }[post.type];
  return list[post.turn % list.length]!.map((text) => fill(text, valuesOf(view, post)));
}

const postTitle = (view: View, post: Post) => view.season.titleMark + wording(view, post)[0]!;

const pictures = (view: View, post: Post) => `${view.origin}/media/posts/${post.id}/`;
/**
 * Featured posts have a picture in any case. Others go without at some ids, and videos at all odd
 * ones.
 */
const hasPicture = (post: Post) => post.featured || (post.id % 13 !== 5 && !(post.type === 'video' && post.id % 2));

/**
 * The turn decides the form, so that each one occurs: a Vimeo address, a bare file address, a
 * YouTube address, or YouTube along with a JSON list of files. video_file is therefore either a
 * plain address or JSON text.
 */
function videos(view: View, post: Post) {
  if (post.type !== 'video') return { video_url: null, video_file: null };
  const file = `${view.origin}/media/videos/round.webm`;
  if (post.turn % 6 === 2) return { video_url: `https://vimeo.com/${900_000_000 + post.id}`, video_file: null };
  if (post.turn % 6 === 4) return { video_url: null, video_file: file };
  return { video_url: youtubeUrl('post', post.id), video_file: post.turn % 6 === 5 ? JSON.stringify([file]) : null };
}

/** The questions of a poll post; the documents may hold them too. */
function postQuizzes(view: View, post: Post) {
  if (post.type !== 'poll') return [];
  // Skips the second text, the lead. Option ids leave room for eight answers per poll; a ninth
  // would share its id with the first option of the next post.
  const [title, , ...answers] = wording(view, post);
  return [
    {
      uuid: uuidOf('poll', post.id),
      title: title!,
      visibility_type: 'all',
      options: answers.map((text, index) => ({ uuid: uuidOf('option', post.id * 8 + index), text })),
    },
  ];
}

export function postItem(view: View, post: Post) {
  // Holds one to three pictures by id: 7 % 3 = 1 gives two. The first two are bare file names and
  // the third a full address, so readers have to cope with both.
  const gallery =
    post.type === 'post' ? ['2.jpg', '3.jpg', `${pictures(view, post)}4.jpg`].slice(0, 1 + (post.id % 3)) : [];
  const folder = pictures(view, post);
  return {
    id: post.id,
    uuid: post.uuid,
    title: postTitle(view, post),
    excerpt: [wording(view, post)[1]!, post.type === 'news' ? fill(view.texts.newsBody[0]!, valuesOf(view, post)) : '']
      .join('\r\n\r\n')
      .trim(),
    post_at: new Date(post.time).toISOString(),
    // Now and then the full picture is missing on the server; the thumbnail is there.
    image_data: hasPicture(post)
      ? { src: `${folder}${post.id % 120 === 9 ? 'lost' : 'main'}.jpg`, thumb_src: `${folder}thumb_main.jpg` }
      : null,
    is_featured: post.featured ? 1 : 0,
    type: post.type as string,
    images: hasPicture(post) && gallery.length ? JSON.stringify(gallery) : null,
    images_count: gallery.length,
    ...videos(view, post),
    // Some polls come with the whole post only.
    quizzes: post.type === 'poll' && post.turn % 8 !== 7 ? postQuizzes(view, post) : undefined,
  };
}

function body(view: View, post: Post): string {
  const { texts } = view;
  const [, lead] = wording(view, post);
  const { fight } = post;
  const toEvent = `[${texts.toEvent}](/events/${fight.id})`;
  if (post.type !== 'news') return [lead, toEvent].join('\r\n\r\n');
  const values = valuesOf(view, post);
  const [odds, weeks, quote] = texts.newsBody.map((text) => fill(text, values));
  // Odd turns carry the weeks text, even ones the quote, and every third turn adds a link to the
  // trailer.
  return [
    lead,
    odds,
    post.turn % 2 ? weeks : quote,
    `<accordion title="${texts.askTitle}">${texts.ask}</accordion>`,
    ...(post.turn % 3 ? [] : [`[${texts.event.trailer}](${youtubeUrl('trailer', fight.id)})`]),
    toEvent,
  ].join('\r\n\r\n');
}

const postStub = (view: View, post: Post) => ({
  id: post.id,
  uuid: post.uuid,
  title: postTitle(view, post),
  post_at: new Date(post.time).toISOString(),
  image_thumb: hasPicture(post) ? `${pictures(view, post)}thumb_main.jpg` : null,
});

/** What else was written about these boxers, then the latest news. */
export function relatedPosts(view: View, boxers: readonly Boxer[], except?: Post) {
  const news = listedPosts(view).filter(
    (post) => post.type === 'news' && post !== except && view.now - post.time < 60 * DAY,
  );
  const isAbout = (post: Post) => post.fight.pair.some((boxer) => boxers.includes(boxer));
  // Filtering keeps the order of listedPosts, so both groups run newest first before the cut to
  // six.
  return [...news.filter(isAbout), ...news.filter((post) => !isAbout(post))]
    .slice(0, 6)
    .map((post) => postStub(view, post));
}

export function postDetail(view: View, post: Post) {
  const { pair } = post.fight;
  const { excerpt: _, ...item } = postItem(view, post);
  // The fields after the spread win: quizzes replaces the item's value, which is undefined for
  // some polls.
  return {
    ...item,
    author_id: 1 + (post.id % 4),
    slug: `post-${post.id}`,
    description: body(view, post),
    created_at: item.post_at,
    updated_at: item.post_at,
    deleted_at: null,
    quizzes: postQuizzes(view, post),
    tags: [view.texts.divisions[pair[0].division]!, ...pair.map(({ last }) => last)],
    boxers:
      post.type === 'poll'
        ? []
        : pair.map((boxer) => ({
            id: boxer.id,
            uuid: boxer.uuid,
            first_name: boxer.first,
            last_name: boxer.last,
            won: boxer.won,
            lost: boxer.lost,
            draw: boxer.draw,
            image_thumb: boxerThumb(view, boxer),
          })),
    related_posts: relatedPosts(view, pair, post),
  };
}

/**
 * Takes the questions from postQuizzes directly, so polls whose list item lacks them are complete
 * here.
 */
export const pollsOf = (view: View) =>
  listedPosts(view)
    .filter(({ type }) => type === 'poll')
    .map((post) => ({ uuid: post.uuid, questions: postQuizzes(view, post) }));
