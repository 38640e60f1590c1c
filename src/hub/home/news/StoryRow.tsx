/*
 * Draws one post as a pressable row, with a square picture on the left and the title and body
 * beside it. The texts pass through the helpers of `storyTexts` first, so tags and stray line
 * breaks do not show. Picture and body are both optional, and the row closes up around what is
 * there.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Image } from '@/components/images';
import { CardButton, PressableCard } from '@/components/PressableCard';
import { useLines } from '@/core/hooks';
import { markdownToText } from '@/core/utils';
import { useNewsVideoParts } from '@/news/useNewsVideoParts';
import { thumbFor } from '@/services/content/youtube';
import type { NewsData } from '@/services/records';
import { createThemeStyles, testBox, useThemeStyles } from '@/theme';
import { icons } from '@/theme/icons';
import { H3, SmallText } from '@/theme/texts';
import { glueOrphans, plainText } from './storyTexts';

type StoryRowProps = { story: NewsData; onPress: (story: NewsData) => void; bodyLines?: number };

/** A post in a few lines. */
export const StoryRow = memo(function StoryRow({ story, onPress, bodyLines = 2 }: StoryRowProps) {
  const { attributes } = story;
  const { title, description, image_data: image } = attributes;
  const styles = useThemeStyles(themeStyles);
  const { hasAnyVideo, youtubeUrl } = useNewsVideoParts(attributes);
  // The small picture is preferred, then the full one, then the one of the video. `||` also passes
  // over an empty string, which `??` would keep as a picture without an address.
  const picture = image?.thumb_src || image?.src || thumbFor(youtubeUrl);
  const titleLines = useLines(2);
  // Tags that are left after the markdown step go here. If only tags or spaces remain, this is ''
  // and no body is drawn.
  const body = plainText(markdownToText(description));
  // A post with a video but no picture gets the play icon in the same box; with neither, the box
  // is left out and the texts take the whole width.
  return (
    <PressableCard {...testBox('home_story', title)} opacity={0.85} onPress={() => onPress(story)} style={styles.row}>
      {picture || hasAnyVideo ? (
        <View style={styles.picture}>
          {picture ? (
            <Image source={{ uri: picture }} contentFit="cover" style={StyleSheet.absoluteFill} />
          ) : (
            <icons.PlayNew width={28} height={28} color={styles.play.color} />
          )}
        </View>
      ) : null}
      <CardButton style={styles.texts}>
        <H3 numberOfLines={titleLines} style={styles.title}>
          {glueOrphans(title ?? '')}
        </H3>
        {body ? (
          <SmallText numberOfLines={bodyLines} style={styles.body}>
            {body}
          </SmallText>
        ) : null}
      </CardButton>
    </PressableCard>
  );
});

/**
 * The least height is that of the picture and the padding, 72 + 2 × 10 = 92, so rows without a
 * picture are no lower than the others. `play` only carries a colour for the icon, which takes it
 * as a prop.
 */
const themeStyles = createThemeStyles(({ background2, background3, color, radius }) =>
  StyleSheet.create({
    row: {
      alignItems: 'center',
      backgroundColor: background2,
      borderRadius: radius.lg,
      flexDirection: 'row',
      gap: 12,
      minHeight: 92,
      padding: 10,
    },
    picture: {
      alignItems: 'center',
      backgroundColor: background3,
      borderRadius: radius.md,
      height: 72,
      justifyContent: 'center',
      overflow: 'hidden',
      width: 72,
    },
    play: { color },
    texts: { flex: 1, gap: 3, minWidth: 0 },
    title: { fontSize: 17, lineHeight: 20, textAlign: 'left' },
    body: { lineHeight: 17, opacity: 0.62, textAlign: 'left' },
  }),
);
