/*
 * Puts the collapsing list header to work with made-up fights, in an events and a boxers form.
 * Importing the module fills the header's ad and division slots. The bottom rows of choices set
 * the form, the number of fights, how many stand above the first and the banner's height. Both
 * lists, upcoming and past, stay mounted under one provider, and the header's tab decides which
 * one is visible. Search text and banner height travel through atoms keyed by the provider's id,
 * not through props.
 */
import { useAtomValue, useSetAtom } from 'jotai';
import { memo, useCallback, useMemo, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import {
  HeaderList,
  HeaderListProvider,
  HeaderSectionList,
  headerListBannerHeightState,
  headerListSearchSelector,
  headerListState,
  SearchLayout,
  useHeaderListAnimationContext,
  useSearchLayout,
} from '@/components/HeaderList';
import { useProcessingRefresh } from '@/components/processing/useProcessingRefresh';
import { useProcessingRefreshControl } from '@/components/processing/useProcessingRefreshControl';
import { UnderlineTabs } from '@/components/UnderlineTabs';
import { fillSlots, type Slots } from '@/components/slots';
import { getSectionColumns } from '@/core/utils/sections';
import { useTheme } from '@/theme/context';
import { H3, H4, SmallText } from '@/theme/texts/texts';
import { ChoiceRow } from '../ChoiceRow';

/**
 * Reads DIVISIONS, which is declared further down; that works because the body runs at render,
 * after the module has loaded.
 */
function Pills() {
  const [selected, setSelected] = useState(DIVISIONS[0]);
  return (
    <UnderlineTabs
      variant="pill"
      bar={false}
      fadeEdges
      tabs={DIVISIONS.map((label) => ({ id: label, label }))}
      selectedId={selected ?? ''}
      onSelect={setSelected}
      contentContainerStyle={{ paddingHorizontal: 0 }}
    />
  );
}

/**
 * Passes its measured layout to onSizeChange, if one is given, each time the layout changes.
 */
function Ad({ onSizeChange }: Slots['adBanner']) {
  const { primary, color } = useTheme().theme;
  return (
    <View
      style={[styles.ad, { borderColor: primary }]}
      onLayout={({ nativeEvent }) => onSizeChange?.(nativeEvent.layout)}
    >
      <SmallText style={{ color }}>Ad</SmallText>
    </View>
  );
}

// The app fills these places itself; here they hold something of the same size.
fillSlots({ adBanner: Ad, divisionPills: Pills });

/**
 * The id fixes a fight's names, place and row height, while version changes when a refresh brings
 * news for it.
 */
type Fight = { id: number; version: number; title: string; place: string };
type Month = { id: string; title: string; data: Fight[] };

/**
 * TITLES and TYPES are matched by position: the header reports an index, and TYPES turns it into a
 * list type. Keep both in the same order.
 */
const TITLES = ['Upcoming', 'Past'];
const TYPES = ['upcoming', 'past'];
const TABS = ['events', 'boxers'];
const SIZES = ['500', '1000', '5000'];
const BANNERS = ['0', '50', '60'];
const ANNOUNCED = ['0', '5', '20'];
const NAMES = ['Okafor', 'Varga', 'Santos', 'Ivanenko', 'Moreau', 'Tanaka', 'Bianchi', 'Kowalski', 'Reyes', 'Becker'];
const PLACES = ['Riverside Hall, Leeds', 'Arena Norte, Monterrey', 'Harbour Dome, Yokohama', 'Stadthalle, Bremen'];
const DIVISIONS = [
  "Fan's Top 50",
  'All Divisions',
  'Heavyweight',
  'Cruiserweight',
  'Light heavyweight',
  'Middleweight',
];
const PER_MONTH = 40;

/**
 * Takes the absolute value because announced fights have negative ids, and a negative remainder
 * would find nothing: -3 of 10 names gives item 3. An empty list gives ''.
 */
const pick = (texts: string[], index: number) => texts[Math.abs(index) % texts.length] ?? '';

/** Fights announced later stand above the others and have numbers below 0. */
function makeFights(count: number, version = 0, announced = 0): Fight[] {
  // With count 3 and announced 2, the ids run -2, -1, 0, 1, 2, so adding fights on top leaves the
  // ids of the others alone. The two names always differ: id and id * 7 + 3 have opposite parity,
  // and so do their remainders by 10. Fight 1, for instance, takes names 1 and 0.
  return Array.from({ length: count + announced }, (_, index) => index - announced).map((id) => ({
    id,
    // A refresh brings news about every tenth fight.
    version: id % 10 === 0 ? version : 0,
    title: `${pick(NAMES, id)} vs ${pick(NAMES, id * 7 + 3)}`,
    place: pick(PLACES, id * 3),
  }));
}

/**
 * Untitled months keep their sections and ids, with an empty title.
 */
function toMonths(fights: Fight[], isTitled: boolean): Month[] {
  const months: Month[] = [];
  for (const fight of fights) {
    // Ids 0 to 39 give month 1, and 85 gives floor(2.125) + 1 = 3. Negative ids are raised to 0
    // first, so announced fights join month 1 instead of opening a month 0.
    const number = Math.max(0, Math.floor(fight.id / PER_MONTH)) + 1;
    // Creates the month at its first fight. This relies on ids that rise without gaps of a whole
    // month; otherwise the array would have holes.
    const month = (months[number - 1] ??= { id: String(number), title: isTitled ? `Month ${number}` : '', data: [] });
    month.data.push(fight);
  }
  return months;
}

/**
 * Leaves the version out, so a fight that a refresh changes keeps its key.
 */
const keyOf = (fight: Fight) => String(fight.id);
/**
 * A refresh builds new objects for all fights, so identity can't tell which ones changed. After
 * the first refresh fight 10 goes from version 0 to 1 and differs, while fight 11 stays at 0 and
 * counts as the same.
 */
const isSameFight = (a: Fight, b: Fight) => a.id === b.id && a.version === b.version;

/**
 * The memo compares the fight by reference. Rows differ in height on purpose of the data: ids
 * divisible by 3 may use two title lines, and those with remainder 1 by 4 get an extra line, so
 * fight 9 has both.
 */
const FightRow = memo(function FightRow({ fight }: { fight: Fight }) {
  const { background2, primary, space, radius } = useTheme().theme;
  return (
    <View
      testID={`row_${fight.id}`}
      style={[styles.row, { backgroundColor: background2, borderRadius: radius.xl, padding: space.lg }]}
    >
      <View style={[styles.picture, { borderRadius: radius.md, backgroundColor: primary }]} />
      <View style={styles.text}>
        <H3 numberOfLines={fight.id % 3 === 0 ? 2 : 1}>{fight.title}</H3>
        <SmallText>{fight.place}</SmallText>
        {fight.id % 4 === 1 ? <SmallText>Both camps have agreed to the terms; the doors open at 6.</SmallText> : null}
        <SmallText>{`No. ${fight.id + 1}${fight.version > 0 ? `, changed ${fight.version} times` : ''}`}</SmallText>
      </View>
    </View>
  );
});

/**
 * Kept at module level, like renderMonth, so that both lists get the same function on every
 * render.
 */
const renderFight = ({ item }: { item: Fight }) => <FightRow fight={item} />;
const renderMonth = ({ section, isFirst }: { section: Month; isFirst: boolean }) => (
  <H4 style={[styles.month, !isFirst && styles.laterMonth]}>{section.title}</H4>
);

type ListProps = { id: string; type: string; isShown: boolean; isTitled: boolean; count: number; announced: number };

/**
 * One list with its own refresh state. It must be rendered inside HeaderListProvider, whose
 * context names the list state to read and gives the header's offset.
 */
function Fights({ id, type, isShown, isTitled, count, announced }: ListProps) {
  const { listStateParams, headerOffsetWithTop } = useHeaderListAnimationContext();
  const { section, processingBottom, progressViewOffset } = useAtomValue(headerListState(listStateParams));
  // Counts finished refreshes; makeFights stamps it on every tenth fight.
  const [version, setVersion] = useState(0);
  const [loading, setLoading] = useState(false);
  // Stays 0 until the first layout; the search results wait for a real height, since their
  // container needs one.
  const [height, setHeight] = useState(0);
  // Feeds getSectionColumns, so a change of window width can change the number of columns.
  const { width: windowWidth } = useWindowDimensions();
  // Up to 5020 fights are built here, so this runs again only when one of its inputs changes, not
  // on a layout or loading update.
  const months = useMemo(
    () => toMonths(makeFights(count, version, announced), isTitled),
    [count, version, announced, isTitled],
  );

  // Stands in for a request of 1.5 seconds. The new version and the end of loading are set
  // together, so the indicator leaves as the changed rows arrive. The updater form lets the
  // callback keep an empty dependency list.
  const onRefresh = useCallback(() => {
    setLoading(true);
    setTimeout(() => {
      setVersion((last) => last + 1);
      setLoading(false);
    }, 1500);
  }, []);
  const { refreshControl } = useProcessingRefreshControl({ onRefresh, progressViewOffset });
  // The indicator follows the header's animated offset, and its lower bound and offset come from
  // the same list state that places the rows below the header.
  const { processing } = useProcessingRefresh({
    loading,
    contentOffsetY: headerOffsetWithTop,
    processingTop: 0,
    processingBottom,
    offset: section.paddingTop,
  });

  return (
    <View
      style={[styles.screen, !isShown && styles.hidden]}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
    >
      {processing}
      <HeaderSectionList
        testID={`list_${type}`}
        type={type}
        sections={months}
        keyExtractor={keyOf}
        isSameItem={isSameFight}
        renderItem={renderFight}
        renderSectionHeader={renderMonth}
        numColumns={getSectionColumns({ windowWidth, maxWidthItem: 496 })}
        rowStyle={styles.line}
        refreshControl={refreshControl}
        ListFooterComponent={<View style={{ height: section.offset }} />}
      />
      {isShown && height > 0 ? <Results id={id} type={`${type}_search`} height={height} count={count} /> : null}
    </View>
  );
}

/**
 * The type ends in _search and goes to both useSearchLayout and the list below; the two must
 * agree.
 */
function Results({ id, type, height, count }: { id: string; type: string; height: number; count: number }) {
  const { text, focus } = useAtomValue(headerListSearchSelector(id));
  const { searchLayoutDisplayed } = useSearchLayout({ typeSearch: type, loading: false });
  // Ignores case and outer spaces. Empty text is contained in every title, so it finds all fights.
  // The search covers ids 0 to count - 1 and leaves out the announced ones.
  const found = useMemo(
    () => makeFights(count).filter(({ title }) => title.toLowerCase().includes(text.trim().toLowerCase())),
    [count, text],
  );
  // Stays after the hooks, which must run in the same order on every render. With focus but no
  // displayed layout, the overlay opens with no sections.
  if (!focus && !searchLayoutDisplayed) return null;
  return (
    <SearchLayout heightContainer={height}>
      <HeaderSectionList
        testID="search_results"
        type={type}
        paddingTop={0}
        sections={searchLayoutDisplayed ? [{ id: '', title: `${found.length} fights`, data: found }] : []}
        keyExtractor={keyOf}
        renderItem={renderFight}
        renderSectionHeader={renderMonth}
        rowStyle={styles.line}
      />
    </SearchLayout>
  );
}

export default function HeaderSection() {
  // Also the provider's key, so a change of kind mounts the header and both lists anew, while the
  // counts and the tab index, held out here, carry over.
  const [kind, setKind] = useState('events');
  // Kept as a string because ChoiceRow works with strings; it becomes a number on its way to the
  // lists, as do announced and the banner height.
  const [count, setCount] = useState('1000');
  const [announced, setAnnounced] = useState('0');
  const [index, setIndex] = useState(0);
  // Gives each kind its own atoms, so search text and banner height of events and boxers stay
  // apart. The provider, the lists and the setters below must all use this id.
  const id = `gallery_${kind}`;
  const isBoxers = kind === 'boxers';
  // An index outside TYPES gives '', which matches no list, so both would be hidden.
  const type = TYPES[index] ?? '';
  const setBanner = useSetAtom(headerListBannerHeightState(id));
  const banner = useAtomValue(headerListBannerHeightState(id));
  const setSearch = useSetAtom(headerListSearchSelector(id));

  return (
    <View style={styles.screen}>
      <View style={styles.stage}>
        <HeaderListProvider
          key={kind}
          id={id}
          contentOffsetYType={type}
          layoutParams={isBoxers ? { isBoxersScreen: true, hideSearchBar: index === 0 } : undefined}
        >
          <HeaderList
            logoTitle={isBoxers ? 'BOXERS' : 'EVENTS'}
            titles={TITLES}
            checked={index}
            onChange={setIndex}
            searchPlaceholder="Search for boxing events"
            onOpenFilters={() => setSearch({ filter: true })}
            onResetFilters={() => setSearch({ filter: false })}
            unitId="schedule"
            isBoxersScreen={isBoxers}
            type={type}
          />
          {TYPES.map((each) => (
            <Fights
              key={each}
              id={id}
              type={each}
              isShown={each === type}
              isTitled={!isBoxers}
              count={Number(count)}
              announced={Number(announced)}
            />
          ))}
        </HeaderListProvider>
      </View>
      <ChoiceRow id="header_tab" choices={TABS} chosen={kind} onChoose={setKind} />
      <ChoiceRow id="header_rows" choices={SIZES} chosen={count} onChoose={setCount} />
      <ChoiceRow id="header_announced" choices={ANNOUNCED} chosen={announced} onChoose={setAnnounced} />
      <ChoiceRow
        id="header_ad"
        choices={BANNERS}
        chosen={String(banner)}
        onChoose={(height) => setBanner(Number(height))}
      />
    </View>
  );
}

/**
 * The hidden style takes a list out of the flow and out of reach of touches but leaves it mounted,
 * so its version and loading state survive a change of tab.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, width: '100%' },
  stage: { flex: 1, overflow: 'hidden' },
  // A list without a size would mount all its rows.
  hidden: { position: 'absolute', height: '100%', opacity: 0, zIndex: -1, pointerEvents: 'none' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  picture: { width: 64, height: 64, opacity: 0.35 },
  text: { flex: 1, gap: 4 },
  line: { gap: 16, marginHorizontal: 16, marginBottom: 10 },
  ad: { height: 50, borderWidth: 1, alignItems: 'center', justifyContent: 'center' },
  month: { marginHorizontal: 16, marginBottom: 10, opacity: 0.6 },
  laterMonth: { marginTop: 28 },
});
