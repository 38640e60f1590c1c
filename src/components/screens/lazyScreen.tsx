import { lazy, Suspense, useState, type ComponentType } from 'react';
import { View } from 'react-native';
import { second } from '@/core/times';
import { timeout } from '@/core/utils/timeout';
import { createThemeStyles, useThemeStyles } from '@/theme/styles';

const waiting: Array<() => Promise<unknown>> = [];

/** A screen that the start doesn't wait for: its code comes right after it, or when somebody opens it sooner. */
export function lazyScreen(load: () => Promise<ComponentType>): ComponentType {
  let Loaded: ComponentType | undefined;
  const loadScreen = async (): Promise<{ default: ComponentType }> => {
    try {
      Loaded = await load();
      return { default: Loaded };
    } catch (error) {
      // Only a browser fetches code, and may have no connection for a while.
      if (!(error instanceof Error) || error.name !== 'AsyncRequireError') throw error;
      await timeout(second);
      return loadScreen();
    }
  };
  const Late = lazy(loadScreen);
  waiting.push(loadScreen);

  return function LazyScreen() {
    const styles = useThemeStyles(stylesTable);
    const [Content] = useState<ComponentType>(() => Loaded ?? Late);
    return (
      <Suspense fallback={<View style={styles.blank} />}>
        <Content />
      </Suspense>
    );
  };
}

/** Loads what the start left out, one screen at a time so that none holds up a touch. */
export async function loadWaitingScreens(): Promise<void> {
  for (let load = waiting.shift(); load; load = waiting.shift()) {
    await timeout(100);
    await load();
  }
}

const stylesTable = createThemeStyles((theme) => ({ blank: { flex: 1, backgroundColor: theme.background } }));
