/*
 * Draws one place as a card of fixed size that hands its place to onPress. The card reads from
 * shared state whether it is the active one, and blends its border between two theme colours when
 * that or the press changes. The call and directions buttons are a component of their own and get
 * their handlers from useBar.
 */
import { useAtomValue } from 'jotai';
import { memo, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Easing, interpolateColor, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { ButtonTitleSecondary } from '@/components/buttons';
import { CardAnimated } from '@/components/Card';
import { NoPicture, PictureOr } from '@/components/images';
import { CardButton, PressableCard } from '@/components/PressableCard';
import { ShowPerformanceComponent } from '@/components/ShowPerformanceComponent';
import { useTranslate } from '@/core/shared/text';
import type { BarsData } from '@/services/records';
import { createThemeStyles, testBox, testID, useTheme, useThemeStyles } from '@/theme';
import { icons } from '@/theme/icons';
import { H2, useWholeWordSize } from '@/theme/texts';
import { barActiveByIdSelector } from '../state';
import { BarAddress } from './BarAddress';
import { useBar } from './useBar';

/** The width includes the gap to the next card. */
export const BAR_WIDTH = 266;
/**
 * The border takes 3 at the top and bottom and the picture 164, so the facts are left 336 - 6 -
 * 164 = 166, their padding included.
 */
export const BAR_HEIGHT = 336;
const BAR_IMAGE_HEIGHT = 164;
/**
 * The name's font is fitted to 266 - 40 = 226. This is not derived from the styles below, so a
 * change of padding or border there needs a look here.
 */
const NAME_WIDTH = BAR_WIDTH - 40;
const BLEND = { duration: 200, easing: Easing.out(Easing.ease) };

type BarCardProps = { item: BarsData; onPress: (place: BarsData) => void };

/** A place in the row over the map; its border tells the one that the map shows. */
export const BarCard = memo(function BarCard({ item, onPress }: BarCardProps) {
  const { id, name, address, image_data: picture } = item.attributes;
  const styles = useThemeStyles(themeStyles);
  const { border } = useTheme().theme.map.bar.card;
  // Subscribes to the flag of this id alone: when another place becomes active, only cards whose
  // flag flips render again.
  const isActive = useAtomValue(barActiveByIdSelector(id));
  // The card lies over the map and can't grow: a long name gets smaller.
  const fontSize = useWholeWordSize([name ?? ''], { preset: 'h2', width: NAME_WIDTH, lines: true });
  const [isPressed, setPressed] = useState(false);
  // A press inverts the border: an idle card lights up under the finger, and the active one goes
  // dim until it is let go.
  const isLit = isActive !== isPressed;
  // Starts at its target, so a card that mounts as the active one is lit at once instead of
  // blending in.
  const light = useSharedValue(isLit ? 1 : 0);
  useEffect(() => light.set(withTiming(isLit ? 1 : 0, BLEND)), [light, isLit]);
  const borderStyle = useAnimatedStyle(() => ({
    borderColor: interpolateColor(light.get(), [0, 1], [border[0], border[1]]),
  }));

  return (
    <PressableCard
      {...testBox('bar_card', name ?? undefined)}
      opacity={0.85}
      onPress={() => onPress(item)}
      onPressedChange={setPressed}
      style={styles.place}
    >
      <CardAnimated style={[styles.card, borderStyle]}>
        <View style={styles.picture}>
          <PictureOr uri={picture?.src} standIn={<NoPicture Icon={icons.Beer} />} style={StyleSheet.absoluteFill} />
        </View>
        <View style={styles.facts}>
          <CardButton style={styles.texts}>
            <H2 numberOfLines={1} style={{ fontSize }}>
              {name}
            </H2>
            <BarAddress address={address} icon />
          </CardButton>
          <ShowPerformanceComponent placeholder={<View style={styles.buttons} />}>
            <BarButtons place={item.attributes} />
          </ShowPerformanceComponent>
        </View>
      </CardAnimated>
    </PressableCard>
  );
});

/**
 * The placeholder in BarCard uses the same row style with its height of 36, so nothing moves when
 * the buttons take its place.
 */
function BarButtons({ place }: { place: BarsData['attributes'] }) {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const { onCallBar, onGetDirections } = useBar(place);
  return (
    <View style={styles.buttons}>
      <ButtonTitleSecondary
        {...testID('bar_card_call', t('mapBars.mapBar.call'))}
        alt
        flex={1}
        heightButton={36}
        style={styles.button}
        Icon={icons.Phone}
        disabled={!place.phone}
        onPress={onCallBar}
      />
      <ButtonTitleSecondary
        {...testID('bar_card_directions', t('mapBars.mapBar.directions'))}
        alt
        flex={1}
        heightButton={36}
        style={styles.button}
        Icon={icons.Map}
        onPress={onGetDirections}
      />
    </View>
  );
}

/**
 * The side padding of place is the gap between cards. It lies inside BAR_WIDTH because the row
 * multiplies that width by the index to find a card: the third begins at 2 * 266 = 532.
 */
const themeStyles = createThemeStyles(({ background3, radius, space }) =>
  StyleSheet.create({
    place: { width: BAR_WIDTH, height: BAR_HEIGHT, paddingHorizontal: space.sm },
    card: { width: '100%', height: '100%', marginVertical: 0, padding: 0, borderWidth: 3, borderRadius: radius.xl },
    picture: { height: BAR_IMAGE_HEIGHT, backgroundColor: background3 },
    facts: { flex: 1, justifyContent: 'space-between', padding: space.lg },
    texts: { gap: space.sm },
    buttons: { flexDirection: 'row', gap: space.md, height: 36 },
    button: { justifyContent: 'center' },
  }),
);
