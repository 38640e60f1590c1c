/*
 * Draws the shortened text of a post as Markdown and stacks the poll, the caller's own row and the
 * button for the whole text below it, in that order. The caller hands over those parts ready made,
 * and this component decides only whether they appear.
 */
import { memo, type ReactNode } from 'react';
import { StyleSheet, type ViewProps } from 'react-native';
import { BlockDescriptionReadMore } from '@/components/blocks';
import { Markdown } from '@/components/markdown';
import { descriptionMin } from '@/core/utils';
import type { PostType } from '@/services/records';
import { THEME_SPACE } from '@/theme/palette';

const LENGTH = 320;

type BlockDescriptionNewProps = ViewProps & {
  description: string;
  /**
   * Not enough by itself to get the button: postType must also be 'news' or missing. A 'poll' post
   * has none, even when this is given.
   */
  onReadMore?: () => void;
  /** Between the poll and the button. */
  beforeReadMore?: ReactNode;
  postType?: PostType;
  hasPoll?: boolean;
  /**
   * Drawn only together with hasPoll; alone it has no effect.
   */
  pollSection?: ReactNode;
};

/** The beginning of a post's text, its poll, and the way to the whole of a news story. */
export const BlockDescriptionNew = memo(function BlockDescriptionNew(props: BlockDescriptionNewProps) {
  const { description, onReadMore, beforeReadMore, postType, hasPoll, pollSection, style, ...rest } = props;
  return (
    <>
      <Markdown {...rest} style={[styles.text, style]}>
        {descriptionMin(description, LENGTH)}
      </Markdown>
      {hasPoll ? pollSection : null}
      {beforeReadMore}
      {onReadMore && (!postType || postType === 'news') ? <BlockDescriptionReadMore onPress={onReadMore} /> : null}
    </>
  );
});

const styles = StyleSheet.create({ text: { marginTop: THEME_SPACE.md } });
