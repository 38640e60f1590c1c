/*
 * Asks for the address of an earlier account and has `mergeAppAccount` link the two. `claim`
 * checks the text on the device first, so a plainly unusable address costs no request. After a
 * successful merge it notes that a magic link may come and closes the screen; otherwise the form
 * stays open with its text.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { ButtonTitle } from '@/components/buttons';
import { useAdminApiMode } from '@/core/admin/flags';
import { asked } from '@/core/shared/asked';
import { useTranslate } from '@/core/shared/text';
import { isAppleRelayEmail, mergeAppAccount } from '@/services/userData';
import { testID } from '@/theme';
import { expectMagicLink } from './expectedLink';
import { FormScreen } from './FormScreen';
import { EmailInput } from '@/components/LineInput';
import { useCloseScreen } from './useCloseScreen';

const TEXT =
  'Apple hid your email address. Enter the Gmail (or other) address you already use in Corvane, so that your profile stays on one account.';

/** Links an account with a hidden address to the one that the person had before. */
export function AppleRelayEmail() {
  const t = useTranslate();
  const mode = useAdminApiMode();
  const close = useCloseScreen();
  const [text, setText] = useState('');
  const [isBusy, setBusy] = useState(false);

  const claim = () =>
    asked(async (me) => {
      // Only an '@' is required here; whether the address exists is left to the merge.
      const email = text.trim();
      if (!email.includes('@')) return me.tell('Email required', 'Enter the Gmail you used in Corvane.');
      // The hidden address would lead back to this same account and not to the earlier one.
      if (isAppleRelayEmail(email)) {
        return me.tell(
          'Use your real email',
          'Do not enter the Apple Hide My Email address. Enter the Gmail from your existing account.',
        );
      }
      setBusy(true);
      // A thrown error becomes null, so it shares one message with a null answer, and the form is
      // released in both cases.
      const answer = await mergeAppAccount(me, mode, email).catch(() => null);
      setBusy(false);
      if (answer === null) return me.tell('Merge failed', 'Could not link this email. Try again.');
      // The merge takes time, so it is checked again that the one who asked is still here before a
      // link is expected and the screen closes.
      me.mustBeHere();
      // The service may want a proof that the address is theirs: then it sends a link there.
      expectMagicLink();
      close();
    });

  return (
    <FormScreen
      id="apple_relay_email"
      title={t('signIn.title')}
      heading="Link your account"
      text={TEXT}
      isBusy={isBusy}
    >
      <EmailInput
        {...testID('apple_relay_email_input', 'Email')}
        editable={!isBusy}
        placeholder="fan@gmail.com"
        value={text}
        onChangeText={setText}
        onSubmitEditing={claim}
      />
      <ButtonTitle
        {...testID('apple_relay_email_continue', 'Continue')}
        disabled={isBusy}
        title={isBusy ? 'Linking…' : 'Continue'}
        style={styles.button}
        onPress={claim}
      />
    </FormScreen>
  );
}

const styles = StyleSheet.create({ button: { justifyContent: 'center' } });
