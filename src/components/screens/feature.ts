import type { StackNavigationOptions } from '@react-navigation/stack';
import type { ComponentType, PropsWithChildren } from 'react';
import type { EventPagePlaces } from '@/events/eventPagePlaces';
import type { NewsPlaces } from '@/news/newsPlaces';
import type { Slots } from '../slots';

/** Who may open a route that not everybody has. */
export type RouteAccess = { isAdminUser: boolean; canEnterChat: boolean };

export type FeatureRoute = {
  screen: ComponentType;
  options?: StackNavigationOptions | ((route: { params?: object }) => StackNavigationOptions);
  isOpen?: (access: RouteAccess) => boolean;
  /** While true, and while the screen stands alone, nothing takes its place or opens over it. */
  staysAlone?: () => boolean;
};

/** What a launch may have to give way to before the tabs. */
export type LaunchQuestions = {
  isVersionUpgradeDue: () => boolean;
  isOnboardingDue: () => boolean;
  /** Gets the launch count; prepares the survey that it answers true for. */
  isSurveyDue: (launchCount: number) => Promise<boolean>;
};

type Pieces<Places> = { [Name in keyof Places]?: ComponentType<Places[Name]> };

/**
 * All that the app has to know of a feature. `Routes` are its screens in the
 * root stack and `Tabs` those in the tab bar, each with its params.
 */
export type Feature<Routes extends object = object, Tabs extends object = object> = {
  routes: { [Name in keyof Routes]: FeatureRoute };
  tabs: { [Name in keyof Tabs]: ComponentType };
  /** Runs as soon as the app's code is there, also in a launch that draws nothing. */
  onEntry?: () => unknown;
  /** Around everything that is drawn. */
  Provider?: ComponentType<PropsWithChildren>;
  /** Runs beside the navigation for as long as the app does; draws dialogs at most. */
  Background?: ComponentType;
  /** Drawn over the screens, inside the navigation. */
  Overlay?: ComponentType;
  /** Its pieces in the shared components… */
  slots?: Pieces<Slots>;
  /** …and on the page of an event. */
  eventPage?: Pieces<EventPagePlaces>;
  /** …and with posts. */
  news?: Pieces<NewsPlaces>;
  launch?: Partial<LaunchQuestions>;
};
