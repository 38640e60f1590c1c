import { useAtomValue } from 'jotai';
import { useCallback, useEffect, useMemo, useRef } from 'react';
import { useWindowDimensions, View, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native';
import { List, type ListRef } from '@/components/List';
import { analytics } from '@/core/analytics';
import { useAppNavigation } from '@/core/shared/navigation';
import { store } from '@/core/store';
import { useSnapping } from '@/platform/snapping';
import { api } from '@/services/api';
import type { BarsData } from '@/services/records';
import { useMapContext } from '../map/MapContext';
import { barPlaceActiveAtom, barPlaceActiveIdSelector, barsSortFromCenterSelector } from '../state';
import { BAR_HEIGHT, BAR_WIDTH, BarCard } from './BarCard';

type BarsCardProps = {
  /** The user slid to this place. */
  onScrollElement: (place: BarsData) => void;
};

/** The cards of the visible places, nearest first. They follow the active place, and the map follows them. */
export function BarsCard({ onScrollElement }: BarsCardProps) {
  const navigation = useAppNavigation();
  const { fight } = useMapContext();
  const { logEvent } = api.useBarAnalytics();
  const places = useAtomValue(barsSortFromCenterSelector);
  const active = useAtomValue(barPlaceActiveAtom);
  const { width } = useWindowDimensions();
  const isRowShort = places.length * BAR_WIDTH <= width;
  // The first and the last card must reach the middle too.
  const room = isRowShort ? 0 : Math.max(0, (width - BAR_WIDTH) / 2);
  const list = useRef<ListRef<BarsData>>(null);
  /** Of the card last told of. */
  const lastIndexBar = useRef(-1);
  /** On the way to that card: only a hand on the row moves the map. */
  const isLed = useRef(false);

  const offsets = useMemo(() => places.map((_, index) => BAR_WIDTH * index), [places]);
  const snapping = useSnapping(() => list.current?.getScrollableNode(), offsets);

  /** Reads the newest state: the list calls it late, and then the first one it was given. */
  const showActive = useCallback(() => {
    const id = store.get(barPlaceActiveIdSelector);
    const index = Math.max(
      0,
      store.get(barsSortFromCenterSelector).findIndex(({ attributes }) => attributes.id === id),
    );
    lastIndexBar.current = index;
    isLed.current = indexAt(list.current?.getAbsoluteLastScrollOffset() ?? 0) !== index;
    list.current?.scrollToOffset({ offset: BAR_WIDTH * index, animated: false });
  }, []);
  useEffect(showActive, [showActive, places]);
  useEffect(() => {
    // Whoever slides the row is there already.
    if (active?.action === 'press') showActive();
  }, [showActive, active]);

  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    if (isRowShort) return;
    const index = indexAt(nativeEvent.contentOffset.x);
    const place = places[index];
    const found = place ? index : -1;
    if (found === lastIndexBar.current) isLed.current = false;
    if (found === lastIndexBar.current || isLed.current) return;
    lastIndexBar.current = found;
    if (!place) return;
    onScrollElement(place);
    const { id, name } = place.attributes;
    if (name) logEvent({ event_type: 'bar_marker_visible', bar_id: id, bar_name: name, metadata: {} });
  };

  const open = useCallback(
    (bar: BarsData) => {
      const { id, name } = bar.attributes;
      analytics.log('bar_card_open', { id, name });
      if (name) logEvent({ event_type: 'bar_card_open', bar_id: id, bar_name: name, metadata: {} });
      navigation.navigate('MapBar', { bar, fight });
      requestAnimationFrame(() => store.set(barPlaceActiveAtom, { bar: bar.attributes, action: 'press' }));
    },
    [navigation, fight, logEvent],
  );
  const renderItem = useCallback(({ item }: { item: BarsData }) => <BarCard item={item} onPress={open} />, [open]);

  return (
    // Beside a few cards the map can be touched.
    <View style={{ height: BAR_HEIGHT, width: isRowShort ? places.length * BAR_WIDTH : width }}>
      <List
        testID="bars_card"
        {...snapping}
        ref={list}
        horizontal
        showsHorizontalScrollIndicator={false}
        // As wide as it will be, also before the list has measured its cards: it may be told to begin at the last one.
        contentContainerStyle={{ paddingHorizontal: room, minWidth: places.length * BAR_WIDTH + 2 * room }}
        // Every hand on the map brings new cards: no more of them at once than the next slide needs.
        drawDistance={BAR_WIDTH / 2}
        data={places}
        keyExtractor={keyOf}
        // A new list begins at the active place.
        maintainVisibleContentPosition={{ disabled: true }}
        renderItem={renderItem}
        onLoad={showActive}
        onScroll={onScroll}
        onScrollBeginDrag={() => {
          lastIndexBar.current = -1;
          isLed.current = false;
        }}
        onScrollEndDrag={() => analytics.log('bar_card_swipe')}
      />
    </View>
  );
}

const indexAt = (offset: number) => Math.round(offset / BAR_WIDTH);
const keyOf = ({ attributes }: BarsData) => String(attributes.id);
