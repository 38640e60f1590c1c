/*
 * Shows the text of a block, shortened when it is long, with further content and buttons beneath.
 * The phone and tablet forms have their own limits and ways to shorten, and both keep whether the
 * text is unfolded as row state under 'expanded'. Without `onReadMore`, a button sets that state
 * and the whole text appears in place; with it, the press goes to the caller and the text stays as
 * it was.
 */
import { memo } from 'react';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { StyleProp, TextStyle, ViewProps } from 'react-native';

import { Markdown } from '@/components/markdown/Markdown';
import { markdownToText } from '@/core/utils/markdownToText';
import { THEME_SPACE } from '@/theme/palette';
import { testBox } from '@/theme/testID';
import { SmallText } from '@/theme/texts/texts';

import { useRowState } from '../rowState';
import { BlockDescriptionReadAll, BlockDescriptionReadMore } from './BlockDescriptionButtons';
import { DESCRIPTION_LENGTH, getTabletExcerpt, shortenDescription, TABLET_DESCRIPTION_LENGTH } from './excerpt';

type Shared = Pick<ViewProps, 'accessible' | 'accessibilityLabel' | 'testID'> & {
  testId?: string;
  description: string;
  /** Shows "Read More", which calls it, in place of "Read All". */
  onReadMore?: () => void;
  /** Between the text and the buttons. */
  beforeReadMore?: ReactNode;
  style?: StyleProp<TextStyle>;
  /** What a fan wrote: no markdown. */
  isPlain?: boolean;
};

type Props = Shared & {
  /** Always the short text. */
  minDescription?: boolean;
  /** A featured post: plain text in `numberOflines` lines. */
  isFeaturedNews?: boolean;
  numberOflines?: number;
  /** The poll of the block, under its text. */
  pollSection?: ReactNode;
  /**
   * Must be set as well as `pollSection`, which isn't drawn without it.
   */
  hasPoll?: boolean;
};

export const BlockDescription = memo(function BlockDescription({
  description,
  minDescription = false,
  onReadMore,
  beforeReadMore,
  style,
  isFeaturedNews = false,
  numberOflines,
  pollSection,
  hasPoll = false,
  isPlain = false,
  ...props
}: Props) {
  const [expanded, setExpanded] = useRowState('expanded', false);
  // The limit counts the raw description, markdown signs included, and a text of exactly that
  // length stays whole. `minDescription` shortens whatever the length and even when the row is
  // unfolded.
  const isShort = minDescription || (description.length > DESCRIPTION_LENGTH && !expanded);
  const text = isShort ? shortenDescription(description, isPlain) : description;
  // A featured post is flattened to a single run of words, so that the line count alone cuts it;
  // if nothing is left after that, the unflattened text is shown. "Read All" needs a shortened
  // text that may be unfolded, while "Read More" appears whenever it has a handler, even under a
  // whole text.
  return (
    <>
      {isFeaturedNews ? (
        <SmallText
          testID="block_description"
          numberOfLines={numberOflines}
          ellipsizeMode="tail"
          {...props}
          style={[styles.featured, style]}
        >
          {markdownToText(text).replace(/\s+/g, ' ').trim() || text}
        </SmallText>
      ) : (
        <Markdown {...testBox('block_description')} {...props} isPlain={isPlain} style={[styles.text, style]}>
          {text}
        </Markdown>
      )}
      {hasPoll ? pollSection : null}
      {beforeReadMore}
      {isShort && !minDescription && !onReadMore ? <BlockDescriptionReadAll onPress={() => setExpanded(true)} /> : null}
      {onReadMore ? <BlockDescriptionReadMore onPress={onReadMore} /> : null}
    </>
  );
});

export const BlockDescriptionTablet = memo(function BlockDescriptionTablet({
  description,
  onReadMore,
  beforeReadMore,
  style,
  isPlain = false,
  ...props
}: Shared) {
  const [expanded, setExpanded] = useRowState('expanded', false);
  // Stands after the hook, which has to run in every render. Without a text, `beforeReadMore` and
  // the buttons are left out too.
  if (!description) return null;
  const isShort = description.length > TABLET_DESCRIPTION_LENGTH && !expanded;
  return (
    <View {...testBox('block_description')} {...props} style={[styles.tablet, style]}>
      <Markdown isPlain={isPlain}>{isShort ? getTabletExcerpt(description, isPlain) : description}</Markdown>
      {beforeReadMore}
      {isShort && !onReadMore ? <BlockDescriptionReadAll onPress={() => setExpanded(true)} /> : null}
      {onReadMore ? <BlockDescriptionReadMore onPress={onReadMore} /> : null}
    </View>
  );
});

/**
 * On a tablet the column grows into spare height and keeps its content at the bottom.
 */
const styles = StyleSheet.create({
  featured: { marginTop: THEME_SPACE.lg, fontSize: 15, lineHeight: 18, fontWeight: '400' },
  text: { marginTop: THEME_SPACE.md },
  tablet: { marginTop: THEME_SPACE.md, flexGrow: 1, justifyContent: 'flex-end' },
});
