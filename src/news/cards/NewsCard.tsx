/*
 * Wraps a post in the pressable block and builds its social row, with the view count inside. The
 * row isn't placed here but handed to children as an argument, so that each card can put it where
 * its layout needs it.
 */
import type { ComponentProps, ReactElement, ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { BlockWrapper } from '@/components/blocks';
import type { NewsAttributes } from '@/services/records';
import { NewsFeedAdminViewCount } from '../feed/NewsFeedAdminViewCount';
import { NewsLikeWithCommentsCount } from '../social/NewsLikeWithCommentsCount';
import { useOpenComments } from '../social/useOpenComments';

/**
 * The wrapper's own children are left out because here children is a function that returns the
 * content, not the content itself. The remaining wrapper props pass through unchanged.
 */
type NewsCardProps = Omit<ComponentProps<typeof BlockWrapper>, 'children'> & {
  attributes: NewsAttributes;
  socialStyle: StyleProp<ViewStyle>;
  /** Places the row with the post's age, comments and likes. */
  children: (social: ReactElement) => ReactNode;
};

/** What the cards of posts have in common; their comments open over the screen. */
export function NewsCard({ attributes, socialStyle, children, ...card }: NewsCardProps) {
  const { uuid, post_at } = attributes;
  const onPressComments = useOpenComments(attributes);
  return (
    <BlockWrapper {...card}>
      {children(
        <NewsLikeWithCommentsCount
          uuid={uuid}
          receivingTime={post_at}
          onPressComments={onPressComments}
          style={socialStyle}
        >
          <NewsFeedAdminViewCount uuid={uuid} />
        </NewsLikeWithCommentsCount>,
      )}
    </BlockWrapper>
  );
}
