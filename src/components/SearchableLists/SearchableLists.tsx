import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { CommonActions, useNavigation, useRoute } from '@react-navigation/native';
import { useAtom, useSetAtom, type PrimitiveAtom } from 'jotai';
import { useMemo, type ComponentType, type ReactElement } from 'react';
import { analytics } from '@/core/analytics';
import { useTranslate, type TextKey } from '@/core/shared/text';
import {
  EMPTY_SEARCH,
  HeaderList,
  headerListSearchLayoutDisplayed,
  headerListSearchSelector,
  HeaderListProvider,
  useHeaderListAnimationContext,
  type HeaderListProps,
} from '../HeaderList';
import { TabFrame, tabsLayout } from '../screens/TabFrame';
import { useLazyTabs } from '../screens/useLazyTabs';

type ListOfTab<Type> = {
  type: Type;
  title: TextKey;
  route: string;
  /** Draws a `SearchableList`. */
  screen: ComponentType;
  /** It has no search bar. */
  hideSearchBar?: boolean;
};

type SearchableListsProps<Type extends string> = Pick<
  HeaderListProps,
  'logoTitle' | 'searchPlaceholder' | 'unitId' | 'isBoxersScreen'
> & {
  /** Of the header; names in tests and in what is counted begin with it. */
  id: string;
  /** The first one shows first. */
  lists: readonly ListOfTab<Type>[];
  /** The list that is shown. */
  typeState: PrimitiveAtom<Type>;
  /** Another list is about to show. */
  onChange: (type: Type) => void;
  /** For lists that can be filtered. */
  filters?: {
    /** `y` is where the list stands. */
    onOpen: (type: Type, y: number) => void;
    onReset: (type: Type) => void;
  };
};

const Tab = createBottomTabNavigator<Record<string, undefined>>();

const NO_BAR = () => null;
const renderTab = ({ children }: { children: ReactElement }) => <TabFrame>{children}</TabFrame>;

/** A tab with lists under one header, whose switch takes the place of a tab bar. */
export function SearchableLists<Type extends string>(props: SearchableListsProps<Type>) {
  const { id, lists, typeState, onChange, isBoxersScreen } = props;
  const [type, setType] = useAtom(typeState);
  const hideSearchBar = lists.find((list) => list.type === type)?.hideSearchBar;
  const layoutParams = useMemo(() => ({ isBoxersScreen, hideSearchBar }), [isBoxersScreen, hideSearchBar]);
  return (
    <HeaderListProvider id={id} contentOffsetYType={type} layoutParams={layoutParams}>
      <Header {...props} />
      <Tab.Navigator
        initialRouteName={lists[0]?.route}
        backBehavior="none"
        screenOptions={{ headerShown: false, lazy: useLazyTabs() }}
        // A link may open any of them; the header follows, as after a press on its switch.
        screenListeners={({ route }) => ({
          focus() {
            const opened = lists.find((list) => list.route === route.name)?.type;
            if (!opened || opened === type) return;
            onChange(opened);
            setType(opened);
          },
        })}
        tabBar={NO_BAR}
        layout={tabsLayout}
        screenLayout={renderTab}
      >
        {lists.map(({ route, screen }) => (
          <Tab.Screen key={route} name={route} component={screen} />
        ))}
      </Tab.Navigator>
    </HeaderListProvider>
  );
}

function Header<Type extends string>(props: SearchableListsProps<Type>) {
  const { id, lists, typeState, onChange, filters, ...header } = props;
  const [type, setType] = useAtom(typeState);
  const setSearch = useSetAtom(headerListSearchSelector(id));
  const setSearchDisplayed = useSetAtom(headerListSearchLayoutDisplayed(id));
  const { getContentOffsetY } = useHeaderListAnimationContext();
  const navigation = useNavigation();
  const tab = useRoute().name;
  const t = useTranslate();

  const change = (index: number) => {
    const next = lists[index];
    if (!next) return;
    analytics.log(`${id}_tab_tap`, { type: next.type });
    // The whole header shows above the other list.
    getContentOffsetY(next.type).set(0);
    onChange(next.type);
    setType(next.type);
    if (next.hideSearchBar) {
      setSearch(EMPTY_SEARCH);
      setSearchDisplayed(false);
    }
    navigation.dispatch(CommonActions.navigate(tab, { screen: next.route }));
  };
  return (
    <HeaderList
      {...header}
      titles={lists.map(({ title }) => t(title))}
      checked={lists.findIndex((list) => list.type === type)}
      onChange={change}
      onOpenFilters={filters && (() => filters.onOpen(type, getContentOffsetY(type).get()))}
      onResetFilters={filters && (() => filters.onReset(type))}
      type={type}
    />
  );
}
