import type { LaunchQuestions } from '@/components/screens/feature';
import { features } from '../features';

/** What a launch has to give way to before the tabs; what no feature asks never comes. */
export const launchFlows: LaunchQuestions = Object.assign(
  { isVersionUpgradeDue: () => false, isOnboardingDue: () => false, isSurveyDue: async () => false },
  ...features.map(({ launch }) => launch),
);
