import { useContext } from 'react';
import { StyleSheet, View, type StyleProp, type TextStyle } from 'react-native';
import { BlockListContext } from '@/components/blocks';
import { Image } from '@/components/images';
import { CardButton, PressableCard } from '@/components/PressableCard';
import { useTranslate } from '@/core/shared/text';
import { useIsNarrow } from '@/core/hooks';
import { howMuchTimePassed } from '@/core/utils';
import type { NewsAttributes } from '@/services/records';
import { createThemeStyles, testBox, testID, useThemeStyles } from '@/theme';
import { H4, SmallText } from '@/theme/texts';

type EventNewsItemProps = { attributes: NewsAttributes; timeStyle?: StyleProp<TextStyle>; onPress: () => void };

/** One post: its picture, its title and how old it is. */
export function EventNewsItem({ attributes, timeStyle, onPress }: EventNewsItemProps) {
  const { title, image_data, post_at } = attributes;
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const { time } = useContext(BlockListContext);
  const isNarrow = useIsNarrow();
  const age = howMuchTimePassed(post_at, time, { t });
  return (
    <PressableCard
      {...testBox('event_news_post', title)}
      opacity={0.7}
      onPress={onPress}
      style={[styles.row, image_data && styles.high]}
    >
      {image_data ? (
        <View {...testBox('event_news_post_image')} style={[styles.picture, isNarrow && styles.narrowPicture]}>
          <Image source={{ uri: image_data.thumb_src }} contentFit="cover" style={StyleSheet.absoluteFill} />
        </View>
      ) : null}
      <View {...testBox('event_news_post_content')} style={styles.content}>
        <CardButton aria-label={title}>
          <H4 {...testID('event_news_post_title', title)} numberOfLines={4} style={styles.title}>
            {title}
          </H4>
        </CardButton>
        {age ? (
          <SmallText
            testID="event_news_post_time"
            numberOfLines={1}
            adjustsFontSizeToFit
            minimumFontScale={0.7}
            style={[styles.time, timeStyle]}
          >
            {age}
          </SmallText>
        ) : null}
      </View>
    </PressableCard>
  );
}

const themeStyles = createThemeStyles(({ background3, radius, space }) =>
  StyleSheet.create({
    row: { flexDirection: 'row', gap: space.lg },
    high: { minHeight: 96 },
    picture: { backgroundColor: background3, borderRadius: radius.md, overflow: 'hidden', width: 140 },
    narrowPicture: { width: 96 },
    content: { flex: 1, gap: space.xs, justifyContent: 'center', minWidth: 0 },
    title: { fontSize: 15, lineHeight: 18 },
    time: { opacity: 0.5 },
  }),
);
