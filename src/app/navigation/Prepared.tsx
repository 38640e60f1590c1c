import { Activity, useEffect, useState, type ReactElement } from 'react';
import { useIsChosenTab } from '@/components/screens/TabFrame';
import { minute } from '@/core/times';

/** Later it might show another day. */
const LIFETIME = 5 * minute;

/** A tab that nobody has opened yet is drawn without running: it asks for nothing, and stands there when it is opened. */
export function Prepared({ children }: { children: ReactElement }) {
  const isChosen = useIsChosenTab();
  const [isOpened, setOpened] = useState(isChosen);
  const [isOutdated, setOutdated] = useState(false);
  if (isChosen && !isOpened) setOpened(true);

  useEffect(() => {
    if (isOpened) return undefined;
    const timer = setTimeout(() => setOutdated(true), LIFETIME);
    return () => clearTimeout(timer);
  }, [isOpened]);

  if (isOutdated && !isOpened) return null;
  return <Activity mode={isOpened ? 'visible' : 'hidden'}>{children}</Activity>;
}
