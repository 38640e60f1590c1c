import { useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, View, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native';
import { useSectionInset } from '@/components/Section';
import { useIsSeen } from '@/core/hooks';
import { times } from '@/core/times';
import { LiveEventCard } from '@/events/LiveEventCard';
import type { FightEvent } from '@/services/records';
import { useBackToStart } from '../useBackToStart';

const PAGE_TIME = 5 * times.second;
/** So long after its last movement the row rests. */
const REST = 300;

type LiveRailProps = { fights: readonly FightEvent[]; width: number; onPress: (fight: FightEvent) => void };

/** Several live events, each on a page as wide as the window; they take turns while they are seen and no hand is on them. */
export function LiveRail({ fights, width, onPress }: LiveRailProps) {
  const inset = useSectionInset();
  const scroll = useRef<React.ComponentRef<typeof ScrollView>>(null);
  const page = useRef(0);
  const hand = useRef({ isDown: false, isDragging: false, movedAt: 0 });
  const count = fights.length;
  const isMoving = useIsSeen() && count > 1 && width > 0;

  // The same fights may come anew.
  const shown = fights.map(({ id }) => id).join();
  useBackToStart(scroll, shown);
  useEffect(() => {
    page.current = 0;
  }, [shown]);

  useEffect(() => {
    if (!isMoving) return undefined;
    const timer = setInterval(() => {
      const { isDown, isDragging, movedAt } = hand.current;
      if (isDown || isDragging || Date.now() - movedAt < REST) return;
      page.current = (page.current + 1) % count;
      scroll.current?.scrollTo({ x: page.current * width, animated: true });
    }, PAGE_TIME);
    return () => clearInterval(timer);
  }, [isMoving, count, width]);

  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    page.current = Math.round(nativeEvent.contentOffset.x / width);
    hand.current.movedAt = Date.now();
  };
  const put = (change: Partial<typeof hand.current>) => () => void Object.assign(hand.current, change);

  return (
    <ScrollView
      testID="home_live_rail"
      ref={scroll}
      horizontal
      pagingEnabled
      nestedScrollEnabled
      decelerationRate="fast"
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={16}
      onScroll={onScroll}
      // Phones take the touch away from a drag, browsers tell of no drag.
      onTouchStart={put({ isDown: true })}
      onTouchEnd={put({ isDown: false })}
      onTouchCancel={put({ isDown: false })}
      onScrollBeginDrag={put({ isDragging: true })}
      onScrollEndDrag={put({ isDragging: false })}
    >
      {fights.map((fight) => (
        <View key={fight.id} style={[styles.page, { paddingHorizontal: inset, width }]}>
          <LiveEventCard fight={fight} onPress={onPress} style={styles.card} />
        </View>
      ))}
    </ScrollView>
  );
}

// All are as high as the highest.
const styles = StyleSheet.create({ page: { flexGrow: 1 }, card: { flexGrow: 1 } });
