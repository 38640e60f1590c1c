import type { LaunchQuestions } from '@/components/screens/feature';
import { features } from '../features';

/** What a launch has to give way to before the tabs; what no feature asks never comes. */
export const launchFlows = features.reduce<LaunchQuestions>((asked, { launch }) => ({ ...asked, ...launch }), {
  isVersionUpgradeDue: () => false,
  isOnboardingDue: () => false,
  isSurveyDue: async () => false,
});
