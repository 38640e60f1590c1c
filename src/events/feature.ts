/*
 * Describes the events feature to the app's navigation: its screens, its tab, their link paths and
 * the parameters they take. The three screens are imported inside lazyScreen, so their modules
 * aren't pulled in along with this description, while the tab's navigator is imported directly.
 */
import type { NavigatorScreenParams } from '@react-navigation/native';
import type { Feature } from '@/components/screens/feature';
import { lazyScreen } from '@/components/screens/lazyScreen';
import { isRecordId } from '@/core/utils';
import type { FightEvent } from '@/services/records';
import { icons } from '@/theme/icons';
import { FightsNavigator } from './list/FightsNavigator';

/** An event as a list knows it, or just the id from a link (text) or a notification. */
type FightRouteParams = Omit<Partial<FightEvent>, 'id'> & { id?: number | string; findPlaces?: boolean };

/**
 * These names have to match the screens in the tab's path below, which puts UpcomingFights under
 * "upcoming" and PastFights under "past".
 */
export type FightsRoutes = { UpcomingFights: undefined; PastFights: undefined };

/**
 * The keys match those of routes below. EventResults requires each of its fields, so whoever opens
 * it must have the results at hand and not just an id.
 */
export type EventsScreens = {
  Fight: FightRouteParams;
  FightsFilter: { type?: 'upcoming' | 'past' } | undefined;
  EventResults: { id: number; title: string; start_at: number; finish_at: number; event_results: string };
};
/**
 * The undefined lets the tab be opened without naming one of its two lists.
 */
type EventsTabs = { FightsNavigator: NavigatorScreenParams<FightsRoutes> | undefined };

export const events: Feature<EventsScreens, EventsTabs> = {
  routes: {
    Fight: {
      path: 'events/:id',
      isWebPage: true,
      linkParams: { id: isRecordId },
      screen: lazyScreen(async () => (await import('./page/Fight')).Fight),
    },
    FightsFilter: {
      path: 'events-filter',
      isWebPage: false,
      screen: lazyScreen(async () => (await import('./list/filter/FightsFilter')).FightsFilter),
    },
    EventResults: { screen: lazyScreen(async () => (await import('./results/EventResults')).EventResults) },
  },
  tabs: {
    FightsNavigator: {
      screen: FightsNavigator,
      name: 'events',
      order: 20,
      Icon: icons.Glove,
      FocusedIcon: icons.GloveOn,
      path: { path: 'fights', screens: { UpcomingFights: 'upcoming', PastFights: 'past' } },
      runsUnopened: true,
    },
  },
};
