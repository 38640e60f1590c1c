/*
 * Builds the root of the app. The providers nest from the query client inwards, and the innermost
 * one holds the insets reader, the screens, the process display and the features' background
 * pieces. A render that fails below the error boundary is replaced by a screen with a retry. One
 * flag from the language hook holds back both the navigation and the app-wide lists, while the
 * background pieces mount without waiting for it.
 */
import '@/i18n/setup';
import '@/services/watched';
import { QueryClientProvider } from '@tanstack/react-query';
import { useEffect, type ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { ErrorBoundary } from '@/components/ErrorBoundary';
import { Processes } from '@/components/processing';
import { BrokenScreen } from '@/components/screens/BrokenScreen';
import { logLine } from '@/core/crashLog';
import { useAppState } from '@/core/hooks/useAppState';
import { useProcessingIsRun } from '@/core/processing';
import { appsFlyerInit } from '@/core/utils/appsFlyer';
import { useLocalesChange } from '@/i18n/useLocalesChange';
import { Inert } from '@/platform/Inert';
import { StandIns } from '@/platform/StandIns';
import { ThemesProvider } from '@/theme/ThemesProvider';
import { AppNavigationContainer } from './AppNavigationContainer';
import { AppState } from './AppState';
import { DeviceProvider } from './device/DeviceProvider';
import { SafeAreaInsetsInit } from './device/SafeAreaInsetsInit';
import { features } from './features';
import { queryClient } from './queryClient';

/** The navigation waits for the first language switch; later ones leave it where it is. */
function AppContent() {
  const { isChangeLoading } = useLocalesChange();
  // The busy overlay takes touches alone.
  const isBusy = useProcessingIsRun();
  return (
    <>
      <Inert inert={isBusy} returnsFocus style={styles.fill}>
        {!isChangeLoading && <AppNavigationContainer />}
      </Inert>
      <AppState isLanguageSet={!isChangeLoading} />
      {features.map(({ Background }, index) => Background && <Background key={index} />)}
    </>
  );
}

/**
 * Folds from the last feature to the first, so that the first ends up outermost. With features A,
 * B and C of which B has no provider, the result is A around C around the children.
 */
const FeatureProviders = ({ children }: { children: ReactNode }) =>
  features.reduceRight((inner, { Provider: Around }) => (Around ? <Around>{inner}</Around> : inner), children);

/**
 * The boundary lies outside the app's own themes provider, so this screen has to bring one of its
 * own.
 */
const renderBrokenApp = (retry: () => void) => (
  <ThemesProvider>
    <BrokenScreen onRetry={retry} />
  </ThemesProvider>
);

/**
 * Kept outside the component, so that the hook is given the same object on each render.
 */
const logAppState = { onChange: (status: string) => logLine(`app ${status}`) };

export function App() {
  useAppState(logAppState);
  useEffect(() => {
    appsFlyerInit();
  }, []);

  return (
    <QueryClientProvider client={queryClient}>
      <ErrorBoundary fallback={renderBrokenApp}>
        <DeviceProvider>
          <GestureHandlerRootView style={styles.fill}>
            <FeatureProviders>
              <SafeAreaProvider initialMetrics={initialWindowMetrics}>
                <ThemesProvider>
                  <SafeAreaInsetsInit />
                  <AppContent />
                  <Processes />
                  <StandIns />
                </ThemesProvider>
              </SafeAreaProvider>
            </FeatureProviders>
          </GestureHandlerRootView>
        </DeviceProvider>
      </ErrorBoundary>
    </QueryClientProvider>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
