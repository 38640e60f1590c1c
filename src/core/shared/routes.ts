import type { NavigatorScreenParams } from '@react-navigation/native';
import type { features } from '@/app/features';
import type { Feature } from '@/components/screens/feature';

type AnyFeature = (typeof features)[number];
type RoutesOf<One> = One extends Feature<infer Routes, infer _Tabs> ? Routes : never;
type TabsOf<One> = One extends Feature<infer _Routes, infer Tabs> ? Tabs : never;

/** A | B as A & B. */
type All<Union> = (Union extends unknown ? (one: Union) => void : never) extends (one: infer Both) => void
  ? Both
  : never;

/** The tabs that the features bring, with their params. */
export type BottomRoutes = All<TabsOf<AnyFeature>>;

/** The root stack's own routes, and those that the features bring. */
export type AppRoutes = {
  Empty: { checkNavigate: boolean };
  BottomNavigator: NavigatorScreenParams<BottomRoutes> | undefined;
} & All<RoutesOf<AnyFeature>>;

export type AppRouteName = keyof AppRoutes;
