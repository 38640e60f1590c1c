import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { ButtonTitle } from '@/components/buttons';
import { useAdminApiMode } from '@/core/admin/flags';
import { useTranslate } from '@/core/shared/text';
import { Alert } from '@/platform/alert';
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

  async function claim() {
    const email = text.trim();
    if (!email.includes('@')) return Alert.alert('Email required', 'Enter the Gmail you used in Corvane.');
    if (isAppleRelayEmail(email)) {
      return Alert.alert(
        'Use your real email',
        'Do not enter the Apple Hide My Email address. Enter the Gmail from your existing account.',
      );
    }
    setBusy(true);
    const answer = await mergeAppAccount(mode, email).catch(() => null);
    setBusy(false);
    if (answer === null) return Alert.alert('Merge failed', 'Could not link this email. Try again.');
    // Only who opens the link that the address got has proven that it is theirs.
    expectMagicLink();
    Alert.alert(t('signIn.magicLink.checkEmailTitle'), t('signIn.magicLink.checkEmailBody'), [
      { text: 'OK', onPress: close },
    ]);
  }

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
