/*
 * Renders the menu tab: a header, an ad slot and a card of buttons that lead to other screens. The
 * sign-in atom picks what the card holds below the scorecards button, either the own profile with
 * sign-out and account removal or a single sign-in button. Both components read shared atoms
 * rather than props, so a change of the account re-renders them without help from a parent.
 */
import { useAtomValue } from 'jotai';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { RemoveAccount } from '@/account/RemoveAccount';
import { USER_DEFAULT_NAME } from '@/account/userRecord';
import { useSignOut } from '@/account/useSignOut';
import { ButtonTitle, ButtonTitleSecondary } from '@/components/buttons';
import { Card } from '@/components/Card';
import { HeaderSimple } from '@/components/HeaderSimple';
import { PhotoRound } from '@/components/PhotoRound';
import { Slot } from '@/components/slots';
import { useBackHandlerClose } from '@/core/hooks';
import { userAuthDocIdSelect, userIsSignInSelect } from '@/core/shared/authState';
import { useAppNavigation } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { userPublicSelect } from '@/core/shared/userState';
import { createThemeStyles, testID, useThemeStyles } from '@/theme';
import { icons } from '@/theme/icons';
import { H3 } from '@/theme/texts';

/** The way to the own profile. */
function OwnProfile() {
  const navigation = useAppNavigation();
  const styles = useThemeStyles(themeStyles);
  // While there is no id, a press on the row does nothing, as `navigate` stands behind `userId
  // &&`.
  const userId = useAtomValue(userAuthDocIdSelect);
  const { name, photo } = useAtomValue(userPublicSelect);
  // `||` rather than `??`, so that an empty name gets the default too. Photo, heading and test id
  // share the result.
  const shownName = name || USER_DEFAULT_NAME;
  return (
    <Pressable
      {...testID('menu_profile', shownName)}
      accessibilityRole="button"
      style={styles.profile}
      onPress={() => userId && navigation.navigate('UserProfile', { userId })}
    >
      <PhotoRound name={shownName} source={photo ? { uri: photo } : undefined} size={48} />
      <H3 numberOfLines={1} style={styles.name}>
        {shownName}
      </H3>
    </Pressable>
  );
}

/** The account, until the menu has more to offer. */
export function Menu() {
  const t = useTranslate();
  const navigation = useAppNavigation();
  const styles = useThemeStyles(themeStyles);
  // The scorecards button stands outside this choice, so guests have it as well.
  const isSignedIn = useAtomValue(userIsSignInSelect);
  const signOut = useSignOut();
  useBackHandlerClose();

  return (
    <View style={styles.screen}>
      <HeaderSimple logoTitle={t('menu.title')} />
      <Slot name="adBanner" unitId="menu" />
      <ScrollView>
        <Card {...testID('menu_content')} cardTop cardBottom style={styles.card}>
          <ButtonTitleSecondary
            alt
            title={t('menu.myScorecards')}
            Icon={icons.Scorecards}
            onPress={() => navigation.navigate('ScorecardsList')}
          />
          {isSignedIn ? (
            <>
              <OwnProfile />
              <ButtonTitleSecondary title={t('menu.signOut')} style={styles.button} onPress={signOut} />
              <RemoveAccount />
            </>
          ) : (
            <ButtonTitle title={t('menu.signIn')} style={styles.button} onPress={() => navigation.navigate('SignIn')} />
          )}
        </Card>
      </ScrollView>
    </View>
  );
}

/**
 * `flexShrink` on the name lets a long one give way beside the photo and be cut to its one line;
 * without it the text would run out of the row.
 */
const themeStyles = createThemeStyles(({ background, space }) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: background },
    card: { gap: space.xl },
    profile: { flexDirection: 'row', alignItems: 'center', gap: space.lg },
    name: { flexShrink: 1 },
    button: { justifyContent: 'center' },
  }),
);
