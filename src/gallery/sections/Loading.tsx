/*
 * Shows the loading indicators of the app: dots, the busy overlay, pull to refresh and skeletons.
 * Timers stand in for real work. The busy button starts tasks through the processing hook, while
 * the refreshed list ties its loading flag and scroll offset to an indicator drawn beside the
 * scroll view.
 */
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedScrollHandler, useSharedValue } from 'react-native-reanimated';
import { Circle } from 'react-native-svg';

import { ButtonTitle } from '@/components/buttons/ButtonTitle';
import { Card } from '@/components/Card';
import { SplitWithTitle } from '@/components/dividers';
import { Flex } from '@/components/Flex';
import {
  LoadingDots,
  Processing,
  ProcessingDots,
  useProcessingRefresh,
  useProcessingRefreshControl,
  useProcessingRun,
} from '@/components/processing';
import { MarkdownPlaceholder, Skeleton, SkeletonBase } from '@/components/skeletons';
import { BodyText, SmallText } from '@/theme/texts/texts';

function BusyButton() {
  const { run } = useProcessingRun();
  // Each call holds its own task, so a timer stops just the task it was started with.
  const start = (name: string, ms: number) => {
    const task = run(name);
    setTimeout(() => task.stop(), ms);
  };
  return (
    <ButtonTitle
      title="Be busy for 2 seconds"
      onPress={() => {
        // Both tasks start at once; the first stops after 1500 ms and the second runs 500 ms
        // longer, which shows what happens when one of two overlapping tasks ends.
        start('First', 1500);
        start('Second', 2000);
      }}
    />
  );
}

/** Pull down, or turn the wheel up, at the top. */
function RefreshedList() {
  const [loading, setLoading] = useState(false);
  // Goes up when a refresh starts, not when it ends.
  const [count, setCount] = useState(0);
  // A shared value rather than state: scrolling updates it without re-rendering the list.
  const contentOffsetY = useSharedValue(0);
  // The setters never change and the count uses an updater, so the callback can stay the same
  // across renders.
  const onRefresh = useCallback(() => {
    setLoading(true);
    setCount((value) => value + 1);
    setTimeout(() => setLoading(false), 2000);
  }, []);
  const { refreshControl } = useProcessingRefreshControl({ onRefresh, progressViewOffset: 0 });
  // Reads the offset that onScroll writes, so both must use the same shared value. The indicator
  // element is rendered before the scroll view, inside the clipped box.
  const { processing } = useProcessingRefresh({
    loading,
    contentOffsetY,
    processingTop: -40,
    processingBottom: 0,
    offset: 0,
  });
  // Runs on the UI thread, where the shared value can be set without waiting for JavaScript.
  const onScroll = useAnimatedScrollHandler((event) => contentOffsetY.set(event.contentOffset.y));
  return (
    <View style={styles.list} testID="refreshed_list">
      {processing}
      <Animated.ScrollView refreshControl={refreshControl} onScroll={onScroll} scrollEventThrottle={1}>
        <BodyText style={styles.row}>Refreshed: {count}</BodyText>
        {Array.from({ length: 20 }, (_, index) => (
          <BodyText key={index} style={styles.row}>
            Row {index + 1}
          </BodyText>
        ))}
      </Animated.ScrollView>
    </View>
  );
}

/**
 * The overlay in the Busy card sits in a box of fixed height, together with the text it covers.
 * Among the skeletons, the one with loading set to false has real content to show.
 */
export default function Loading() {
  return (
    <>
      <SplitWithTitle title="Dots" />
      <Card>
        <Flex gap={32} direction="row" style={{ alignItems: 'center', justifyContent: 'center', height: 60 }}>
          <ProcessingDots />
          <View style={{ width: 100 }}>
            <LoadingDots dots={5} size={14} bounceHeight={12} />
          </View>
        </Flex>
      </Card>
      <SplitWithTitle title="Busy" />
      <Card>
        <BusyButton />
        <View style={{ height: 120, marginTop: 16 }}>
          <SmallText>What lies under it is dimmed and takes no touch.</SmallText>
          <Processing />
        </View>
      </Card>
      <SplitWithTitle title="Pull to refresh" />
      <Card style={{ padding: 0 }}>
        <RefreshedList />
      </Card>
      <SplitWithTitle title="Skeletons" />
      <Card>
        <Flex gap={16}>
          <Skeleton height={40} />
          <Skeleton height={40} alt />
          <Skeleton width={200} aspectRatio={1.5} px={16} rx={20} />
          <Skeleton loading={false}>
            <SmallText>Loaded</SmallText>
          </Skeleton>
          <SkeletonBase height={60}>
            <Circle cx={30} cy={30} r={30} />
          </SkeletonBase>
          <MarkdownPlaceholder />
        </Flex>
      </Card>
    </>
  );
}

/**
 * The fixed height makes the list scroll: 21 rows with 24 of vertical padding each need at least
 * 504, well over 240. Clipping hides whatever the indicator draws outside the box.
 */
const styles = StyleSheet.create({ list: { height: 240, overflow: 'hidden' }, row: { padding: 12 } });
