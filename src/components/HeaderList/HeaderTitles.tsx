/*
 * Draws the row of titles at the bottom of the header, with the division pills under it on the
 * boxers screen. It follows the header's scroll offset and scales away in search mode. A press on
 * a title is also emitted through the context, where the shown list listens for it and scrolls to
 * its top.
 */
import { useAtomValue } from 'jotai';
import { StyleSheet, View, type StyleProp, type ViewProps, type ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { Inert } from '@/platform/Inert';
import { testBox } from '@/theme/testID';
import { Slot } from '../slots';
import { SwitchTitles } from '../SwitchTitles';
import { useHeaderListAnimationContext } from './context';
import { TITLES_HEIGHT } from './layout';
import { headerListState } from './state';
import { useHeaderBackground } from './useHeaderBackground';

type HeaderTitlesProps = Omit<ViewProps, 'style' | 'pointerEvents'> & {
  titles: readonly string[];
  checked: number;
  onChange: (index: number) => void;
  isBoxersScreen: boolean;
  /** The list type that the division pills belong to. */
  type: string | null;
  pointerEvents?: ViewStyle['pointerEvents'];
  style?: StyleProp<ViewStyle>;
};

export function HeaderTitles({
  titles,
  checked,
  onChange,
  isBoxersScreen,
  type,
  pointerEvents,
  style,
  ...view
}: HeaderTitlesProps) {
  const { listStateParams, headerOffsetWithTop, searchAnim, titlesAnim, titlesPress } = useHeaderListAnimationContext();
  // The prop replaces the provider's flag, so the height read here matches the choice below of
  // whether pills are drawn.
  const layout = useAtomValue(headerListState({ ...listStateParams, isBoxersScreen }));
  const { logoBlockHeight, bannerBand, searchHeight, titlesHeight, titlesPadTop } = layout;
  const backgroundColor = useHeaderBackground();

  const rest = logoBlockHeight + bannerBand + searchHeight;
  // With logo 64, banner 50, search 60, a top of 47 and an offset of -100, the titles sit at 174 -
  // 100 + 47 = 121, right below the search area. As searchAnim falls to 0 they move another 60
  // down while they shrink.
  const moved = useAnimatedStyle(() => ({
    transform: [
      { translateY: rest + searchHeight * (1 - searchAnim.get()) + headerOffsetWithTop.get() },
      { scale: titlesAnim.get() },
    ],
  }));
  return (
    <Animated.View
      {...view}
      style={[
        styles.area,
        { height: titlesHeight, paddingTop: titlesPadTop, backgroundColor, pointerEvents },
        style,
        moved,
      ]}
    >
      <Inert inert={pointerEvents === 'none'}>
        <SwitchTitles
          {...testBox('fights_switch_titles')}
          titles={titles}
          checked={checked}
          onChange={onChange}
          onPress={() => titlesPress.emit()}
          action="after"
          duration={200}
          style={styles.titles}
        />
        {isBoxersScreen ? (
          <View style={styles.pills}>
            <Slot name="divisionPills" type={type} />
          </View>
        ) : null}
      </Inert>
    </Animated.View>
  );
}

/**
 * zIndex 117 keeps the titles just under the search area at rest, which has 118, and the banner
 * with 119.
 */
const styles = StyleSheet.create({
  area: { position: 'absolute', top: 0, left: 0, width: '100%', paddingHorizontal: 16, zIndex: 117 },
  titles: { height: TITLES_HEIGHT },
  pills: { marginTop: 12 },
});
