import { setOnboardingCompleted, setOnboardingStepDone } from '@/onboarding/onboardingProgress';

/** `?onboarding=done` opens the tabs at once, `?onboarding=again` the cards of the first launch. */
export function applyOnboardingChoice(): void {
  const choice = new URLSearchParams(globalThis.location.search).get('onboarding');
  if (choice === 'done') setOnboardingCompleted(true);
  if (choice !== 'again') return;
  setOnboardingCompleted(false);
  for (const step of ['languages', 'getStarted', 'notifications', 'location'] as const)
    setOnboardingStepDone(step, false);
}
