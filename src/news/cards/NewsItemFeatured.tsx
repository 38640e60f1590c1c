import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BlockDescription, BlockTitle, BlockWrapper } from '@/components/blocks';
import { Image } from '@/components/images';
import { CardButton } from '@/components/PressableCard';
import { isSame } from '@/core/utils';
import type { NewsData } from '@/services/records';
import { createThemeStyles, palette, testID, useThemeStyles } from '@/theme';
import { NewsFeedAdminViewCount } from '../feed/NewsFeedAdminViewCount';
import { NewsLikeWithCommentsCount } from '../NewsLikeWithCommentsCount';
import { useCommentsSheet } from '../useCommentsSheet';

type NewsItemFeaturedProps = { post: NewsData; onPress: (post: NewsData) => void };

/** The framed card of a featured post. */
export const NewsItemFeatured = memo(function NewsItemFeatured({ post, onPress }: NewsItemFeaturedProps) {
  const { uuid, title, description, post_at, image_data } = post.attributes;
  const styles = useThemeStyles(themeStyles);
  const [hasLongTitle, setLongTitle] = useState(false);
  const { onPressComments, commentsSheet } = useCommentsSheet(post.attributes);
  return (
    <>
      <BlockWrapper {...testID('news_item_featured')} onPress={() => onPress(post)} cardStyle={styles.card}>
        {image_data?.src ? <Image source={{ uri: image_data.src }} contentFit="cover" style={styles.picture} /> : null}
        <CardButton testID={`news_item_title_featured_${title}`}>
          <BlockTitle
            title={title}
            numberOfLines={2}
            onTextLayout={({ nativeEvent }) => setLongTitle(nativeEvent.lines.length > 1)}
            titleStyle={styles.title}
          />
        </CardButton>
        <BlockDescription
          {...testID(`news_item_description_featured_${description}`, description)}
          description={description}
          minDescription
          isFeaturedNews
          numberOflines={hasLongTitle ? 2 : 3}
          style={styles.description}
        />
        <View style={styles.rest} />
        <NewsLikeWithCommentsCount
          uuid={uuid}
          receivingTime={post_at}
          onPressComments={onPressComments}
          style={styles.social}
        >
          <NewsFeedAdminViewCount uuid={uuid} />
        </NewsLikeWithCommentsCount>
      </BlockWrapper>
      {commentsSheet}
    </>
  );
}, isSame);

const themeStyles = createThemeStyles(({ featuredCardBorder, radius, space }) =>
  StyleSheet.create({
    card: {
      width: 300,
      flex: 1,
      gap: space.md,
      marginVertical: 0,
      padding: 14,
      borderWidth: 3,
      borderColor: featuredCardBorder ?? palette.primary[200],
    },
    picture: { width: '100%', height: 168, borderRadius: radius.lg },
    title: { fontSize: 18, lineHeight: 22 },
    description: { marginTop: 0, fontSize: 16, lineHeight: 22, fontWeight: '400' },
    // The last rows of neighbouring cards line up.
    rest: { flex: 1 },
    social: { marginTop: space.xs, minHeight: 22 },
  }),
);
