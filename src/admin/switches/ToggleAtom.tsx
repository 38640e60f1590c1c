/*
 * Binds a Toggle to one persisted atom, which supplies the value and takes the change, so rows on
 * the same atom show the same state.
 */
import { useAtom } from 'jotai';
import type { ComponentProps } from 'react';
import type { PersistedAtom } from '@/core/persisted';
import { Toggle } from './Toggle';

type ToggleAtomProps = Omit<ComponentProps<typeof Toggle>, 'toggle' | 'onChange'> & { atom: PersistedAtom<boolean> };

export function ToggleAtom({ atom, ...props }: ToggleAtomProps) {
  const [isOn, setOn] = useAtom(atom);
  return <Toggle {...props} toggle={isOn} onChange={setOn} />;
}
