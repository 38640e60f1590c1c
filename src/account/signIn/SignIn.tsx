/*
 * Shows the sign-in screen and decides where it leads once an attempt has ended. The button's
 * `onEnd` only counts the attempt; the count causes a new render, and the effect after it calls
 * `leave`. That reads the account and the route's `redirect` at that moment, and either follows
 * the redirect or closes the screen. With neither a redirect to follow nor a screen to go back to,
 * it stays open for another try.
 */
import { useEffect, useReducer } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Card } from '@/components/Card';
import { SafeAreaBottomInset } from '@/components/SafeAreaInsets';
import { Title } from '@/components/titles';
import { useLatest } from '@/core/hooks';
import { useAppNavigation, useAppRoute } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { createThemeStyles, testBox, useThemeStyles } from '@/theme';
import { Logo } from '@/theme/Logo';
import { BodyText, H2 } from '@/theme/texts';
import { isAnonymousUserAuth } from '../currentAccount';
import type { SignInRedirect } from '../feature';
import { SignInButton } from '../SignInButton';
import { useCloseScreen } from './useCloseScreen';

/** Says why an account matters, signs in, and leads the person back to where it was asked for. */
export function SignIn() {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const navigation = useAppNavigation();
  const close = useCloseScreen();
  // Absent when the screen was opened without a destination; an ended attempt then just closes it.
  const redirect = useAppRoute<'SignIn'>().params?.redirect;

  // An ended attempt need not be a successful one, so the account is asked again here: a person
  // who is still anonymous isn't sent to the redirect, but back.
  function leave() {
    // Who has opened something else meanwhile stays there.
    if (redirect && !isAnonymousUserAuth() && navigation.isFocused()) follow(redirect);
    else if (navigation.canGoBack()) close();
  }

  function follow({ screen, params }: SignInRedirect) {
    // `replace` takes this screen off the stack, so going back from the live chat doesn't lead to
    // the sign-in again.
    if (screen === 'LiveChat') navigation.replace('LiveChat', params);
    else navigation.navigate('BottomNavigator', { screen: 'Chat', params });
  }

  // Left after the next drawing: the chat's screens are only there for people with an account.
  const [attempts, endAttempt] = useReducer((count: number) => count + 1, 0);
  // The effect must run once for each attempt, not whenever a render makes a new `leave`, so it
  // reaches the function through `latest`.
  const latest = useLatest({ leave });
  // The count is 0 on mount, which must not close the screen. A flag would stay true after the
  // first attempt; a count goes from 1 to 2, so the second one runs the effect as well.
  useEffect(() => {
    if (attempts > 0) latest.leave();
  }, [attempts, latest]);

  return (
    <View {...testBox('sign_in', t('signIn.title'))} style={styles.screen}>
      <Title title={t('signIn.title')} />
      {/* With large letters the text takes more than the screen. */}
      <ScrollView contentContainerStyle={styles.content}>
        <Card cardTop cardBottom style={styles.card}>
          <View style={styles.frame}>
            <Logo width="85%" height="85%" />
          </View>
          <H2 numberOfLines={2} adjustsFontSizeToFit style={styles.text}>
            {t('signIn.registration.title')}
          </H2>
          <BodyText numberOfLines={14} adjustsFontSizeToFit style={styles.text}>
            {t('signIn.description')}
          </BodyText>
          <SignInButton onEnd={endAttempt} />
        </Card>
        <SafeAreaBottomInset />
      </ScrollView>
    </View>
  );
}

const themeStyles = createThemeStyles(({ background, background3, radius, space }) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: background },
    content: { flexGrow: 1 },
    card: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: space.xl },
    frame: {
      alignItems: 'center',
      justifyContent: 'center',
      width: 80,
      height: 80,
      borderWidth: 2,
      borderColor: background3,
      borderRadius: radius.md,
    },
    text: { textAlign: 'center' },
  }),
);
