/*
 * Lays out the places block: a request for the location while it is unknown, the type tabs, a
 * small map and up to five rows. It keeps no state; the chosen type, the location and the handlers
 * come from above. Map and rows are both cut from `bars`, so the order of that list decides which
 * places appear.
 */
import { useMemo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useCardWidth } from '@/components/Card';
import { homeActionColor } from '@/components/homeActionColor';
import { useTranslate } from '@/core/shared/text';
import { PlaceTypeTabs } from '@/places/PlaceTypeTabs';
import type { BarsData, PlaceType, PlaceTypeFilter } from '@/services/records';
import { createThemeStyles, testID, useThemeStyles } from '@/theme';
import { BodyText, H4, SmallText } from '@/theme/texts';
import { HomeMap, type MarkerLook } from './HomeMap';
import { PLACE_ROWS, placesForHomeMap, regionAround, type Location } from './homePlaces';
import { PlaceRow } from './PlaceRow';

/**
 * Drawn only while there is no location, so it goes away by itself once sharing has brought one.
 */
function ShareLocation({ onPress }: { onPress: () => void }) {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  return (
    <Pressable
      {...testID('home_share_location', t('home.locations.share'))}
      role="button"
      onPress={onPress}
      style={({ pressed }) => [styles.share, pressed && styles.pressed]}
    >
      <View style={styles.shareTexts}>
        <H4 numberOfLines={2}>{t('home.locations.share')}</H4>
        <SmallText style={styles.hint}>{t('home.locations.shareHint')}</SmallText>
      </View>
      <H4 style={styles.shareAction}>{t('home.locations.shareAction')}</H4>
    </Pressable>
  );
}

type BarsBlockProps = {
  /** Those of the chosen type, the best first. */
  bars: readonly BarsData[];
  /**
   * Handed on unchanged to the map pins and the row badges, so both mark the same bars.
   */
  highlightNetworks: MarkerLook['networks'];
  /**
   * Null while unknown; the map then gathers around the first place instead of the user.
   */
  location: Location | null;
  placeType: PlaceTypeFilter;
  /**
   * Counts for each type, not only the chosen one, as the tabs show them side by side.
   */
  placeTypeCounts: Record<PlaceType, number>;
  onOpen: () => void;
  onOpenBar: (bar: BarsData) => void;
  onPlaceTypeChange: (type: PlaceTypeFilter) => void;
  onShareLocation: () => void;
};

/** The places around the user: a small map and the first few. */
export function BarsBlock({ bars, highlightNetworks: networks, location, placeType, ...props }: BarsBlockProps) {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const rows = bars.slice(0, PLACE_ROWS);
  // Places and region are made in one step, so the region fits the very pins that are drawn.
  const { shown, region } = useMemo(() => {
    const near = placesForHomeMap(bars, location);
    // The map gets at least as many pins as there are rows. With nine bars and two near, 2 < 5, so
    // the first five are taken; with three bars, all near, 3 < 3 is false and they stay. An empty
    // list stays empty, which makes the region null and brings up the text instead of the map.
    const places = near.length < Math.min(bars.length, PLACE_ROWS) ? bars.slice(0, PLACE_ROWS) : near;
    return { shown: places, region: regionAround(places, location) };
  }, [bars, location]);
  // `useCardWidth` is a hook although it is called within the JSX, so no early return may stand
  // above this line.
  return (
    <View style={[styles.block, { width: useCardWidth() }]}>
      {location ? null : <ShareLocation onPress={props.onShareLocation} />}
      <PlaceTypeTabs counts={props.placeTypeCounts} value={placeType} onChange={props.onPlaceTypeChange} />
      {region ? (
        <HomeMap places={shown} region={region} placeType={placeType} networks={networks} onOpen={props.onOpen} />
      ) : (
        <BodyText style={styles.hint}>{t('mapBars.filter.empty')}</BodyText>
      )}
      {rows.map((bar) => (
        <PlaceRow
          key={bar.attributes.id}
          bar={bar}
          location={location}
          placeType={placeType}
          networks={networks}
          onOpen={props.onOpenBar}
        />
      ))}
    </View>
  );
}

const themeStyles = createThemeStyles(({ id, background2, color, primary, radius }) =>
  StyleSheet.create({
    block: { alignSelf: 'center', gap: 10 },
    share: {
      alignItems: 'center',
      backgroundColor: background2,
      borderRadius: radius.lg,
      flexDirection: 'row',
      gap: 16,
      minHeight: 64,
      padding: 14,
    },
    shareTexts: { flex: 1, gap: 3 },
    shareAction: { color: homeActionColor(id, primary, color) },
    hint: { opacity: 0.62 },
    pressed: { opacity: 0.85 },
  }),
);
