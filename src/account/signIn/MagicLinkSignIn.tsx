/*
 * Leads through two steps, shown one at a time: asking for a link by e-mail, then entering its
 * token. `isWaiting` chooses the step and is set by a sent link or by a route that brings a
 * well-formed token. Such a token also signs in by itself if a link is expected; otherwise the
 * person presses the button.
 */
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { ButtonTitle } from '@/components/buttons';
import { useLatest } from '@/core/hooks';
import { useAppRoute } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { testID } from '@/theme';
import { SmallText } from '@/theme/texts';
import { isMagicLinkExpected } from './expectedLink';
import { FormScreen } from './FormScreen';
import { EmailInput, LineInput } from '@/components/LineInput';
import { isMagicLinkToken, useMagicLink } from './useMagicLink';

/** Signs in without a password: the person asks for a link by e-mail, and opens it or pastes its token. */
export function MagicLinkSignIn() {
  const t = useTranslate();
  // Opened without a link, the screen has '' here, which equals the initial `openedLink`, so
  // nothing is taken over.
  const linkToken = useAppRoute<'MagicLinkSignIn'>().params?.token ?? '';
  const { isBusy, sendLink, completeSignIn } = useMagicLink();
  const [email, setEmail] = useState('');
  const [token, setToken] = useState('');
  const [isWaiting, setWaiting] = useState(false);

  const [openedLink, setOpenedLink] = useState('');
  // State is set while rendering, so React starts over before the old token is shown. With 'abc'
  // in the route and '' in `openedLink`, the first pass stores 'abc' and the next finds both
  // equal, which ends the repetition. Later typing stays, because only a different link replaces
  // it.
  if (linkToken !== openedLink) {
    setOpenedLink(linkToken);
    setToken(linkToken);
    // A malformed token still fills the field's state, but doesn't by itself move on to the second
    // step.
    if (isMagicLinkToken(linkToken)) setWaiting(true);
  }
  // Each link counts once, however often it is opened.
  const latest = useLatest({ completeSignIn });
  // `completeSignIn` is reached through `latest` and isn't a dependency itself, so a new function
  // from a later render doesn't sign in again.
  useEffect(() => {
    if (isMagicLinkToken(linkToken) && isMagicLinkExpected()) void latest.completeSignIn(linkToken);
  }, [linkToken, latest]);

  const send = async () => {
    // If sending fails, the first step stays with the address still in its field, ready for
    // another try.
    if (await sendLink(email)) setWaiting(true);
  };
  // Uses the field's text, which may be pasted, whereas the effect above uses the route's token.
  const complete = () => completeSignIn(token);

  return (
    <FormScreen
      id="magic_link"
      title={t('signIn.magicLink.title')}
      heading={t('signIn.magicLink.heading')}
      text={t('signIn.magicLink.subtitle')}
      isBusy={isBusy}
    >
      {isWaiting ? (
        <>
          <SmallText>{t('signIn.magicLink.waiting')}</SmallText>
          <LineInput
            {...testID('magic_link_token', t('signIn.magicLink.tokenPlaceholder'))}
            editable={!isBusy}
            placeholder={t('signIn.magicLink.tokenPlaceholder')}
            value={token}
            onChangeText={setToken}
            onSubmitEditing={complete}
          />
          <ButtonTitle
            {...testID('magic_link_complete', t('signIn.magicLink.complete'))}
            disabled={isBusy}
            title={t(isBusy ? 'signIn.magicLink.signingIn' : 'signIn.magicLink.complete')}
            style={styles.button}
            onPress={complete}
          />
        </>
      ) : (
        <>
          <EmailInput
            {...testID('magic_link_email', t('signIn.magicLink.emailPlaceholder'))}
            editable={!isBusy}
            placeholder={t('signIn.magicLink.emailPlaceholder')}
            value={email}
            onChangeText={setEmail}
            onSubmitEditing={send}
          />
          <ButtonTitle
            {...testID('magic_link_send', t('signIn.magicLink.send'))}
            disabled={isBusy}
            title={t(isBusy ? 'signIn.magicLink.sending' : 'signIn.magicLink.send')}
            style={styles.button}
            onPress={send}
          />
        </>
      )}
    </FormScreen>
  );
}

const styles = StyleSheet.create({ button: { justifyContent: 'center' } });
