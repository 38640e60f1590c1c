/*
 * Waits for IDFA's answer after the launch and writes one of three outcomes to adRuntimeState:
 * resolved, timeout or error. Each sets ready to true, since createAdActions refuses interstitials
 * until then; idKnown and idAllowed tell what came of the question. It renders nothing.
 */
import { useSetAtom } from 'jotai';
import { useEffect } from 'react';
import { analytics } from '@/core/analytics';
import { withTimeout } from '@/core/utils/timeout';
import { IDFA, untilLaunched } from '@/core/utils/trackingConsent';
import { os } from '@/platform/os';
import { adRuntimeState } from '../state';

const ID_TIMEOUT = 4000;

const logOutcome = (name: string, detail: string) =>
  analytics.log('ad_banner_app_event', { name, info: `platform=${os};${detail}` });

/** Decides how ads may be requested, within four seconds from the end of the launch: none is seen before. */
export function AdRuntimeBootstrap(): null {
  const setRuntime = useSetAtom(adRuntimeState);

  useEffect(() => {
    // Unmounting can't cancel the promises; this keeps a late answer out of the state and the log.
    let isStopped = false;
    untilLaunched()
      .then(() => withTimeout(IDFA(), ID_TIMEOUT))
      .then((answer) => {
        if (isStopped) return;
        // An answer is a boolean; an object means that the time ran out.
        if (typeof answer === 'object') {
          setRuntime({ ready: true, idKnown: false, idAllowed: false, reason: 'timeout' });
          logOutcome('ad_runtime_timeout', `timeoutMs=${ID_TIMEOUT}`);
          return;
        }
        setRuntime({ ready: true, idKnown: true, idAllowed: answer, reason: 'resolved' });
        logOutcome('ad_runtime_ready', `idAllowed=${answer}`);
      })
      .catch((error: unknown) => {
        if (isStopped) return;
        setRuntime({ ready: true, idKnown: false, idAllowed: false, reason: 'error' });
        logOutcome('ad_runtime_error', `message=${error instanceof Error ? error.message : String(error)}`);
      });
    return () => {
      isStopped = true;
    };
  }, [setRuntime]);

  return null;
}
