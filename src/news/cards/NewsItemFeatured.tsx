/*
 * Draws a featured post at a fixed width, with picture, title, description and social row. Title
 * and description share a block whose height depends only on the font scale, never on the text.
 * The title reports how many lines it took, and the description gets the lines that are left.
 */
import { memo, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { BlockDescription, BlockTitle } from '@/components/blocks';
import { NoPicture, PictureOr } from '@/components/images';
import { CardButton } from '@/components/PressableCard';
import { isSame } from '@/core/utils';
import type { NewsData } from '@/services/records';
import { createThemeStyles, palette, testBox, useThemeStyles } from '@/theme';
import { icons } from '@/theme/icons';
import { THEME_SPACE } from '@/theme/palette';
import { NewsCard } from './NewsCard';

/**
 * Title and description both use this line height, which is why a line not used by one can be
 * given to the other.
 */
const LINE = 22;

type NewsItemFeaturedProps = { post: NewsData; onPress: (post: NewsData) => void };

/** The framed card of a featured post. */
export const NewsItemFeatured = memo(function NewsItemFeatured({ post, onPress }: NewsItemFeaturedProps) {
  const { title, description, image_data } = post.attributes;
  const styles = useThemeStyles(themeStyles);
  // One line is assumed until the title has been laid out. If it then reports two, the description
  // shrinks from three lines to two at the usual font scale; until then the block's hidden
  // overflow cuts what is too much.
  const [titleLines, setTitleLines] = useState(1);
  const { fontScale } = useWindowDimensions();
  // Enlarged text gets a fifth line. The title may take all but two, so 2 of 4 or 3 of 5, and the
  // description keeps at least two. At scale 1 the lines need 4 * 22 = 88, at scale 1.5 they need
  // 5 * 22 * 1.5 = 165, each plus the two spaces.
  const lines = fontScale > 1 ? 5 : 4;
  // Title and text have so many lines between them, so that all cards are equally high.
  const height = lines * LINE * fontScale + 2 * THEME_SPACE.md;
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
          <View style={[styles.texts, { height }]}>
            <CardButton testID={`news_item_title_featured_${title}`}>
              <BlockTitle
                title={title}
                numberOfLines={lines - 2}
                onTextLayout={({ nativeEvent }) => setTitleLines(nativeEvent.lines.length)}
                titleStyle={styles.title}
              />
            </CardButton>
            <BlockDescription
              testID={`news_item_description_featured_${description}`}
              description={description}
              minDescription
              isFeaturedNews
              numberOflines={lines - titleLines}
              style={styles.description}
            />
          </View>
          {social}
        </>
      )}
    </NewsCard>
  );
}, isSame);

/**
 * The line heights here must stay equal to LINE, or the computed height no longer fits the text. A
 * theme without a border colour of its own gets one from the palette.
 */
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
    texts: { gap: space.md, overflow: 'hidden' },
    title: { fontSize: 18, lineHeight: LINE },
    description: { marginTop: 0, fontSize: 16, lineHeight: LINE, fontWeight: '400' },
    social: { marginTop: space.xs, minHeight: 22 },
  }),
);
