/*
 * Both callbacks share one ref with the last route name: startScreenLog sets it silently, and
 * logScreen reports only a name that differs from it.
 */
import { useCallback, useRef } from 'react';
import { analytics } from '@/core/analytics';
import { logLine } from '@/core/crashLog';
import { navigationContainerRef } from '@/core/shared/navigation';

const focusedName = () => navigationContainerRef.getCurrentRoute()?.name;

/** Tells the crash log and analytics which screen the user came to, and from which. */
export function useScreenLog() {
  const last = useRef<string>(undefined);

  const startScreenLog = useCallback(() => {
    last.current = focusedName();
  }, []);

  const logScreen = useCallback((): string | undefined => {
    const name = focusedName();
    // Without a startScreenLog before it, the first named screen is logged with an undefined
    // predecessor. Coming back to the same name logs nothing.
    if (name !== last.current) {
      logLine(`View ${name}, prev ${last.current}`);
      analytics.log('screen_view', { screen_name: name, screen_class: name, screen_name_prev: last.current });
      last.current = name;
    }
    return name;
  }, []);

  return { startScreenLog, logScreen };
}
