import { lazy, Suspense, useEffect, useState, type ComponentType, type ReactNode } from 'react';
import { View } from 'react-native';
import { second } from '@/core/times';
import { timeout } from '@/core/utils/timeout';
import { keepTrying } from '@/core/waiting';
import { appFiles } from '@/services/watched';
import { createThemeStyles, useThemeStyles } from '@/theme/styles';
import { Title } from '../titles/Title';

const waiting: Array<() => Promise<unknown>> = [];

type Load<Props> = () => Promise<ComponentType<Props>>;

function createLate<Props extends object>(load: Load<Props>, waitingFor: ReactNode): ComponentType<Props> {
  let Loaded: ComponentType<Props> | undefined;
  const loadScreen = () =>
    new Promise<{ default: ComponentType<Props> }>((resolve, reject) => {
      keepTrying(appFiles, async () => {
        try {
          Loaded = await load();
          resolve({ default: Loaded });
        } catch (error) {
          // Only a browser fetches code, and may have no connection for a while.
          if (error instanceof Error && error.name === 'AsyncRequireError') throw error;
          reject(error as Error);
        }
      });
    });
  const Late = lazy(loadScreen) as unknown as ComponentType<Props>;
  waiting.push(loadScreen);

  return function LazyScreen(props: Props) {
    const [Content] = useState<ComponentType<Props>>(() => Loaded ?? Late);
    return (
      <Suspense fallback={waitingFor}>
        <Content {...props} />
      </Suspense>
    );
  };
}

/** Who waits longer than a moment is shown a way back. */
function Blank() {
  const styles = useThemeStyles(stylesTable);
  const [isLong, setLong] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setLong(true), second);
    return () => clearTimeout(timer);
  }, []);
  return <View style={styles.blank}>{isLong ? <Title /> : null}</View>;
}

/** A screen that the start doesn't wait for: its code comes right after it, or when somebody opens it sooner. */
export const lazyScreen = (load: Load<object>): ComponentType => createLate(load, <Blank />);

/** A part of a screen that the start doesn't wait for. */
export const lazyPiece = <Props extends object>(load: Load<Props>): ComponentType<Props> => createLate(load, null);

/** Loads what the start left out, one screen at a time so that none holds up a touch. */
export async function loadWaitingScreens(): Promise<void> {
  for (let load = waiting.shift(); load; load = waiting.shift()) {
    await timeout(100);
    await load();
  }
}

const stylesTable = createThemeStyles((theme) => ({ blank: { flex: 1, backgroundColor: theme.background } }));
