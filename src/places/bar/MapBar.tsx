/*
 * Lays out the page of one place from the bar, and the optional event, in the route's parameters.
 * The bar's linked events and the separately fetched upcoming ones are joined to get a time from
 * useEventsTime; barEvents then uses that time to split them into live and upcoming, and each
 * group becomes a section that opens an event's page. The event in the parameters serves only the
 * warning about whether this bar shows it.
 */
import { useEffect, useMemo } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { ButtonBackRound, ButtonTitleSecondary } from '@/components/buttons';
import { Card } from '@/components/Card';
import { SplitEvent } from '@/components/dividers';
import { ImageWithData } from '@/components/images';
import { Markdown } from '@/components/markdown';
import { SafeAreaBottomInset, SafeAreaTopInset } from '@/components/SafeAreaInsets';
import { useSectionInset } from '@/components/Section';
import { Slot } from '@/components/slots';
import { analytics } from '@/core/analytics';
import { useGoBack } from '@/core/hooks';
import { useAppNavigation, useAppRoute } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { FightItem } from '@/events/FightItem';
import { barsLinkedEventToFightEvents } from '@/services/api';
import { useEventsTime } from '@/services/lists';
import type { FightEvent } from '@/services/records';
import { createThemeStyles, testBox, testID, useThemeStyles } from '@/theme';
import { icons } from '@/theme/icons';
import { THEME_SPACE } from '@/theme/palette';
import { H2, H5 } from '@/theme/texts';
import { BarAddress } from '../cards/BarAddress';
import { useBar } from '../cards/useBar';
import { barEvents } from './barEvents';
import { getFightBarType } from './getFightBarType';
import { MapBarWarning } from './MapBarWarning';
import { useUpcomingEvents } from './useUpcomingEvents';

/**
 * Used both for the button and for the room it needs beside the card, so that the two can't
 * differ.
 */
const CLOSE_SIZE = 40;

/** One place: its picture, how to reach it, what it shows next and what it says of itself. */
export function MapBar() {
  const styles = useThemeStyles(themeStyles);
  useGoBack();
  return (
    <View style={styles.screen}>
      <SafeAreaTopInset />
      <Slot name="adBanner" unitId="bar_details" />
      <MapBarView />
    </View>
  );
}

