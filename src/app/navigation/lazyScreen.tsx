/*
 * Wraps a dynamic import as a screen, showing a blank view in the theme's background until the
 * code arrives.
 */
import { lazy, Suspense, type ComponentType } from 'react';
import { View } from 'react-native';
import { createThemeStyles, useThemeStyles } from '@/theme';

/** A screen whose code is loaded when it is first opened. */
export function lazyScreen(load: () => Promise<{ default: ComponentType }>): ComponentType {
  // Made once per screen: within the component it would be a new type at each render and lose its
  // state.
  const Content = lazy(load);
  return function LazyScreen() {
    const styles = useThemeStyles(stylesTable);
    return (
      <Suspense fallback={<View style={styles.blank} />}>
        <Content />
      </Suspense>
    );
  };
}

const stylesTable = createThemeStyles((theme) => ({ blank: { flex: 1, backgroundColor: theme.background } }));
