/*
 * Lays a label with the placement's key and ad path just outside the banner's box, above or below
 * it. It is positioned absolutely and ignores touches, so it neither moves the layout nor blocks
 * what it covers.
 */
import { StyleSheet, View } from 'react-native';
import { useAdminKeySelector } from '@/core/admin/flags';
import type { AdPlacementKey } from '@/core/shared/adContext';
import { createThemeStyles, palette, useThemeStyles } from '@/theme';
import { H3 } from '@/theme/texts';
import { BANNERS_ADS } from '../placements';

/** Tells administrators which placement they look at, over what is beside the banner. */
export function BannerInfo({ unitId, position }: { unitId: AdPlacementKey; position: 'top' | 'bottom' }) {
  const isShown = useAdminKeySelector('isShowAdInfo');
  const styles = useThemeStyles(themeStyles);
  // Returns only after both hooks have run, since their number must not change between renders.
  if (!isShown) return null;
  return (
    <View style={[styles.label, position === 'top' ? styles.above : styles.below]}>
      <H3 numberOfLines={1} adjustsFontSizeToFit style={styles.text}>
        {unitId}: <H3 style={styles.path}>{BANNERS_ADS.get(unitId) ?? 'SPONSOR AD'}</H3>
      </H3>
    </View>
  );
}

/**
 * `bottom: '100%'` puts the label's lower edge on the parent's upper edge, and `top: '100%'` does
 * the reverse, whatever the banner's height.
 */
const themeStyles = createThemeStyles(({ ad }) =>
  StyleSheet.create({
    label: {
      position: 'absolute',
      left: 0,
      right: 0,
      zIndex: 1,
      paddingHorizontal: 8,
      backgroundColor: ad.bannerInfo.background,
      pointerEvents: 'none',
    },
    above: { bottom: '100%' },
    below: { top: '100%' },
    // The label is light in every theme.
    text: { color: palette.grayscale[900] },
    path: { color: ad.bannerInfo.unitId },
  }),
);
