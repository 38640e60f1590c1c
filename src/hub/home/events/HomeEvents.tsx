/*
 * Shows the fights that are on now and, below them, a rail of featured ones. `useLiveEvents`
 * splits off the live fights from `upcoming`, and the featured list leaves them out while the live
 * section is shown. Each part sits in its own reveal, so one can wait for its place without
 * holding back the other. A tap in either goes through `open`.
 */
import { useIsFocused } from '@react-navigation/native';
import { useMemo } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { GrowingRail } from '@/components/GrowingRail';
import { Section, useSectionInset } from '@/components/Section';
import { analytics } from '@/core/analytics';
import { useShowPerformanceComponent } from '@/core/hooks';
import { useLastReady } from '@/core/hooks/useLastReady';
import { useAppNavigation } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { FeaturedCard } from '@/events/FeaturedCard';
import { LiveEventCard } from '@/events/LiveEventCard';
import { IsEventNow, useEventsTime, useLiveEvents } from '@/services/lists';
import type { FightEvent } from '@/services/records';
import { testBox } from '@/theme';
import { InTurn, Reveal, useTurn, type Turn } from '../Reveal';
import { useSeeAll } from '../useSeeAll';
import { LiveRail } from './LiveRail';

type HomeEventsProps = {
  upcoming: readonly FightEvent[];
  featured: readonly FightEvent[];
  /**
   * `isAwaited` of both turns is set here from the lists, whatever the caller passes.
   */
  liveTurn: Turn;
  majorTurn: Turn;
};

/** What is on now, and the events that everybody waits for. */
export function HomeEvents({ upcoming, featured, liveTurn, majorTurn }: HomeEventsProps) {
  const t = useTranslate();
  const navigation = useAppNavigation();
  // A featured card is 68 narrower than the window and at most 300 wide: 360 gives 292, 390 gives
  // 300.
  const { width } = useWindowDimensions();
  const inset = useSectionInset();
  const seeAll = useSeeAll('fights', 'FightsNavigator');
  const isSeen = useIsFocused();
  const live = useLiveEvents(upcoming);
  // An event that begins comes like one that is late: it moves nobody who has scrolled on.
  const liveReveal = useTurn({ ...liveTurn, isAwaited: live.length === 0 });
  const { isShown: isLiveShown } = liveReveal;
  // While the live section is held back, a featured fight that is live stays in this list;
  // otherwise it would be in neither place.
  const others = useMemo(
    () => featured.filter(({ id }) => !isLiveShown || live.every((fight) => fight.id !== id)),
    [featured, live, isLiveShown],
  );
  // The last one may go live under its reader.
  const known = useLastReady(others, others.length > 0 || !isSeen);
  const now = useEventsTime(known);
  // `known` may differ from the current lists, so a fight that is in neither `featured` nor `live`
  // any more is dropped here, as is one that is over.
  const major = known.filter(
    ({ id, start_at, finish_at }) =>
      [...featured, ...live].some((fight) => fight.id === id) &&
      !IsEventNow(start_at, finish_at, now).isPastFinishEvent,
  );
  // Undefined when nothing is live. The `Reveal` stays mounted even then, as its marker view is
  // what `useTurn` measures to find out whether a new fight may come.
  const [first] = live;
  // One section at a time holds up no touch.
  const { show: isMajorDue } = useShowPerformanceComponent();

  // The whole fight goes along as the route's parameters, not just its id.
  const open = (fight: FightEvent) => {
    analytics.log('home_fight_tap', { title: fight.title });
    navigation.navigate('Fight', fight);
  };
  return (
    <>
      <Reveal {...liveReveal}>
        {first ? (
          <Section {...testBox('home_live')} title={t('home.liveEvents')}>
            {live.length > 1 ? (
              <LiveRail fights={live} width={width} onPress={open} />
            ) : (
              <View style={{ paddingHorizontal: inset }}>
                <LiveEventCard fight={first} onPress={open} />
              </View>
            )}
          </Section>
        ) : null}
      </Reveal>
      <InTurn {...majorTurn} isAwaited={major.length === 0}>
        {isMajorDue && major.length > 0 ? (
          <Section
            {...testBox('home_major')}
            title={t('home.upcoming')}
            actionLabel={t('home.seeMore')}
            onSeeAll={seeAll}
          >
            <GrowingRail items={major}>
              {(fight) => (
                <FeaturedCard
                  key={fight.id}
                  fight={fight}
                  width={Math.min(300, Math.round(width - 68))}
                  onPress={open}
                />
              )}
            </GrowingRail>
          </Section>
        ) : null}
      </InTurn>
    </>
  );
}
