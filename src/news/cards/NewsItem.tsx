import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { BlockTitle } from '@/components/blocks';
import { CardButton } from '@/components/PressableCard';
import { isSame } from '@/core/utils';
import type { NewsData } from '@/services/records';
import { testBox } from '@/theme';
import { THEME_SPACE } from '@/theme/palette';
import { PostPoll } from '../polls/PostPoll';
import { BlockDescriptionNew } from './BlockDescriptionNew';
import { NewsCard } from './NewsCard';
import { NewsMedia } from './NewsMedia';

type NewsItemProps = NewsData & {
  /** Opens a post; it is given the post, so that one function serves a whole list. */
  onPress: (post: NewsData) => void;
};

/** The card of a post in the feed, drawn again only when its record has changed. */
export const NewsItem = memo(function NewsItem({ attributes, relations, onPress }: NewsItemProps) {
  const { title, description, type, is_featured } = attributes;
  const open = () => onPress({ attributes, relations });
  // Other posts are read in place.
  const canOpen = type === 'news' || is_featured !== 0;
  const Heading = canOpen ? CardButton : View;
  return (
    <NewsCard
      {...testBox('news_item')}
      attributes={attributes}
      onPress={open}
      postType={type}
      isFeatured={is_featured}
      cardStyle={styles.card}
      socialStyle={styles.social}
    >
      {(social) => (
        <>
          <NewsMedia attributes={attributes} />
          <Heading testID={`news_item_title_${title}`}>
            <BlockTitle title={title} titleStyle={styles.title} />
          </Heading>
          <BlockDescriptionNew
            {...testBox(`news_item_description_${description}`)}
            description={description}
            postType={type}
            onReadMore={open}
            hasPoll={type === 'poll'}
            pollSection={<PostPoll attributes={attributes} quizzes={relations.quizzes} style={styles.poll} />}
            beforeReadMore={social}
          />
        </>
      )}
    </NewsCard>
  );
}, isSame);

const styles = StyleSheet.create({
  // What stands first in a card brings room above it.
  card: { paddingTop: 0 },
  title: { fontSize: 18, lineHeight: 22 },
  poll: { width: '100%', marginVertical: 0, marginTop: THEME_SPACE.md, padding: 0, borderRadius: 0 },
  social: { marginTop: THEME_SPACE.lg },
});
