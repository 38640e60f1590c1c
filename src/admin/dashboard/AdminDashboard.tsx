/*
 * Gathers the tools of the administrators on one scrolling screen, behind a check of the role. The
 * outer component watches the role and leaves the screen when it is missing; the inner one holds
 * the hooks and cards, and is mounted only for administrators. Most cards fetch or keep their own
 * state, while the push token and the two JSON dumps are read here and handed down as text.
 */
import { useIsFocused } from '@react-navigation/native';
import { useAtomValue } from 'jotai';
import { useLayoutEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaBottomInset } from '@/components/SafeAreaInsets';
import { Title } from '@/components/titles';
import { useGoBack, useInputScrollHandler } from '@/core/hooks';
import { navigationGoBack } from '@/core/shared/navigation';
import { isUserAdminSelect } from '@/core/shared/userState';
import { useFcmToken } from '@/notifications/useFcmToken';
import { createThemeStyles, testID, useThemeStyles } from '@/theme';
import { SmallText } from '@/theme/texts';
import { AdaptiveBannerCard } from '../ads/AdaptiveBannerCard';
import { BannerCard } from '../ads/BannerCard';
import { InterstitialCard } from '../ads/InterstitialCard';
import { CardWithCollapsed } from '../cards/CardWithCollapsed';
import { CardWithModal } from '../cards/CardWithModal';
import { LocationCheck } from '../checks/LocationCheck';
import { Url } from '../checks/Url';
import { AppLinks } from '../links/AppLinks';
import { FontsModal } from '../readouts/FontsModal';
import { InitialData } from '../readouts/InitialData';
import { UserAddedDataModal } from '../readouts/UserAddedDataModal';
import { EmailAndPasswordSignInCard } from '../signIn/EmailAndPasswordSignInCard';
import { FEATURES, FlagSwitches, NOTIFICATIONS } from '../switches/FlagSwitches';
import { AdminNavigation } from './AdminNavigation';
import { dumpRemoteConfig, dumpTopics } from './dumps';
import { MainCard } from './MainCard';

/** The administrators' tools; whoever isn't one, or no longer, is taken back. */
export function AdminDashboard() {
  const isAdmin = useAtomValue(isUserAdminSelect);
  // Going back acts on the navigation as a whole, so it must wait until this screen is the one in
  // front; otherwise it could close a screen lying over it. As focus is also a dependency of the
  // effect, a role lost while covered is acted on once the dashboard is in front again.
  const isFocused = useIsFocused();
  useLayoutEffect(() => {
    // The stack has closed it already when its route went with the role.
    if (!isAdmin && isFocused) navigationGoBack();
  }, [isAdmin, isFocused]);
  // Rendering null hides the tools in the same render in which the role goes, before any
  // navigation has happened. It also unmounts them, so their local state is dropped.
  return isAdmin ? <Tools /> : null;
}

/**
 * Kept apart from the role check so that its hooks, and the reading of storage for the dumps,
 * don't run for others.
 */
function Tools() {
  const styles = useThemeStyles(themeStyles);
  const { fcmToken } = useFcmToken();
  const { scrollHandler } = useInputScrollHandler();
  // The function itself is passed, not its result, so React calls it once on mount. Both dumps are
  // therefore snapshots: topics or config changed while the dashboard stays open show up after it
  // is mounted again.
  const [topics] = useState(dumpTopics);
  const [remoteConfig] = useState(dumpRemoteConfig);
  useGoBack();
  return (
    <View {...testID('admin_dashboard', 'Admin Dashboard')} style={styles.screen}>
      <Title accessible={false} title="Admin Dashboard" />
      <ScrollView {...scrollHandler} keyboardShouldPersistTaps="handled">
        <EmailAndPasswordSignInCard cardTop />
        <MainCard />
        <CardWithCollapsed cardTop title="Feature Control">
          <FlagSwitches rows={FEATURES} />
        </CardWithCollapsed>
        <BannerCard />
        <AdaptiveBannerCard />
        <InterstitialCard />
        <CardWithCollapsed cardTop title="Notifications Control">
          <FlagSwitches rows={NOTIFICATIONS} />
        </CardWithCollapsed>
        <AdminNavigation />
        <AppLinks />
        <FontsModal />
        <UserAddedDataModal />
        <CardWithCollapsed cardTop title="FCM token">
          <SmallText selectable>{fcmToken}</SmallText>
        </CardWithCollapsed>
        <InitialData />
        <Url />
        <CardWithCollapsed title="Location Check">
          <LocationCheck />
        </CardWithCollapsed>
        <CardWithModal title="Topics">
          <SmallText selectable>{topics}</SmallText>
        </CardWithModal>
        <CardWithModal title="Remote config">
          <SmallText selectable>{remoteConfig}</SmallText>
        </CardWithModal>
        <SafeAreaBottomInset />
      </ScrollView>
    </View>
  );
}

/**
 * Built from the theme, so the background follows it.
 */
const themeStyles = createThemeStyles(({ background }) =>
  StyleSheet.create({ screen: { flex: 1, backgroundColor: background } }),
);
