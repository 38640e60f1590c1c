import { memo } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import { useLines } from '@/core/hooks';
import { createThemeStyles, useThemeStyles } from '@/theme';
import { opacify } from '@/theme/colour';
import { H4 } from '@/theme/texts';
import { useEventNetwork, type EventNetworks } from './cards/useEventNetwork';

/** "Network A +2 more" on one line, with larger text on as many as it needs; an empty place when no network is known. */
export const FightNetwork = memo(function FightNetwork({
  networks,
  main_network_id,
  style,
  ...props
}: EventNetworks & ViewProps) {
  const styles = useThemeStyles(themeStyles);
  const network = useEventNetwork({ networks, main_network_id });
  const lines = useLines(1);
  if (!network) return <View />;
  // The number stays with its word where the line may end.
  const space = lines > 1 ? '\u00a0' : ' ';
  return (
    <View {...props} style={[styles.place, style]}>
      <H4 numberOfLines={lines} adjustsFontSizeToFit minimumFontScale={0.7} style={styles.name}>
        {network.name}
        {network.others > 0 && <H4 style={styles.others}>{` +${network.others}${space}more`}</H4>}
      </H4>
    </View>
  );
});

const themeStyles = createThemeStyles(({ color }, { h4 }) =>
  StyleSheet.create({
    place: { flex: 1 },
    name: { color: opacify(color, 0.55), fontWeight: '500', lineHeight: 1.2 * h4.fontSize },
    others: { color: opacify(color, 0.45), fontSize: 15, fontWeight: '500' },
  }),
);
