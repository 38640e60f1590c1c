/*
 * Holds email and password for a sign-in meant for testing, and shows above the inputs who is
 * signed in now. The inputs write local state, which goes to the sign-in component; the user it
 * returns is written to the auth atom. The heading reads other user atoms, so it follows the
 * shared state and not the inputs.
 */
import { useAtomValue, useSetAtom } from 'jotai';
import { useState } from 'react';
import { EmailAndPasswordSignIn } from '@/account/EmailAndPasswordSignIn';
import { USER_DEFAULT_NAME } from '@/account/userRecord';
import { EmailInput, LineInput } from '@/components/LineInput';
import { errorText } from '@/core/crashLog';
import { userAuthSelect } from '@/core/shared/authState';
import { userPublicSelect, userState } from '@/core/shared/userState';
import { H2 } from '@/theme/texts';
import { CardColumn } from '../cards/CardColumn';
import { CardWithCollapsed, type CardWithCollapsedProps } from '../cards/CardWithCollapsed';

/**
 * Stands outside the component, so each render passes on the same function.
 */
const alwaysGoOn = async () => false;

/** Signs in to accounts that no provider knows, and creates them. */
export function EmailAndPasswordSignInCard(props: Omit<CardWithCollapsedProps, 'title' | 'children'>) {
  const person = useAtomValue(userPublicSelect);
  // The record may lack added data. The heading then drops the email together with its ": " and
  // shows just the name, or the default name when that is empty.
  const { added_data: added } = useAtomValue(userState);
  const setUser = useSetAtom(userAuthSelect);
  const [email, setEmail] = useState('');
  const [password, setPassword] = useState('');
  return (
    <CardWithCollapsed title="Auth with email and password (only test)" {...props}>
      <CardColumn>
        <H2>{[person.name || USER_DEFAULT_NAME, added?.email].filter(Boolean).join(': ')}</H2>
        <EmailInput placeholder="Email" value={email} onChangeText={setEmail} />
        <LineInput placeholder="Password" secureTextEntry value={password} onChangeText={setPassword} />
        <EmailAndPasswordSignIn
          email={email}
          password={password}
          onSingIn={alwaysGoOn}
          onFinish={({ user }) => setUser(user)}
          onError={(error, me) => me.tell('Email and password sign in error', errorText(error))}
        />
      </CardColumn>
    </CardWithCollapsed>
  );
}
