/*
 * Ends a list of fight sections with an icon and a text over blank room of height footerOffset, or
 * renders nothing when getSectionEndPlaceholderText gives no text.
 */
import { memo } from 'react';
import { View } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';
import { ListEnd } from '@/components/blocks';
import { useTranslate } from '@/core/shared/text';
import { getSectionEndPlaceholderText } from '@/core/utils';
import { Logo } from '@/theme/Logo';

type FightsSectionFooterProps = {
  /** Room to scroll the last rows clear of what lies over the list. */
  footerOffset: number;
  errorMessage?: string;
  hasNextSection: boolean;
  lastElementVisible: boolean;
  sectionsLength: number;
};

/** A quick first answer needs no words. */
const whenSlow = FadeIn.delay(400);

export const FightsSectionFooter = memo(function FightsSectionFooter({
  footerOffset,
  ...end
}: FightsSectionFooterProps) {
  const text = getSectionEndPlaceholderText({ ...end, t: useTranslate() });
  if (!text) return null;
  // The key changes from 'wait' to 'end' once the first load is over, so React mounts a new view.
  // The end text then shows at once and takes over neither the delay nor a half-finished fade.
  const isFirstLoad = end.sectionsLength === 0 && end.hasNextSection && !end.errorMessage;
  return (
    <Animated.View key={isFirstLoad ? 'wait' : 'end'} entering={isFirstLoad ? whenSlow : undefined}>
      <ListEnd icon={Logo} text={text} />
      <View style={{ height: footerOffset }} />
    </Animated.View>
  );
});
