import type { Feature } from '@/components/screens/feature';
import { lazyScreen } from '@/components/screens/lazyScreen';
import type { FightEvent } from '@/services/records';
import type { ScorecardListItem } from './scorecardRecord';

export type ScorecardParams = {
  /** The event to score, in its full form. */
  fight?: FightEvent;
  /** Its networks as the opener knows them. */
  networkParams?: Partial<Pick<FightEvent, 'main_network_id' | 'networks'>>;
  /** A saved scorecard to open. */
  selectedScorecard?: ScorecardListItem;
  /** Somebody else's is only shown. */
  readOnly?: boolean;
};

type ScorecardsScreens = {
  MyScorecards: ScorecardParams | undefined;
  HowToScore: undefined;
  ScorecardsList: undefined;
};

export const scorecards: Feature<ScorecardsScreens> = {
  routes: {
    MyScorecards: { screen: lazyScreen(async () => (await import('./editor/MyScorecards')).MyScorecards) },
    HowToScore: { screen: lazyScreen(async () => (await import('./guide/HowToScore')).HowToScore) },
    ScorecardsList: { screen: lazyScreen(async () => (await import('./list/ScorecardsList')).ScorecardsList) },
  },
  tabs: {},
};
