/*
 * Puts together the page of one post from what the caller passed along and what is loaded
 * afterwards. The two are combined into a single post, and every section below reads from that.
 * Flags derived from the loading state decide what is drawn as a placeholder, what is held back
 * and where a failure is told. Much of the care goes into layout: parts that come late should not
 * push away what somebody is already reading. Related posts open this same page again with their
 * own data as its start.
 */
import { useEffect, useMemo, useRef, useState, type ComponentRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { BlockListProvider } from '@/components/blocks';
import { ButtonShare, ButtonTitleSecondary } from '@/components/buttons';
import { Card } from '@/components/Card';
import { SplitEvent } from '@/components/dividers';
import { RefreshControl } from '@/components/processing';
import { ShowPerformanceComponent } from '@/components/ShowPerformanceComponent';
import { Skeleton } from '@/components/skeletons';
import { SectionTitle, Title } from '@/components/titles';
import { CommentsScrollView } from '@/comments/CommentsScrollView';
import { CommentsSection } from '@/comments/CommentsSection';
import { useAdminKeySelector } from '@/core/admin/flags';
import { analytics } from '@/core/analytics';
import { useGoBack } from '@/core/hooks';
import { useAppNavigation, useAppRoute } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { shareEvent } from '@/core/utils';
import { EventNewsItem } from '@/events/EventNewsItem';
import type { NewsData, PostBoxer } from '@/services/records';
import { createThemeStyles, testBox, testID, useThemeStyles } from '@/theme';
import { BodyText, H1 } from '@/theme/texts';
import { NewsLikeWithCommentsCount } from '../social/NewsLikeWithCommentsCount';
import { useNewsLikesActive } from '../social/NewsLikesProvider';
import { useOpenComments } from '../social/useOpenComments';
import { Voted } from '../Voted';
import { AboutThisNews } from './AboutThisNews';
import { BlockCategories } from './BlockCategories';
import { choosePost, createNewsParamsExtend, isListedPost } from './newsParams';
import { PostMedia } from './PostMedia';
import { RelatedFighters } from './RelatedFighters';
import { useNews } from './useNews';
import { useRelatedNews } from './useRelatedNews';

/**
 * A chip of 30 plus the row's top margin of 8, both set in BlockCategories.
 */
const TAGS_HEIGHT = 38;

/** The page of one post. It opens with what its caller knew and fills in once the whole post is there. */
export function News() {
  const { params } = useAppRoute<'News'>();
  // Kept stable between renders, since the choice of the post below is memoized on it.
  const asked = useMemo(() => createNewsParamsExtend(params), [params]);
  // `key` stands for the post asked for: when it changes, the page scrolls to its top, and the
  // media and the tags are mounted afresh and forget the room they held.
  const { key, news, isLoading, hasFailed, isMissing, onRefresh } = useNews(asked.attributes);
  const { post, isLoaded } = useMemo(() => choosePost(asked, news, params?.from), [asked, news, params?.from]);
  const { attributes, relations } = post;
  const { id, uuid, title, description, post_at } = attributes;
  // For a post from a list, the media hold no room and the date is shown before the whole post is
  // there. The description and tags still wait for it.
  const isListed = isListedPost(params);
  // Reloading a post that is already there doesn't count as loading, so its comments and related
  // posts stay.
  const loading = isLoading && !isLoaded;
  // Unlike `loading`, this doesn't ask whether a request is running: it ends only when the post is
  // there, is missing or has failed. Placeholders hang on it.
  const isAwaited = !isLoaded && !isMissing && !hasFailed;

  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const scrollRef = useRef<ComponentRef<typeof ScrollView>>(null);
  // Also decides which card gets `cardBottom`: the post's own, or the comments section when this
  // is set.
  const isComments = useAdminKeySelector('isComments');
  const onPressComments = useOpenComments(attributes);
  const { relatedNews } = useRelatedNews({
    tags: relations.tags,
    excludeId: id || uuid,
    // The post may name others itself, and nothing changes under a finger.
    enabled: !loading,
    preloaded: relations.related_posts,
  });

  useGoBack();
  useNewsLikesActive();
  // Jumps without animation, as the old position means nothing in another post.
  useEffect(() => scrollRef.current?.scrollTo({ y: 0, animated: false }), [key]);
  useEffect(() => analytics.log('new_open', { title }), [title]);

  // Drawn in one of two places: alone in the card when not even a title is known, else below the
  // text that is. Only a failure offers a retry, because a missing post won't come by asking
  // again. A failed reload of a loaded post shows nothing here.
  const problem =
    !isLoaded && (hasFailed || isMissing) ? (
      <View style={[styles.problem, title !== '' && styles.belowText]}>
        <BodyText style={styles.centred}>{t(isMissing ? 'news.unavailable' : 'news.loadFailed')}</BodyText>
        {isMissing ? null : <ButtonTitleSecondary title={t('common.retry')} onPress={onRefresh} />}
      </View>
    ) : null;

  // The number will do as long as the uuid isn't known.
  const identifier = uuid || id;
  const share = () => shareEvent({ type: 'posts', identifier, title });
  // The poll, the likes and the comments are keyed by `uuid`, so their state never passes from one
  // post to another. The poll and the comments also need a `uuid` to be drawn at all, and the
  // comments wait until loading is over.
  return (
    <View {...testBox('news_screen', title)} style={styles.screen}>
      <Title
        title={t('news.title')}
        rightChildren={<ButtonShare disabled={!identifier || isMissing} onPress={share} />}
      />
      <CommentsScrollView
        ref={scrollRef}
        adUnitId="news"
        name="New"
        uuid={uuid}
        commentsCollection="newsComments"
        keyboardDismissMode="on-drag"
        // What is known of the post can be read while the rest loads.
        refreshControl={<RefreshControl refreshing={isLoading && (isLoaded || !title)} onRefresh={onRefresh} />}
      >
        <PostMedia key={key} attributes={attributes} isAwaited={isAwaited && !isListed} isAboveText={title !== ''} />
        <Card {...testBox('news_post')} cardBottom={!isComments}>
          {(hasFailed || isMissing) && !title ? (
            problem
          ) : (
            <>
              <Skeleton loading={loading && !title} height={20}>
                <H1 {...testID('news_title', title)} role="heading" style={styles.title}>
                  {title}
                </H1>
              </Skeleton>
              <TagsAboveText key={key} tags={relations.tags} isAwaited={isAwaited} hasText={description !== ''} />
              <AboutThisNews description={description} loading={isAwaited} />
              {problem}
              <BlockListProvider>
                <NewsLikeWithCommentsCount
                  key={uuid}
                  uuid={uuid}
                  receivingTime={isLoaded || isListed ? post_at : ''}
                  onPressComments={onPressComments}
                  style={styles.social}
                />
              </BlockListProvider>
            </>
          )}
        </Card>
        {uuid && relations.quizzes?.length ? (
          <Voted key={`poll ${uuid}`} id={uuid} quizzesFight={relations.quizzes} titleVisibility isFromNews cardTop />
        ) : null}
        <NamedBoxers boxers={relations.boxers} />
        {/* Much may still come above them, and nobody's comment moves away from its reader. */}
        {uuid && !isMissing && !loading ? (
          <ShowPerformanceComponent key={`comments ${uuid}`} interactions={3}>
            <CommentsSection idCollection={uuid} title={title} source="news" cardBottom={isComments} />
          </ShowPerformanceComponent>
        ) : null}
        <OtherPosts posts={relatedNews} />
      </CommentsScrollView>
    </View>
  );
}

type TagsAboveTextProps = {
  tags?: string[];
  /** No list tells them. */
  isAwaited: boolean;
  /**
   * Whether a description already stands below, which would move if the tags' room went away.
   */
  hasText: boolean;
};

/** The tags and a line. Without tags the line takes their room, too, if that was held above a text. */
function TagsAboveText({ tags, isAwaited, hasText }: TagsAboveTextProps) {
  const styles = useThemeStyles(themeStyles);
  const [isHeld, setHeld] = useState(false);
  // Set during the render, so the room is held before anything is painted; the check for `isHeld`
  // keeps this from repeating. It is never unset, and a new post starts again through its `key`.
  if (isAwaited && hasText && !isHeld) setHeld(true);
  const hasTags = Boolean(tags?.length);
  // Tags that are already known are shown at once, even while the rest is awaited.
  const isSkeleton = isAwaited && !hasTags;
  // If the post comes without tags, the 38 held for them are gone, but the line's margins grow by
  // 19 above and 19 below, so the text stays where it was. Where no text was there to move, the
  // line keeps its usual margins.
  return (
    <>
      <Skeleton loading={isSkeleton} height={TAGS_HEIGHT} pt={8} width="60%" rx={15}>
        <BlockCategories categories={tags} disabled />
      </Skeleton>
      <SplitEvent width="100%" style={[styles.divider, isHeld && !hasTags && !isSkeleton && styles.loneDivider]} />
    </>
  );
}

function NamedBoxers({ boxers = [] }: { boxers?: PostBoxer[] }) {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const navigation = useAppNavigation();
  // Stands after the hooks, which must run in the same order on every render, also when the list
  // fills later.
  if (boxers.length === 0) return null;
  const open = ({ attributes }: PostBoxer) => {
    // The boxer's record may lack its wins, while the profile page is given a number in any case.
    navigation.navigate('BoxerProfile', { ...attributes, won: attributes.won ?? 0 });
    analytics.log('news_page_related_fighters_tap');
  };
  return (
    <>
      <SectionTitle title={t('news.relatedFighters')} />
      <Card {...testBox('news_related_fighters')} style={styles.rows}>
        {boxers.map((boxer) => (
          <RelatedFighters key={boxer.attributes.id} {...boxer.attributes} onPress={() => open(boxer)} />
        ))}
      </Card>
    </>
  );
}

function OtherPosts({ posts }: { posts: NewsData[] }) {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const navigation = useAppNavigation();
  // Related posts come after the page, so until then there is no title over an empty card.
  if (posts.length === 0) return null;
  const open = ({ attributes, relations }: NewsData) => {
    // Passes on the attributes and relations already at hand, so the next page opens with a title
    // and text instead of placeholders. `from` comes back as a param and takes part in choosing
    // the post.
    navigation.navigate('News', { attributes, relations, from: 'related' });
    analytics.log('news_page_related_news_tap');
  };
  return (
    <BlockListProvider>
      <SectionTitle title={t('news.relatedNews')} />
      <Card {...testBox('news_related_news')} cardBottom style={styles.rows}>
        {posts.map((post) => (
          <EventNewsItem
            key={post.attributes.id}
            attributes={post.attributes}
            timeStyle={styles.time}
            onPress={() => open(post)}
          />
        ))}
      </Card>
    </BlockListProvider>
  );
}

/**
 * Styles depend on the language as well as on the theme, because of `time`. `loneDivider` spreads
 * the tags' height over both of its margins, so it must follow `TAGS_HEIGHT`.
 */
const themeStyles = createThemeStyles(({ background, space }, _texts, language) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: background },
    title: { fontSize: 24, lineHeight: 29 },
    divider: { marginVertical: space.lg },
    loneDivider: { marginVertical: space.lg + TAGS_HEIGHT / 2 },
    social: { marginTop: space.xl },
    rows: { gap: space.xl },
    // German nouns keep their capitals.
    time: { textTransform: language === 'de' ? 'none' : 'lowercase' },
    problem: { alignItems: 'center', gap: space.xl },
    belowText: { marginTop: space.xl },
    centred: { textAlign: 'center' },
  }),
);
