/*
 * Keeps the progress of onboarding in persisted storage, as one flag for the whole and one for
 * each step. The two are independent: marking steps as done doesn't complete the onboarding.
 */
import { getBoolean, setValue } from '@/core/persisted';

export type OnboardingStep = 'languages' | 'getStarted' | 'notifications' | 'location';

const ONBOARDING_COMPLETED_KEY = 'onboardingCompleted';
/**
 * For example 'onboardingStepDone:location'. Renaming a step would lose what devices have stored
 * for it.
 */
const stepKey = (step: OnboardingStep) => `onboardingStepDone:${step}`;

export const isOnboardingCompleted = (): boolean => getBoolean(ONBOARDING_COMPLETED_KEY) === true;
export const setOnboardingCompleted = (value: boolean): void => setValue(ONBOARDING_COMPLETED_KEY, value);

/** Whether the step's card was confirmed. */
export const isOnboardingStepDone = (step: OnboardingStep): boolean => getBoolean(stepKey(step)) === true;
export const setOnboardingStepDone = (step: OnboardingStep, value = true): void => setValue(stepKey(step), value);
