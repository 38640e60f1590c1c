/*
 * A button that deletes the current account once the person has confirmed. A press opens a
 * conversation through asked, and its me goes along to the deletion and the sign-out, which run in
 * this order. Both stand between beginAccountDeletion and endAccountDeletion, and the session is
 * settled whether they succeeded or threw.
 */
import { StyleSheet } from 'react-native';
import { ButtonTitleDanger, type ButtonTitleProps } from '@/components/buttons';
import { useProcessingRun } from '@/core/processing';
import { asked, type Asker } from '@/core/shared/asked';
import { t, useTranslate } from '@/core/shared/text';
import { startPatience } from '@/core/times';
import { withTimeout } from '@/core/utils';
import { auth } from '@/platform/auth';
import { testID } from '@/theme';
import { isAnonymousUserAuth } from './currentAccount';
import { beginAccountDeletion, endAccountDeletion } from './session/anonymousGuard';
import { settleSession } from './session/settleSession';
import { signOutOfAccount } from './useSignOut';
import { useUserDelete } from './useUserDelete';

const mayRemove = (me: Asker): Promise<boolean> =>
  me.ask(t('signIn.removeAccount.confirmTitle'), t('signIn.removeAccount.confirmBody'), [
    { text: t('common.cancel'), style: 'cancel' },
    { text: t('signIn.removeAccount.confirmAction'), style: 'destructive', isYes: true },
  ]);

/** Asks, then deletes the account that asked, with all that belongs to it. */
export function RemoveAccount({ containerStyle }: Pick<ButtonTitleProps, 'containerStyle'>) {
  const translate = useTranslate();
  const { run } = useProcessingRun();
  const deleteUser = useUserDelete();

  const remove = () =>
    asked(async (me) => {
      if (isAnonymousUserAuth()) {
        return me.tell(t('signIn.removeAccount'), t('signIn.removeAccount.unavailable'));
      }
      // A refusal returns here, before the progress task or the deletion has begun, so there is
      // nothing to undo.
      if (!(await mayRemove(me))) return;
      const task = run(t('signIn.deleteUserData'));
      beginAccountDeletion();
      try {
        await deleteUser(me);
        await signOutOfAccount(me);
      } catch (error) {
        // Errors of both steps end here, so the message may concern the sign-out of an account
        // that is already deleted. What isn't an Error gets the general text.
        me.tell(t('signIn.removeAccount'), error instanceof Error ? error.message : t('signIn.removeAccount.error'));
      }
      // The catch above lets no error of the two steps through, so this call follows
      // beginAccountDeletion after a failure, too. It comes before settleSession, which runs with
      // the deletion marked as over.
      endAccountDeletion();
      // The account may be gone although the answer was lost.
      await withTimeout(settleSession(auth().currentUser), startPatience);
      // The task lasts through the settling, so it ends only when the session has been dealt with
      // or the wait is over.
      task.stop();
    });

  const title = translate('signIn.removeAccount');
  return (
    <ButtonTitleDanger
      {...testID('remove_account', title)}
      title={title}
      containerStyle={containerStyle}
      style={styles.button}
      onPress={remove}
    />
  );
}

const styles = StyleSheet.create({ button: { justifyContent: 'center' } });
