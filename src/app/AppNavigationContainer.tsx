/*
 * Gates the screens behind the config, the language, the account, the start work and the opening
 * link, then runs the navigation container. When the container is ready, the launch picks the
 * first screen; once that ends, well or not, the app is marked ready, the splash goes and the
 * waiting screens load. That ready mark also releases a link that came in during the launch. Later
 * state changes go to the screen log and the address bar.
 */
import { BottomSheetModalProvider } from '@gorhom/bottom-sheet';
import { DefaultTheme, NavigationContainer, type Theme as NavigationTheme } from '@react-navigation/native';
import { useSetAtom } from 'jotai';
import { useCallback, useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAuth } from '@/account/useAuth';
import { BelowSheets } from '@/components/screens/BelowSheets';
import { appReadyState } from '@/core/shared/appAtoms';
import { appLinking, getLinkState, navigateToLink, type LinkState } from '@/core/shared/appLinking';
import { navigationContainerRef } from '@/core/shared/navigation';
import type { AppRouteName } from '@/core/shared/routes';
import { untilClosed } from '@/core/shared/untilClosed';
import { useConfig } from '@/core/shared/useConfig';
import { store } from '@/core/store';
import { lookAgain } from '@/core/waiting';
import { hideSplashScreen } from '@/core/utils/splashScreen';
import { useLocalesLoading } from '@/i18n/useLocalesLoading';
import { ScreenBars } from '@/platform/ScreenBars';
import { useTheme } from '@/theme';
import { features } from './features';
import { useAppLaunchNavigate } from './launch/useAppLaunchNavigate';
import { AppNavigator } from './navigation/AppNavigator';
import { followBrowserBack, showAddress } from './navigation/addressBar';
import { loadWaitingScreens } from '@/components/screens/lazyScreen';
import { useBeforeShow } from './useBeforeShow';
import { useScreenLog } from './useScreenLog';

/**
 * One frame later, so that the screen beneath can be drawn before the splash uncovers it.
 */
const hideSplashNextFrame = () => requestAnimationFrame(() => void hideSplashScreen());

function useNavigationTheme(): NavigationTheme {
  const { theme } = useTheme();
  // Built again only when the theme changes, so other renders hand the container the same object.
  return useMemo(
    () => ({
      ...DefaultTheme,
      dark: theme.dark,
      colors: {
        primary: theme.backgroundAlt,
        background: theme.background,
        card: theme.card,
        text: theme.color,
        border: theme.backgroundAlt,
        notification: theme.color,
      },
    }),
    [theme],
  );
}

/** The screens of the link that opened the app; `isRead` once it is known whether there was one. */
function useOpeningLink(): { isRead: boolean; state?: LinkState } {
  const [link, setLink] = useState<{ isRead: boolean; state?: LinkState }>({ isRead: false });

  useEffect(() => {
    // A failed read counts as read without a link. Otherwise the gate below would stay shut for
    // good.
    appLinking
      .askInitialURL()
      .then((url) => setLink({ isRead: true, state: url ? getLinkState(url) : undefined }))
      .catch(() => setLink({ isRead: true }));
  }, []);

  return link;
}

/** Over these a link's screen would leave the app with no way on; one to a tab would take the first launch's cards away. */
const screensBefore = (link: string): AppRouteName[] => {
  // Decided by the topmost route of the link. One that ends in the tabs waits for both screens to
  // close, one that ends in a fight's page for the update alone, and so does one that can't be
  // parsed.
  const isToTab = getLinkState(link)?.routes.at(-1)?.name === 'BottomNavigator';
  return isToTab ? ['VersionUpgrade', 'OnboardingNavigator'] : ['VersionUpgrade'];
};

/** Opens the links that arrive while the app runs. During the launch the last one waits for its end. */
function useLaterLinks(): void {
  useEffect(() => {
    let waiting: string | undefined;
    const openWaiting = async () => {
      // Remembers the link this run is about, because a newer one can replace `waiting` during the
      // await below.
      const link = waiting;
      if (!link || !store.get(appReadyState)) return;
      await untilClosed(...screensBefore(link));
      // Another one has taken its place, or it is open already.
      if (waiting !== link) return;
      // Cleared before navigating, so a link that throws is not tried again and a second run for
      // the same link stops at the check above.
      waiting = undefined;
      try {
        navigateToLink(link);
      } catch {
        // It leads nowhere.
      }
    };
    const stopLinks = appLinking.subscribe((url) => {
      waiting = url;
      void openWaiting();
    });
    // A link that came too early stopped at the ready check; this change of state starts it again.
    const stopReady = store.sub(appReadyState, () => void openWaiting());
    return () => {
      stopLinks();
      stopReady();
    };
  }, []);
}

/** Everything the user sees. Its start work runs at once; the screens come when all gates are open. */
export function AppNavigationContainer() {
  const isSyncConfig = useConfig();
  const isLocalesLoading = useLocalesLoading();
  const { isSyncAuth } = useAuth();
  const { isSyncShow } = useBeforeShow();
  const { appLaunchNavigate } = useAppLaunchNavigate();
  const openingLink = useOpeningLink();
  const navigationTheme = useNavigationTheme();
  const setAppReady = useSetAtom(appReadyState);
  const { startScreenLog, logScreen } = useScreenLog();
  useLaterLinks();
  useEffect(followBrowserBack, []);

  const onReady = useCallback(() => {
    startScreenLog();
    // The order matters: the failure is swallowed first, then the last step runs in either case.
    // Without it a failed launch would leave the splash up and later links waiting.
    appLaunchNavigate()
      .catch(() => {})
      .finally(() => {
        setAppReady(true);
        hideSplashNextFrame();
        void loadWaitingScreens();
      });
  }, [appLaunchNavigate, setAppReady, startScreenLog]);

  const onStateChange = useCallback<NonNullable<React.ComponentProps<typeof NavigationContainer>['onStateChange']>>(
    (state) => {
      const name = logScreen();
      showAddress(state);
      lookAgain();
      // `Empty` is the blank start, so arriving there doesn't take the splash away.
      if (name !== 'Empty') hideSplashNextFrame();
    },
    [logScreen],
  );

  // Stands after all the hooks, so their loading runs while nothing is drawn and their order stays
  // the same between renders. The container reads `initialState` only when it mounts, which is why
  // the opening link has to be known by then.
  if (!isSyncAuth || !isSyncShow || isLocalesLoading || !isSyncConfig || !openingLink.isRead) return null;

  return (
    <View style={styles.screen}>
      <NavigationContainer
        ref={navigationContainerRef}
        theme={navigationTheme}
        initialState={openingLink.state}
        documentTitle={{ formatter: () => 'Corvane' }}
        onReady={onReady}
        onStateChange={onStateChange}
      >
        <BottomSheetModalProvider>
          <ScreenBars>
            <BelowSheets>
              <AppNavigator />
            </BelowSheets>
          </ScreenBars>
          {features.map(({ Overlay }, index) => Overlay && <Overlay key={index} />)}
        </BottomSheetModalProvider>
      </NavigationContainer>
    </View>
  );
}

const styles = StyleSheet.create({ screen: { width: '100%', height: '100%', position: 'relative' } });
