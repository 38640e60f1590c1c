import { useAtomValue } from 'jotai';
import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { safeAreaState } from '@/core/shared/layout';
import { createThemeStyles, useThemeStyles } from '@/theme/styles';
import { testBox } from '@/theme/testID';
import { LogoFrame } from './HeaderList/LogoFrame';
import { TitleText } from './titles/TitleText';

type HeaderSimpleProps = {
  /** The tab's title, for screen readers: the row itself shows the product's name. */
  logoTitle: string;
  /** Stands over the right end of the row. */
  rightChildren?: ReactNode;
};

/** The fixed header of the tabs whose lists have no collapsing one. */
export const HeaderSimple = memo(function HeaderSimple({ logoTitle, rightChildren }: HeaderSimpleProps) {
  const { top } = useAtomValue(safeAreaState);
  const styles = useThemeStyles(themeStyles);
  return (
    <View {...testBox('header_simple', logoTitle)} style={[styles.header, { paddingTop: top }]}>
      <View style={styles.row}>
        <LogoFrame />
        <TitleText aria-label={`CORVANE, ${logoTitle}`} style={styles.title}>
          CORVANE
        </TitleText>
        {rightChildren ? <View style={styles.right}>{rightChildren}</View> : null}
      </View>
    </View>
  );
});

const themeStyles = createThemeStyles(({ backgroundAlt, space }) =>
  StyleSheet.create({
    header: { width: '100%', backgroundColor: backgroundAlt, zIndex: 120 },
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: space.sm,
      // The logo stands where the collapsing headers have it.
      paddingTop: 10,
      paddingBottom: space.md,
      paddingHorizontal: space.xl,
    },
    title: { flex: 1, minWidth: 0 },
    right: {
      position: 'absolute',
      right: 16,
      top: 0,
      bottom: 0,
      justifyContent: 'center',
      pointerEvents: 'box-none',
    },
  }),
);
