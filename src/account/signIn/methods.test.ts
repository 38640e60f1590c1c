/**
 * @jest-environment node
 * @jest-environment-options {"customExportConditions": ["node", "require"]}
 */
import { startDevices } from '@/testing/devices';

// One method both creates an account and signs in to it, so the first call here makes what the
// later ones are checked against.
test('an address with a password signs in to its account, and gets one at first', async () => {
  const services = await startDevices();
  const { app, auth } = services.createDevice(() => ({
    ...(require('@/core/shared/asked') as typeof import('@/core/shared/asked')),
    ...(require('./methods') as typeof import('./methods')),
  }));
  const signIn = async (password: string, email = 'tester@mail.example') => {
    const signedIn = await app.asked(app.signInWithPassword(email, password));
    return signedIn?.result.user.uid;
  };
  const created = await signIn('secret');
  // Without the sign-out, an equal uid would not show that the second call found the account by
  // its password.
  await auth.signOut(auth.auth());
  expect(await signIn('secret')).toBe(created);
  await expect(signIn('another')).rejects.toMatchObject({ code: 'auth/invalid-credential' });
  // `nobody` has no @, so it is refused as an address, not as a wrong password.
  await expect(signIn('secret', 'nobody')).rejects.toMatchObject({ code: 'auth/invalid-email' });
  await services.close();
});
