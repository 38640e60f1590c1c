/*
 * Puts the boxers into a horizontal rail under a section title with a way to the full list. A tap
 * on a card is logged first and then opens the profile with the boxer's attributes as its
 * parameters.
 */
import { useWindowDimensions } from 'react-native';
import { GrowingRail } from '@/components/GrowingRail';
import { Section } from '@/components/Section';
import { analytics } from '@/core/analytics';
import { useAppNavigation } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import type { BoxerAttributes } from '@/services/records';
import { testBox } from '@/theme';
import { useSeeAll } from '../useSeeAll';
import { BOXER_CARD_WIDTH, BoxerCard } from './BoxerCard';
import type { SoonBoxer } from './loadSoonBoxers';

/** Who fights next; nothing when nobody does. */
export function HomeBoxers({ boxers }: { boxers: readonly SoonBoxer[] }) {
  const t = useTranslate();
  const navigation = useAppNavigation();
  // The rail's `first` is the cards that fit, plus two: a width of 390 gives 3 + 2 = 5.
  const { width } = useWindowDimensions();
  const seeAll = useSeeAll('boxers', 'BoxersNavigator');
  // Stands below the hooks, which have to run in the same order on every render.
  if (boxers.length === 0) return null;

  const open = (attributes: BoxerAttributes) => {
    analytics.log('home_boxer_tap', { name: `${attributes.first_name} ${attributes.last_name}`.trim() });
    navigation.navigate('BoxerProfile', { attributes });
  };
  return (
    <Section {...testBox('home_boxers')} title={t('home.boxers')} actionLabel={t('home.viewBoxers')} onSeeAll={seeAll}>
      <GrowingRail items={boxers} first={Math.ceil(width / BOXER_CARD_WIDTH) + 2}>
        {(entry) => <BoxerCard key={entry.boxer.uuid || entry.boxer.id} {...entry} onPress={open} />}
      </GrowingRail>
    </Section>
  );
}
