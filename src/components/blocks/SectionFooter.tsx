import { memo } from 'react';
import { View } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';
import { useAnnounced } from '@/core/hooks/useAnnounced';
import { useTranslate } from '@/core/shared/text';
import { getSectionEndPlaceholderText } from '@/core/utils/sections';
import { Logo } from '@/theme/Logo';
import { ListEnd } from './ListEnd';

type SectionFooterProps = {
  /** Room to scroll the last rows clear of what lies over the list. */
  footerOffset: number;
  errorMessage?: string;
  hasNextSection: boolean;
  lastElementVisible: boolean;
  sectionsLength: number;
};

/** A quick first answer needs no words. */
const whenSlow = FadeIn.delay(400);

/** Below a sectioned list: what else is to come, or that this was all. */
export const SectionFooter = memo(function SectionFooter({ footerOffset, ...end }: SectionFooterProps) {
  const text = getSectionEndPlaceholderText({ ...end, t: useTranslate() });
  useAnnounced(end.errorMessage);
  if (!text) return null;
  const isFirstLoad = end.sectionsLength === 0 && end.hasNextSection && !end.errorMessage;
  return (
    <Animated.View key={isFirstLoad ? 'wait' : 'end'} entering={isFirstLoad ? whenSlow : undefined}>
      <ListEnd icon={Logo} text={text} />
      <View style={{ height: footerOffset }} />
    </Animated.View>
  );
});
