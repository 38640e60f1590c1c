import { useEffect, useState } from 'react';
import { createCheckedControl, type CheckedCallbacks } from './checkedControl';
import { useLatest } from './useLatest';

export type { CheckedAnimation } from './checkedControl';

type CheckedOptions = CheckedCallbacks & {
  /** What the owner wants shown. */
  value?: number | null;
  defaultValue?: number;
};

/** The state of a check box or a row of stars: `animValue` moves at once, `checked` once the owner agrees. */
export function useChecked({ value, defaultValue, ...callbacks }: CheckedOptions) {
  const wanted = value ?? defaultValue ?? 0;
  const latest = useLatest(callbacks);
  const [checked, setChecked] = useState(wanted);
  const [{ animValue, changeValue }] = useState(() => createCheckedControl(wanted, latest, setChecked));

  useEffect(() => {
    void changeValue(wanted);
  }, [changeValue, wanted]);

  return { checked, animValue, changeValue };
}
