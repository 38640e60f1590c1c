/*
 * Draws the menu screen as a scrolled stack of cards whose rows navigate, open web pages or mail,
 * share the app or sign out. The signed-in flag decides which cards and rows exist, and the admin
 * keys add a dashboard row and a fuller version text. Presses go through `tap`, which logs a title
 * before acting, except those of the dashboard row and of the share row, which has its own
 * logging.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useAtomValue } from 'jotai';
import { ScrollView, StyleSheet, View } from 'react-native';
import { RemoveAccount } from '@/account/RemoveAccount';
import { useSignOut } from '@/account/useSignOut';
import { Card } from '@/components/Card';
import { HeaderSimple } from '@/components/HeaderSimple';
import { Slot } from '@/components/slots';
import { useAdminKeySelector } from '@/core/admin/flags';
import { analytics } from '@/core/analytics';
import { useBackHandlerClose } from '@/core/hooks';
import { userIsSignInSelect } from '@/core/shared/authState';
import { type DistributionChannel, getDistributionChannel } from '@/core/shared/distributionChannel';
import { isTabletState, tabBarInsetsState } from '@/core/shared/layout';
import { useAppNavigation } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { device } from '@/platform/device';
import { openURL } from '@/platform/linking';
import { settings } from '@/platform/settings';
import { createThemeStyles, testBox, useThemeStyles } from '@/theme';
import { icons } from '@/theme/icons';
import { SmallText } from '@/theme/texts';
import { MenuRow } from './MenuRow';
import { shareApp } from './shareApp';
import { SignInInfo } from './SignInInfo';
import { StrovikCard } from './StrovikCard';

/**
 * Put right behind the version number: 1.2 from the `play` channel reads "1.2-original". A channel
 * that isn't listed gives undefined, which draws nothing.
 */
const SUFFIXES: Partial<Record<DistributionChannel, string>> = { play: '-original', direct: '-direct' };

/** Counts the tap, then does what it is for. */
const tap = (title: string, action: () => unknown) => () => {
  // The title is the only thing that tells one row from another in this event, so changing one
  // splits its counts. "sign in" and "sign out" are written with a space, unlike the row ids.
  analytics.log('menu_tap', { title });
  // The result is handed on to the button, so a promise that the action gives isn't lost here.
  return action();
};

/**
 * Kept outside the component so that `useFocusEffect` gets the same function at each drawing. One
 * made inside would be new every time, and each redraw of the focused screen would count as
 * another opening.
 */
const tellOpen = () => analytics.log('menu_open');

/**
 * Gives a press handler for the address instead of opening it at once. A device that can't open
 * it, say for want of a mail app, rejects; that is swallowed and the press does nothing.
 */
const openPage = (url: string) => () => void openURL(url).catch(() => {});

function SupportCard() {
  const t = useTranslate();
  const navigation = useAppNavigation();
  // Decides two things together: whether the dashboard row exists, and whether the terms row is
  // the last one. If they came apart, the card would end with a stray line or lack one between its
  // last two rows.
  const isAdminUser = useAdminKeySelector('isAdminUser');
  return (
    <Card {...testBox('menu_content')} cardTop style={styles.rows}>
      <MenuRow
        id="contact_support"
        title={t('menu.contactSupport')}
        Icon={icons.TermsOfUse}
        onPress={tap('contact_support', openPage(`mailto:${settings.supportEmail}`))}
      />
      <MenuRow
        id="privacy_policy"
        title={t('menu.privacyPolicy')}
        Icon={icons.PrivacyPolicy}
        onPress={tap('privacy_policy', openPage(`${settings.webOrigin}/privacy-policy`))}
      />
      <MenuRow
        id="terms_of_use"
        title={t('menu.termsOfUse')}
        Icon={icons.TermsOfUse}
        isLast={!isAdminUser}
        onPress={tap('terms_of_use', openPage(`${settings.webOrigin}/terms-of-use`))}
      />
      {isAdminUser ? (
        <MenuRow
          id="admin_dashboard"
          title={t('menu.adminDashboard')}
          Icon={icons.Beer}
          isLast
          onPress={() => navigation.navigate('AdminDashboard')}
        />
      ) : null}
    </Card>
  );
}

