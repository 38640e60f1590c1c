import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BlockDescription, BlockTitle } from '@/components/blocks';
import { NoPicture, PictureOr } from '@/components/images';
import { CardButton } from '@/components/PressableCard';
import { isSame } from '@/core/utils';
import type { NewsData } from '@/services/records';
import { createThemeStyles, palette, testBox, useThemeStyles } from '@/theme';
import { icons } from '@/theme/icons';
import { NewsCard } from './NewsCard';

const LINE = 22;

type NewsItemFeaturedProps = { post: NewsData; onPress: (post: NewsData) => void };

/** The framed card of a featured post. */
export const NewsItemFeatured = memo(function NewsItemFeatured({ post, onPress }: NewsItemFeaturedProps) {
  const { title, description, image_data } = post.attributes;
  const styles = useThemeStyles(themeStyles);
  const [hasLongTitle, setLongTitle] = useState(false);
  return (
    <NewsCard
      {...testBox('news_item_featured')}
      attributes={post.attributes}
      onPress={() => onPress(post)}
      cardStyle={styles.card}
      socialStyle={styles.social}
    >
      {(social) => (
        <>
          <View style={styles.picture}>
            <PictureOr
              uri={image_data?.src}
              standIn={<NoPicture Icon={icons.NewsTab} />}
              style={StyleSheet.absoluteFill}
            />
          </View>
          <View style={styles.texts}>
            <CardButton testID={`news_item_title_featured_${title}`}>
              <BlockTitle
                title={title}
                numberOfLines={2}
                onTextLayout={({ nativeEvent }) => setLongTitle(nativeEvent.lines.length > 1)}
                titleStyle={styles.title}
              />
            </CardButton>
            <BlockDescription
              testID={`news_item_description_featured_${description}`}
              description={description}
              minDescription
              isFeaturedNews
              numberOflines={hasLongTitle ? 2 : 3}
              style={styles.description}
            />
          </View>
          {social}
        </>
      )}
    </NewsCard>
  );
}, isSame);

const themeStyles = createThemeStyles(({ background3, featuredCardBorder, radius, space }) =>
  StyleSheet.create({
    card: {
      width: 300,
      gap: space.md,
      marginVertical: 0,
      padding: 14,
      borderWidth: 3,
      borderColor: featuredCardBorder ?? palette.primary[200],
    },
    picture: {
      height: 168,
      borderRadius: radius.lg,
      overflow: 'hidden',
      backgroundColor: background3,
    },
    // Title and text have four lines between them, so that all cards are equally high.
    texts: { gap: space.md, height: 4 * LINE + 2 * space.md, overflow: 'hidden' },
    title: { fontSize: 18, lineHeight: LINE },
    description: { marginTop: 0, fontSize: 16, lineHeight: LINE, fontWeight: '400' },
    social: { marginTop: space.xs, minHeight: 22 },
  }),
);
