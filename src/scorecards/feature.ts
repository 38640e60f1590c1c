import type { Feature } from '@/components/screens/feature';
import { plainScreen } from '@/components/screens/plainScreen';

export type ScorecardsScreens = {
  MyScorecards: Record<string, unknown> | undefined;
  HowToScore: undefined;
  ScorecardsList: undefined;
};

export const scorecards: Feature<ScorecardsScreens> = {
  routes: {
    MyScorecards: { screen: plainScreen() },
    HowToScore: { screen: plainScreen() },
    ScorecardsList: { screen: plainScreen() },
  },
  tabs: {},
};