function Version() {
  const t = useTranslate();
  const isAdmin = useAdminKeySelector('isAdmin');
  // Only admins get the readable form; the suffix of the channel follows either one.
  const version = isAdmin ? device.readableVersion() : device.version();
  return (
    <Card {...testBox('app_version')} cardBottom>
      <SmallText numberOfLines={1} style={styles.version}>
        {t('version')}: {version}
        {SUFFIXES[getDistributionChannel()]}
      </SmallText>
    </Card>
  );
}

/** The way to everything that has no tab of its own. */
export function Menu() {
  const t = useTranslate();
  const navigation = useAppNavigation();
  const { screen } = useThemeStyles(themeStyles);
  // Signed in, the screen has the profile block, sign-out, the support card and account removal;
  // signed out, a sign-in row stands in for the profile block. The share row is the last of its
  // card only when no sign-out row follows, hence its `isLast`.
  const isSignedIn = useAtomValue(userIsSignInSelect);
  const isTablet = useAtomValue(isTabletState);
  // On tablets an empty block of this height ends the list, so that the last card can be scrolled
  // further up.
  const { tabBarOffsetWithoutBannerHeight } = useAtomValue(tabBarInsetsState);
  const signOut = useSignOut();
  useBackHandlerClose();
  // Runs on each focus, not only on the first mount, so coming back from another screen counts as
  // an opening too.
  useFocusEffect(tellOpen);

  return (
    <View {...testBox('menu')} style={screen}>
      <HeaderSimple logoTitle={t('menu.title')} />
      <Slot name="adBanner" unitId="menu" />
      <ScrollView>
        <Card {...testBox('menu_content')} cardTop style={[styles.rows, isSignedIn && styles.account]}>
          {isSignedIn ? (
            <SignInInfo />
          ) : (
            <View style={styles.signIn}>
              <MenuRow
                id="sign_in"
                title={t('menu.signIn')}
                Icon={icons.SignIn}
                onPress={tap('sign in', () => navigation.navigate('SignIn'))}
              />
            </View>
          )}
          <MenuRow
            id="bars"
            title={t('menu.bars')}
            Icon={icons.Pin}
            hasChevron
            onPress={tap('bars', () => navigation.navigate('MapBars', { title: true }))}
          />
          <MenuRow
            id="settings"
            title={t('menu.settings')}
            Icon={icons.Settings}
            hasChevron
            onPress={tap('settings', () => navigation.navigate('Settings'))}
          />
          <MenuRow
            id="my_scorecards"
            title={t('menu.myScorecards')}
            Icon={icons.Scorecards}
            onPress={tap('my_scorecards', () => navigation.navigate('ScorecardsList'))}
          />
          <MenuRow
            id="share"
            title={t('menu.shareWithFriends')}
            Icon={icons.Share}
            isLast={!isSignedIn}
            onPress={shareApp}
          />
          {isSignedIn ? (
            <View style={styles.signOut}>
              <MenuRow
                id="sign_out"
                title={t('menu.signOut')}
                Icon={icons.SignOut}
                isLast
                onPress={tap('sign out', signOut)}
              />
            </View>
          ) : null}
        </Card>
        {isSignedIn ? <SupportCard /> : null}
        <StrovikCard />
        <Version />
        {isSignedIn ? (
          <Card {...testBox('menu_remove_account')} style={styles.remove}>
            <RemoveAccount />
          </Card>
        ) : null}
        {isTablet ? <View style={{ height: tabBarOffsetWithoutBannerHeight }} /> : null}
      </ScrollView>
    </View>
  );
}

/**
 * The rows reach the edges of their card, so `rows` takes its padding away; `account` gives some
 * back at the top only, for the profile block.
 */
const styles = StyleSheet.create({
  rows: { padding: 0 },
  account: { paddingTop: 16 },
  signIn: { marginBottom: 16 },
  signOut: { marginTop: 8 },
  version: { opacity: 0.6, textAlign: 'center' },
  remove: { marginBottom: 16, marginTop: 32, padding: 0 },
});

const themeStyles = createThemeStyles(({ background }) =>
  StyleSheet.create({ screen: { backgroundColor: background, flex: 1 } }),
);
