import { useIsFocused } from '@react-navigation/native';
import { useAtomValue } from 'jotai';
import { Fragment, type ReactNode, useState } from 'react';
import { personState } from '@/core/shared/person';

/** What somebody typed, chose or opened on a screen goes with them: out of sight it begins anew for the next person. */
export function ForNextPerson({ children }: { children: ReactNode }) {
  const person = useAtomValue(personState);
  const isFocused = useIsFocused();
  const [shown, setShown] = useState(person);
  if (shown !== person && !isFocused) setShown(person);
  return <Fragment key={shown}>{children}</Fragment>;
}
