import type { PathConfigMap } from '@react-navigation/native';
import type { StackNavigationOptions } from '@react-navigation/stack';
import type { ComponentType, PropsWithChildren } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { AdminFlags } from '@/core/admin/flags';
import type { EventPageSlots } from '@/events/eventPageSlots';
import type { TranslationKey } from '@/i18n/tables/types';
import type { NewsSlots } from '@/news/newsSlots';
import type { IconComponent } from '@/theme/icons';
import type { Slots } from '../slots';

/** Who may open a route that not everybody has. */
export type RouteAccess = { isAdminUser: boolean; canEnterChat: boolean };

/**
 * Which values a route takes from a link, for each param: anybody can write one. Only a param that the route can do
 * without may be missing here; links don't bring it then.
 */
type LinkParams<Params> = { [Name in keyof Params]: (value: unknown) => boolean };

/** Without a path a route opens from inside the app alone. */
type Unlinked = { path?: undefined; linkParams?: undefined };

/** Where links find a route; ":id" in the path is a param. `Params` are those of the route. */
type Linked<Params> = { path: NonNullable<PathConfigMap<{ route: Params }>['route']> } & (undefined extends Params
  ? { linkParams?: LinkParams<NonNullable<Params>> }
  : { linkParams: LinkParams<Params> });

/** Links to pages of the web site open the app. Android knows them from `native/linkedPaths`. */
type WebPage = { isWebPage: boolean };

export type FeatureRoute<Params = unknown> = (Unlinked | (Linked<Params> & WebPage)) & {
  screen: ComponentType;
  options?: StackNavigationOptions | ((route: { params?: object }) => StackNavigationOptions);
  isOpen?: (access: RouteAccess) => boolean;
  /** While true, and while the screen stands alone, nothing takes its place or opens over it. */
  staysAlone?: () => boolean;
};

/** "home" for the text "tabs.home". */
type TabName = TranslationKey extends infer Key ? (Key extends `tabs.${infer Name}` ? Name : never) : never;

/** All that the navigation has to know of a tab; `Params` are those of its route. */
export type FeatureTab<Params = unknown> = Linked<Params> & {
  screen: ComponentType;
  /** Names its text, its test id and its usage event. */
  name: TabName;
  /** The bar has the tabs in the order of these numbers. */
  order: number;
  Icon: IconComponent;
  FocusedIcon?: IconComponent;
  sizeIcon?: number;
  /** While it is off, the bar leaves the tab out. */
  flag?: keyof AdminFlags;
  /** It may run before anybody opens it: it asks for little, and counts nothing as seen. */
  runsUnopened?: boolean;
  Badge?: ComponentType<{ size: number; style: StyleProp<ViewStyle> }>;
  /** The params that it gets when somebody presses it who is there already. */
  pressedAgain?: () => NonNullable<Params>;
};

/** What a launch may have to give way to before the tabs. */
export type LaunchQuestions = {
  isVersionUpgradeDue: () => boolean;
  isOnboardingDue: () => boolean;
  /** Gets the launch count; prepares the survey that it answers true for. */
  isSurveyDue: (launchCount: number) => Promise<boolean>;
};

type Pieces<Filled> = { [Name in keyof Filled]?: ComponentType<Filled[Name]> };

/**
 * All that the app has to know of a feature. `Routes` are its screens in the
 * root stack and `Tabs` those in the tab bar, each with its params.
 */
export type Feature<Routes extends object = {}, Tabs extends object = {}> = {
  routes: { [Name in keyof Routes]: FeatureRoute<Routes[Name]> };
  tabs: { [Name in keyof Tabs]: FeatureTab<Tabs[Name]> };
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
  eventPage?: Pieces<EventPageSlots>;
  /** …and with posts. */
  news?: Pieces<NewsSlots>;
  launch?: Partial<LaunchQuestions>;
};
