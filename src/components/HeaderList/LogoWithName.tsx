/*
 * Draws the header's top row: the logo, the tab's title and, for admins, a badge with the API
 * environment in use. The row stays at the safe area's top while the rest of the header scrolls,
 * and only search mode scales it away through headerAnim. A double tap is passed on as an event in
 * the context, so the row needs no knowledge of the lists that react to it.
 */
import { useAtomValue } from 'jotai';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { GestureDetector, useTapGesture } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { useAdminApiMode, useAdminKeySelector } from '@/core/admin/flags';
import { safeAreaState } from '@/core/shared/layout';
import { Inert } from '@/platform/Inert';
import { getApiEnvironmentName } from '@/services/api/apiMode';
import { createThemeStyles, useThemeStyles } from '@/theme/styles';
import { testBox } from '@/theme/testID';
import { H4 } from '@/theme/texts/texts';
import { TitleText } from '../titles/TitleText';
import { useHeaderListAnimationContext } from './context';
import { LogoFrame } from './LogoFrame';
import { GAP_BELOW_LOGO, LOGO_BLOCK_HEIGHT } from './layout';

type LogoWithNameProps = {
  logoTitle: string;
  pointerEvents: ViewStyle['pointerEvents'];
  style: StyleProp<ViewStyle>;
};

/** The fixed row at the top; a double tap on it sends the tab's lists back to their first row. */
export function LogoWithName({ logoTitle, pointerEvents, style }: LogoWithNameProps) {
  const { headerAnim, headerDoubleTap } = useHeaderListAnimationContext();
  const { top } = useAtomValue(safeAreaState);
  const isAdmin = useAdminKeySelector('isAdmin');
  const styles = useThemeStyles(themeStyles);

  // The emitter and its listeners are plain JavaScript that calls list methods, so the gesture
  // must report on the JS thread instead of the UI thread.
  const doubleTap = useTapGesture({
    numberOfTaps: 2,
    runOnJS: true,
    onActivate: () => headerDoubleTap.emit(),
  });
  // Scales around the row's centre, from 1 at rest to 0 in search mode; the row stays mounted
  // throughout.
  const scaled = useAnimatedStyle(() => ({ transform: [{ scale: headerAnim.get() }] }));
  return (
    <GestureDetector gesture={doubleTap}>
      <Animated.View
        {...testBox('fights_header', logoTitle)}
        style={[styles.layer, style, { top, pointerEvents }, scaled]}
      >
        <Inert inert={pointerEvents === 'none'} style={styles.row}>
          <View style={styles.name}>
            <LogoFrame />
            <TitleText style={styles.title}>{logoTitle}</TitleText>
          </View>
          {isAdmin ? <EnvironmentBadge /> : null}
        </Inert>
      </Animated.View>
    </GestureDetector>
  );
}

/**
 * A component of its own, so the API mode is read only while the badge is shown, which is for
 * admins.
 */
function EnvironmentBadge() {
  const name = getApiEnvironmentName(useAdminApiMode());
  const styles = useThemeStyles(themeStyles);
  return (
    <View {...testBox('admin_api_env', name)} style={styles.environment}>
      <View style={styles.badge}>
        <H4 style={styles.badgeText}>{name.toUpperCase()}</H4>
      </View>
    </View>
  );
}

/**
 * The name block may shrink below its content's width (minWidth 0) while the badge may not
 * (flexShrink 0), so a long title gives way to the badge. zIndex 120 puts the row over the banner,
 * search area and titles, which slide beneath it.
 */
const themeStyles = createThemeStyles((theme) =>
  StyleSheet.create({
    layer: { position: 'absolute', left: 0, width: '100%', height: LOGO_BLOCK_HEIGHT, zIndex: 120 },
    row: {
      flex: 1,
      paddingTop: 10,
      paddingBottom: GAP_BELOW_LOGO,
      paddingHorizontal: 16,
      flexDirection: 'row',
      alignItems: 'center',
      gap: 10,
    },
    name: { flex: 1, minWidth: 0, flexDirection: 'row', alignItems: 'center', gap: 4 },
    title: { flex: 1, minWidth: 0, textAlign: 'left' },
    environment: { flexDirection: 'row', flexShrink: 0 },
    badge: { borderRadius: 16, backgroundColor: theme.background3, paddingHorizontal: 8, paddingVertical: 5 },
    badgeText: { color: theme.color },
  }),
);
