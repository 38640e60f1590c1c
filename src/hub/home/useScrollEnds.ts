import { useState } from 'react';
import { useWindowDimensions, type ScrollViewProps } from 'react-native';

/** Scrolled further, most of the videos is out of sight. */
const TOP = 160;
/** So many screens before the end, the map begins to load. */
const NEAR = 3;

/** Whether the top is seen, and whether the end has come near: some things run, or exist, only there. */
export function useScrollEnds(isComplete: boolean) {
  const { height: screen } = useWindowDimensions();
  const [isTopSeen, setTopSeen] = useState(true);
  const [isEndNear, setEndNear] = useState(false);
  const look = (y: number, height: number) => {
    setTopSeen(y < TOP);
    if (isComplete && height - y < NEAR * screen) setEndNear(true);
  };
  const scrollProps = {
    scrollEventThrottle: 100,
    onScroll: ({ nativeEvent }) => look(nativeEvent.contentOffset.y, nativeEvent.contentSize.height),
    onContentSizeChange: (_width, height) => {
      if (isComplete && height < NEAR * screen) setEndNear(true);
    },
  } satisfies ScrollViewProps;
  return { isTopSeen, isEndNear, scrollProps };
}
