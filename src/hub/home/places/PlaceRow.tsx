/*
 * Draws one place as a card with its photo, name, street and distance, and small buttons to call
 * it or find the way. A press on the card opens the place through `onOpen`, while the buttons
 * leave the app through `open`. Each button, like the distance, appears only when there is data
 * for it.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { PictureOr } from '@/components/images';
import { CardButton, PressableCard } from '@/components/PressableCard';
import { analytics } from '@/core/analytics';
import { useLines } from '@/core/hooks';
import { useTranslate } from '@/core/shared/text';
import { addressFormat, addressFormatStreet } from '@/core/utils';
import { FightIconText } from '@/events/FightIconText';
import { PlaceMarkerPin } from '@/places/PlaceMarkerPin';
import { openURL } from '@/platform/linking';
import { os } from '@/platform/os';
import type { BarsData } from '@/services/records';
import { createThemeStyles, testBox, testID, useThemeStyles } from '@/theme';
import { icons, type IconComponent } from '@/theme/icons';
import { H3, SmallText } from '@/theme/texts';
import type { MarkerLook } from './HomeMap';
import { milesTo, shownMiles, type Location } from './homePlaces';

/**
 * A device may have no app for the link. The rejection is swallowed, so the tap then does nothing
 * instead of leaving an unhandled error.
 */
const open = (url: string) => void openURL(url).catch(() => {});

type ActionProps = { id: string; title: string; Icon: IconComponent; onPress: () => void };

/**
 * The pill is 28 high; `hitSlop` adds 6 on each side, which makes 40 to touch.
 */
function Action({ id, title, Icon, onPress }: ActionProps) {
  const styles = useThemeStyles(themeStyles);
  return (
    <Pressable
      {...testID(id, title)}
      role="button"
      hitSlop={6}
      onPress={onPress}
      style={({ pressed }) => [styles.action, pressed && styles.pressed]}
    >
      <Icon width={13} height={13} color={styles.actionText.color} />
      <SmallText numberOfLines={1} style={styles.actionText}>
        {title}
      </SmallText>
    </Pressable>
  );
}

type PlaceRowProps = MarkerLook & { bar: BarsData; location: Location | null; onOpen: (bar: BarsData) => void };

/** A place in a few lines, with a call and the way there. */
export function PlaceRow({ bar, location, placeType, networks, onOpen }: PlaceRowProps) {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const nameLines = useLines(1);
  const { name, address, phone, image_data: image } = bar.attributes;
  const { building, city, state, zip } = address.components;
  const street = addressFormatStreet(address);
  // Stays null without a location, which drops it both from the spoken label and from the row. A
  // place 9.96 miles away is given as 10, one 3.04 miles away as 3.
  const distance = location && t('home.distanceMiles', { count: shownMiles(milesTo(bar, location)) });
  // One filled part is enough to offer the way, even if the rest of the address is missing.
  const hasAddress = [address.text, building, city, state, zip].some(Boolean);

  const call = () => {
    analytics.log('bar_call', { name: name ?? '', phone: phone ?? '' });
    // The button exists only when there is a phone number, so the link never ends in 'undefined'.
    open(`tel:${phone}`);
  };
  const showWay = () => {
    analytics.log('bar_directions', { name: name ?? '' });
    // iOS has its own scheme for maps, the others take `geo`. The point 0,0 is only a placeholder:
    // the query after it is what the map app searches for. Encoding keeps signs such as & or #
    // from ending the query early; 'A & B' becomes 'A%20%26%20B'.
    open(`${os === 'ios' ? 'maps' : 'geo'}:0,0?q=${encodeURIComponent(addressFormat(address))}`);
  };
  // The buttons stand beside `CardButton`, not in it, so that a screen reader can reach them
  // separately. Its label already speaks the distance, which is why the visible one is hidden from
  // screen readers.
  return (
    <PressableCard {...testBox('home_place', name ?? undefined)} onPress={() => onOpen(bar)} style={styles.row}>
      <PictureOr uri={image?.src} other={image?.thumb_src} style={styles.photo} />
      <View style={styles.content}>
        <CardButton aria-label={[name, street, distance].filter(Boolean).join(', ')} style={styles.texts}>
          <View style={styles.title}>
            <PlaceMarkerPin variant="badge" bar={bar} filter={placeType} networks={networks} />
            <H3 numberOfLines={nameLines} style={styles.name}>
              {name}
            </H3>
          </View>
          <FightIconText Icon={icons.Pin} text={street} numberOfLines={2} />
        </CardButton>
        <View style={styles.actions}>
          {phone ? <Action id="home_place_call" title={t('home.call')} Icon={icons.Phone} onPress={call} /> : null}
          {hasAddress ? (
            <Action id="home_place_directions" title={t('home.directions')} Icon={icons.Map} onPress={showWay} />
          ) : null}
          {distance ? (
            <SmallText aria-hidden numberOfLines={1} style={styles.distance}>
              {distance}
            </SmallText>
          ) : null}
        </View>
      </View>
    </PressableCard>
  );
}

/**
 * `minWidth: 0` lets the texts shrink beside the photo instead of pushing the row wider. The
 * automatic margin moves the distance to the right edge, and digits of equal width keep the
 * distances aligned from row to row.
 */
const themeStyles = createThemeStyles(({ background2, background3, color, radius }) =>
  StyleSheet.create({
    row: {
      alignItems: 'center',
      backgroundColor: background2,
      borderRadius: radius.lg,
      flexDirection: 'row',
      gap: 12,
      padding: 10,
    },
    photo: { backgroundColor: background3, borderRadius: radius.md, height: 72, width: 72 },
    content: { flex: 1, gap: 8, minWidth: 0 },
    texts: { gap: 4 },
    title: { alignItems: 'center', flexDirection: 'row', gap: 6 },
    name: { flexShrink: 1, fontSize: 17, lineHeight: 22, textAlign: 'left' },
    actions: { alignItems: 'center', flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
    action: {
      alignItems: 'center',
      backgroundColor: background3,
      borderRadius: 14,
      flexDirection: 'row',
      flexShrink: 1,
      gap: 5,
      height: 28,
      paddingHorizontal: 10,
    },
    actionText: { color, flexShrink: 1 },
    pressed: { opacity: 0.7 },
    distance: { flexShrink: 0, fontVariant: ['tabular-nums'], marginLeft: 'auto', opacity: 0.62 },
  }),
);
