/*
 * Draws the body of a map screen: dots while the context is loading or the location request is
 * unanswered, then the map, with the place cards laid over the bottom edge in both cases. A card
 * scrolled into view reports its place to followCard, which hands it to the context's onPressPlace
 * with the action 'scroll'. The cards are mounted only while the screen has focus.
 */
import { useIsFocused } from '@react-navigation/native';
import { useAtomValue } from 'jotai';
import { StyleSheet, View } from 'react-native';
import { ProcessingDots } from '@/components/processing';
import { SafeAreaBottomInset, SafeAreaTopInset } from '@/components/SafeAreaInsets';
import { Slot } from '@/components/slots';
import { isTabletState, tabBarInsetsState } from '@/core/shared/layout';
import { store } from '@/core/store';
import type { BarsData } from '@/services/records';
import { createThemeStyles, Styles, useThemeStyles } from '@/theme';
import { BarsCard } from '../cards/BarsCard';
import { barPlaceActiveIdSelector } from '../state';
import { ZOOM_MARKER_SLIDE } from './constants';
import { useMapContext } from './MapContext';
import { MapRender } from './MapRender';
import { useLocationRequest } from './useLocationRequest';

type MapViewProps = {
  /** The map is a route of its own, not the bar locator. */
  isScreen: boolean;
  /**
   * Left out, it follows isScreen: a route of its own gets the inset, the bar locator does not.
   */
  topInset?: boolean;
};

/** The body of every map screen: the map below the cards of its places. */
export function MapView({ isScreen, topInset = isScreen }: MapViewProps) {
  const styles = useThemeStyles(stylesTable);
  const isFocused = useIsFocused();
  const isTablet = useAtomValue(isTabletState);
  const { tabBarOffset } = useAtomValue(tabBarInsetsState);
  const { locationReady } = useLocationRequest();
  const { loading, barsBottomInset, onPressPlace } = useMapContext();

  const followCard = ({ attributes }: BarsData) => {
    // The active place needs no second movement. Without this return, cards that scroll to a place
    // just pressed on the map would ask for the camera again, now with the zoom bounds of a slide,
    // 10 to 15.
    if (attributes.id === store.get(barPlaceActiveIdSelector)) return;
    void onPressPlace(attributes, ZOOM_MARKER_SLIDE, 'scroll');
  };

  return (
    <View style={styles.screen}>
      {loading || !locationReady ? (
        <View style={[Styles.flex, Styles.center]}>
          <ProcessingDots />
        </View>
      ) : (
        <>
          <SafeAreaTopInset active={topInset} />
          <Slot name="adBanner" unitId="bar_details" />
          <MapRender />
        </>
      )}
      <View style={[styles.cards, { bottom: isTablet && !isScreen ? tabBarOffset : 0 }]}>
        {isFocused ? <BarsCard onScrollElement={followCard} /> : null}
        {isScreen ? null : <SafeAreaBottomInset active={barsBottomInset} />}
      </View>
    </View>
  );
}

const stylesTable = createThemeStyles(({ background }) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: background },
    cards: { position: 'absolute', width: '100%', alignItems: 'center', pointerEvents: 'box-none' },
  }),
);
