/*
 * Renders nothing and waits for the right moment to ask for consent to the partner's SDK. One
 * effect measures time in the foreground while the app goes in and out of it. The other listens to
 * navigation and, on a move to an allowed screen, passes that time, the stored preference and the
 * launch count to the eligibility check. The answer is stored in the preference atom and sets the
 * measured time back, so another question needs new foreground time.
 */
import { useEffect, useState } from 'react';
import { analytics } from '@/core/analytics';
import { getNumber, setValue } from '@/core/persisted';
import { countEntryState } from '@/core/shared/appAtoms';
import { navigationContainerRef } from '@/core/shared/navigation';
import { t } from '@/core/shared/text';
import { store } from '@/core/store';
import { second } from '@/core/times';
import { Alert } from '@/platform/alert';
import { appState } from '@/platform/appState';
import { isOnboardingCompleted } from '../onboardingProgress';
import { anyipUserPreferenceState } from '../state';
import { isAnyipConsentPromptEligible, isAnyipConsentRouteAllowed, nextPromptLaunchAfterDecline } from './eligibility';
import { createForegroundTime } from './foregroundTime';

const ANYIP_CONSENT_NEXT_PROMPT_LAUNCH_KEY = 'anyip_consent_next_prompt_launch';
/** A screen has slid in by then. */
const TRANSITION = second / 2;

type ForegroundTime = ReturnType<typeof createForegroundTime>;

function ask(time: ForegroundTime): void {
  const decline = () => {
    store.set(anyipUserPreferenceState, 'disabled');
    // Declining at launch 7 stores 9, so launch 8 passes without a question.
    setValue(ANYIP_CONSENT_NEXT_PROMPT_LAUNCH_KEY, nextPromptLaunchAfterDecline(store.get(countEntryState)));
    time.reset();
    analytics.log('partners_declined');
  };
  const agree = () => {
    store.set(anyipUserPreferenceState, 'enabled');
    time.reset();
    analytics.log('partners_consented');
  };
  // It can't be dismissed without a button, so closing it always goes through one of the two
  // answers.
  Alert.alert(
    t('anyip.consent.title'),
    t('anyip.consent.description'),
    [
      { text: t('anyip.consent.notNow'), style: 'cancel', onPress: decline },
      { text: t('anyip.consent.agree'), onPress: agree },
    ],
    { cancelable: false },
  );
}

/** Asks, once a launch at most and on a change of screen, whether the partner's SDK may run. */
export function AnyipConsentPrompt() {
  const [time] = useState(createForegroundTime);

  useEffect(() => {
    // The subscription reports only later changes, so an app that is already active must be
    // started here.
    if (appState.current === 'active') time.start();
    const timer = setInterval(time.flush, 15 * second);
    const changes = appState.subscribe((status) => (status === 'active' ? time.start() : time.pause()));
    return () => {
      clearInterval(timer);
      changes.remove();
      time.flush();
    };
  }, [time]);

  useEffect(() => {
    let previous = navigationContainerRef.getCurrentRoute()?.name;
    let isAsked = false;
    return navigationContainerRef.addListener('state', () => {
      const routeName = navigationContainerRef.getCurrentRoute()?.name;
      // The first known route has nothing before it and doesn't count as a change; neither does a
      // state event that stays on the same route.
      const isOtherScreen = Boolean(previous) && routeName !== previous;
      previous = routeName;
      if (isAsked || !isOtherScreen || !isAnyipConsentRouteAllowed(routeName)) return;
      // Stays false while not eligible, so each later change of screen tries again; once true, it
      // blocks further questions for as long as this is mounted.
      isAsked = isAnyipConsentPromptEligible({
        onboardingCompleted: isOnboardingCompleted(),
        preference: store.get(anyipUserPreferenceState),
        activeMs: time.flush(),
        countEntry: store.get(countEntryState),
        nextPromptLaunch: getNumber(ANYIP_CONSENT_NEXT_PROMPT_LAUNCH_KEY),
      });
      if (!isAsked) return;
      analytics.log('partners_prompt_shown');
      setTimeout(() => ask(time), TRANSITION);
    });
  }, [time]);

  return null;
}
