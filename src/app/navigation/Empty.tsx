import { useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { navigationGoBack, useAppRoute } from '@/core/shared/navigation';
import { palette, useTheme } from '@/theme';

/** The blank start; a launch by a link passes over it to the link's screen. */
export function Empty() {
  const { dark } = useTheme();
  const checkNavigate = useAppRoute<'Empty'>().params?.checkNavigate;

  useLayoutEffect(() => {
    if (checkNavigate) navigationGoBack();
  }, [checkNavigate]);

  return <View style={[styles.fill, { backgroundColor: dark ? palette.darkMode[800] : palette.grayscale[100] }]} />;
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
