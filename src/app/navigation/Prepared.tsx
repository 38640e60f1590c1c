import { Activity, useEffect, useState, type ReactElement } from 'react';
import { useIsChosenTab } from '@/components/screens/TabFrame';
import { minute, second } from '@/core/times';

/** Later it might show another day. */
const LIFETIME = 5 * minute;
/** So long after it was drawn it may run. */
const PAUSE = second / 2;

/**
 * A tab that nobody has opened yet is drawn without running: it asks for nothing, and stands there when it is opened.
 * One that `runs` begins a moment later, and has its content, too.
 */
export function Prepared({ runs, children }: { runs: boolean; children: ReactElement }) {
  const isChosen = useIsChosenTab();
  const [isOpened, setOpened] = useState(isChosen);
  const [isOutdated, setOutdated] = useState(false);
  const [isRunning, setRunning] = useState(false);
  if (isChosen && !isOpened) setOpened(true);

  useEffect(() => {
    if (isOpened) return undefined;
    const start = runs ? setTimeout(() => setRunning(true), PAUSE) : undefined;
    const timer = setTimeout(() => setOutdated(true), LIFETIME);
    return () => {
      clearTimeout(start);
      clearTimeout(timer);
    };
  }, [isOpened, runs]);

  if (isOutdated && !isOpened) return null;
  return <Activity mode={isOpened || isRunning ? 'visible' : 'hidden'}>{children}</Activity>;
}