function MapBarView() {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  // With at least CLOSE_SIZE + xxxl beside the card, the button fits there whole, xxxl from the
  // right edge. With less it moves onto the card: an inset of 0 puts it md from the right edge.
  const inset = useSectionInset();
  // The button lies beside the card or on it, never across its edge.
  const closeInset = inset < CLOSE_SIZE + THEME_SPACE.xxxl ? inset + THEME_SPACE.md : THEME_SPACE.xxxl;
  // The whole bar record travels in the parameters and isn't loaded here. `fight` is set when the
  // person came from an event; without it there is no warning.
  const { bar, fight } = useAppRoute<'MapBar'>().params;
  const { name, image_data: picture, address, description } = bar.attributes;
  const { onCallBar, onGetDirections } = useBar(bar.attributes);
  // May be null or undefined, and then the bar's own linked events stand alone in `known`.
  const upcomingEvents = useUpcomingEvents('bar-upcoming-events');
  // What is on at a bar begins and ends while its page is open.
  const known = useMemo(
    () => [...bar.relations.events.map(barsLinkedEventToFightEvents), ...(upcomingEvents ?? [])],
    [bar, upcomingEvents],
  );
  // Taken from the events before they are split. As a dependency of the memo below, a new `time`
  // is what moves an event from upcoming to live while bar and events stay the same.
  const time = useEventsTime(known);
  const events = useMemo(() => barEvents(bar, upcomingEvents, time), [bar, upcomingEvents, time]);
  const hasEvents = events.live.length + events.upcoming.length > 0;
  // An event's `networks` can also be a summary object such as { id: 8, total_count: 1 }. That
  // can't be searched like a list, so undefined is passed on instead.
  const networks = Array.isArray(fight?.networks) ? fight.networks : undefined;

  // Logs once for each name shown and not on each render; a place without a name isn't logged.
  useEffect(() => {
    if (name) analytics.log('bar_map_bottom_open', { name });
  }, [name]);

  // The close button is a sibling of the ScrollView, not its child, so it keeps its place while
  // the card scrolls, and coming last it is drawn on top.
  return (
    <View style={styles.body}>
      <ScrollView testID="map_bar_scroll">
        <Card cardTop cardBottom style={styles.card}>
          {picture ? (
            <View {...testBox('map_bar_image')}>
              <ImageWithData source={{ type: 'src', image_data: picture }} contentFit="cover" style={styles.picture} />
            </View>
          ) : (
            <View {...testBox('map_bar_not_image')} style={styles.noPicture} />
          )}
          <View style={styles.content}>
            <H2 {...testID('map_bar_title', name ?? undefined)} role="heading" style={styles.title}>
              {name}
            </H2>
            <Pressable role="link" onPress={() => void onGetDirections().catch(() => {})}>
              <BarAddress address={address} numberOfLines={0} />
            </Pressable>
            {fight ? <MapBarWarning type={getFightBarType(bar, networks)} /> : null}
            <View {...testBox('map_bar_buttons')} style={styles.buttons}>
              <ButtonTitleSecondary
                {...testID('map_bar_buttons_call', t('mapBars.mapBar.call'))}
                alt
                flex={1}
                Icon={icons.Phone}
                title={t('mapBars.mapBar.call')}
                adjustsFontSizeToFit
                minimumFontScale={0.5}
                disabled={!bar.attributes.phone}
                onPress={onCallBar}
                style={styles.button}
              />
              <ButtonTitleSecondary
                {...testID('map_bar_buttons_directions', t('mapBars.mapBar.directions'))}
                alt
                flex={1}
                Icon={icons.Map}
                title={t('mapBars.mapBar.directions')}
                adjustsFontSizeToFit
                minimumFontScale={0.5}
                onPress={onGetDirections}
                style={styles.button}
              />
            </View>
            {hasEvents ? <SplitEvent width="100%" /> : null}
            <BarEvents title={t('mapBars.mapBar.liveEvents')} events={events.live} />
            <BarEvents title={t('mapBars.mapBar.upcomingFights')} events={events.upcoming} />
            {hasEvents ? <SplitEvent width="100%" /> : null}
            <H5
              {...testID('map_bar_description_title', t('mapBars.mapBar.aboutThisBar'))}
              role="heading"
              style={styles.heading}
            >
              {t('mapBars.mapBar.aboutThisBar')}
            </H5>
            <View {...testBox('map_bar_description')}>
              <Markdown>{description ?? ''}</Markdown>
            </View>
          </View>
        </Card>
        <SafeAreaBottomInset />
      </ScrollView>
      <ButtonBackRound sizeButton={CLOSE_SIZE} containerStyle={[styles.close, { right: closeInset }]} />
    </View>
  );
}

function BarEvents({ title, events }: { title: string; events: FightEvent[] }) {
  const styles = useThemeStyles(themeStyles);
  const navigation = useAppNavigation();
  // An empty group takes its heading with it, so no title stands over nothing.
  if (events.length === 0) return null;
  const open = (event: FightEvent) => {
    // Logged before the focus check, so a second press still counts though it opens nothing.
    // `push` adds a new page even if another event's page is already in the stack, where
    // `navigate` could return to that one. `findPlaces` comes after the spread to win over a value
    // in the event.
    analytics.log('bar_map_fight', { title: event.title });
    // The place may have been found from another event's page. A second press opens nothing more.
    if (navigation.isFocused()) navigation.push('Fight', { ...event, findPlaces: false });
  };
  // `updated_at` is part of the key, so a changed event is mounted afresh instead of keeping the
  // old item's state.
  return (
    <View style={styles.events}>
      <H5 role="heading" style={styles.heading}>
        {title}
      </H5>
      {events.map((event) => (
        <FightItem key={`${event.id}_${event.updated_at}`} compact fight={event} onPress={open} style={styles.event} />
      ))}
    </View>
  );
}

/**
 * `close` has no `right`: MapBarView adds it from the inset, and the zero margin keeps that
 * distance exact. An event reaches md out into the padding of `content`, so that padding must not
 * become smaller than md.
 */
const themeStyles = createThemeStyles(({ background, background3, space }) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: background },
    body: { flex: 1 },
    close: { position: 'absolute', top: space.xxxl, marginHorizontal: 0 },
    card: { padding: 0 },
    picture: { width: '100%' },
    noPicture: { height: 40, backgroundColor: background3 },
    content: { gap: space.lg, padding: space.xl },
    title: { textTransform: 'uppercase' },
    buttons: { flexDirection: 'row', gap: space.md },
    button: { justifyContent: 'center', paddingHorizontal: space.md },
    events: { gap: space.md },
    heading: { fontWeight: '700', opacity: 0.4, textTransform: 'uppercase' },
    // The pictures stand under the headings; the frame of a live event lies around them.
    event: { marginHorizontal: -space.md, marginBottom: 0 },
  }),
);
