/**
 * What a launch has to give way to before the tabs. Each flow fills in its
 * question when its screens exist; until then it never asks for anything.
 */
export const launchFlows = {
  isVersionUpgradeDue: (): boolean => false,
  isOnboardingDue: (): boolean => false,
  /** Gets the launch count; prepares the survey that it answers true for. */
  isSurveyDue: async (_launchCount: number): Promise<boolean> => false,
};
