/*
 * Lays out a fight card section by section, each with a heading, an optional start time and one
 * item per bout. The bouts of all sections are first gathered into one list, from which the boxers
 * are looked up together, the last bout is told and the layout is chosen. A boxer that is found
 * supplies the name and photo, and the card's own text fills in for the name otherwise. A card
 * with several bouts sits in an accordion that scrolls the page back to its top when folded.
 * Leaving the card drops the boxers cached for comparisons.
 */
import { useQueryClient } from '@tanstack/react-query';
import { Fragment, useEffect, useRef, type ComponentRef, type ReactNode, type RefObject } from 'react';
import { StyleSheet, View, type ScrollView } from 'react-native';
import { Accordion } from '@/components/Accordion';
import { Card } from '@/components/Card';
import { uniqueKeys } from '@/components/List';
import { useTranslate } from '@/core/shared/text';
import type { BoxerAttributes } from '@/services/records';
import { createThemeStyles, testBox, useThemeStyles } from '@/theme';
import { H3, SmallText } from '@/theme/texts';
import { useCardBoxers } from './cardBoxers';
import { formatSectionStart, getSectionAnchor, localizeCardSectionTitle } from './labels';
import { isMainSectionTitle, type UndercardFight, type UndercardInfo } from './parseUndercardInfo';
import { secondaryOpacity } from './secondaryOpacity';
import { UndercardItem } from './UndercardItem';
import { UNDERCARD_TAPE_QUERY_KEY } from './UndercardTaleOfTheTape';

const FOLDED_HEIGHT = 320;
const SPACE_ABOVE = 20;
/**
 * Drawing positions that double as React keys, which is sound because the dots never change order
 * or number.
 */
const DOTS = Array.from({ length: 48 }, (_, index) => index);

export type BoxersUndercardProps = {
  data: UndercardInfo;
  /** The page's scroll view: folding the card brings its top back into sight. */
  scrollRef: RefObject<Pick<ComponentRef<typeof ScrollView>, 'getInnerViewRef' | 'scrollTo'> | null>;
  /** The event's own boxers by lower-case uuid. */
  cardBoxers?: Record<string, BoxerAttributes>;
  /** The event's start, in ms. */
  startAt?: number;
  /** The event runs now. */
  showBoutLive?: boolean;
  isPastFinishEvent?: boolean;
};

/** The bouts of an event in their sections. */
export function BoxersUndercard(props: BoxersUndercardProps) {
  const { data, scrollRef, cardBoxers, startAt, showBoutLive = false, isPastFinishEvent = false } = props;
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  // Flattening keeps the same fight objects, and the isLast check below depends on that because it
  // compares by identity.
  const fights = data.sections.flatMap((section) => section.fights);
  const findBoxer = useCardBoxers(fights, cardBoxers);
  useForgetTapes();

  const sections = data.sections.map((section, index) => {
    const isMain = isMainSectionTitle(section.title);
    // Only index 0 counts as the first section, so a later one without a time of its own gets null
    // here unless it is a main section, and its heading then stands alone.
    const start = formatSectionStart(section, index === 0, startAt);
    // Each item holds state, such as an open comparison, so its key follows the boxers and not the
    // position. Keys are made per section because they only have to differ among siblings.
    const keys = uniqueKeys(section.fights, keyOfBout);
    return (
      <Fragment key={index}>
        {index > 0 && <DottedLine id={`fight_card_section_split_${index}`} />}
        <View
          {...testBox(isMain ? 'fight_main_card_header' : `fight_card_section_header_${index}`)}
          style={styles.header}
        >
          <H3 role="heading" style={styles.title}>
            {localizeCardSectionTitle(section.title, t)}
          </H3>
          {start ? <SmallText style={styles.start}>{start}</SmallText> : null}
        </View>
        {section.fights.map((fight, order) => {
          // An id that matches nobody gives undefined; the bout then keeps its written name, has
          // no photo and cannot be compared.
          const [boxer1, boxer2] = [findBoxer(fight.ids[0]), findBoxer(fight.ids[1])];
          return (
            <UndercardItem
              key={keys[order]}
              fighter1={nameOf(boxer1) || fight.fighter1}
              fighter2={nameOf(boxer2) || fight.fighter2}
              rounds={fight.rounds}
              weight={fight.weight}
              startTime={fight.note}
              timeAnchor={getSectionAnchor(section, startAt)}
              result={fight.result}
              isLive={showBoutLive && fight.isLive}
              showStartTime={!isPastFinishEvent && !fight.isLive}
              image1={boxer1?.image_data?.thumb_src}
              image2={boxer2?.image_data?.thumb_src}
              isLast={fight === fights.at(-1)}
              boxer1={boxer1}
              boxer2={boxer2}
            />
          );
        })}
      </Fragment>
    );
  });

  // The count covers all sections: two sections with one bout each make 2 and fold, while a single
  // bout has nothing worth hiding.
  return fights.length > 1 ? <FoldedCard scrollRef={scrollRef}>{sections}</FoldedCard> : <Card>{sections}</Card>;
}

/** The same wherever the card's order puts it. */
const keyOfBout = ({ ids: [one, other], fighter1, fighter2 }: UndercardFight): string =>
  [one || fighter1, other || fighter2].join();

/**
 * Missing parts leave no stray space, and a boxer with neither name gives an empty string, so the
 * caller's || falls through to the written name.
 */
const nameOf = (boxer: BoxerAttributes | undefined): string =>
  boxer ? [boxer.first_name, boxer.last_name].filter(Boolean).join(' ').trim() : '';

/** What was loaded to compare boxers goes with the card. */
function useForgetTapes() {
  const queryClient = useQueryClient();
  // Queries match by key prefix, so this one element removes every compared boxer, whatever its id
  // or API mode. The cleanup matters because those queries have an infinite gcTime and would
  // otherwise outlive the card.
  useEffect(() => () => queryClient.removeQueries({ queryKey: [UNDERCARD_TAPE_QUERY_KEY] }), [queryClient]);
}

function FoldedCard({ scrollRef, children }: Pick<BoxersUndercardProps, 'scrollRef'> & { children: ReactNode }) {
  const styles = useThemeStyles(themeStyles);
  const card = useRef<ComponentRef<typeof View>>(null);
  // Measures against the scroll content and not the window, so y is already a scroll offset: a
  // card at 600 scrolls the page to 580.
  const scrollToTop = () => {
    const page = scrollRef.current;
    const content = page?.getInnerViewRef();
    if (!page || !content) return;
    card.current?.measureLayout(
      content,
      (_x, y) => page.scrollTo({ y: y - SPACE_ABOVE, animated: true }),
      () => console.warn('measureLayout error'),
    );
  };
  // With collapsable off, React Native keeps a native view for the card, which measureLayout
  // needs.
  return (
    <Card ref={card} collapsable={false}>
      <Accordion
        chevron={false}
        minHeight={FOLDED_HEIGHT}
        contentStyle={styles.content}
        analyticValue="read_more_fight_fight_card"
        onCollapseScrollToTop={scrollToTop}
      >
        {children}
      </Accordion>
    </Card>
  );
}

function DottedLine({ id }: { id: string }) {
  const styles = useThemeStyles(themeStyles);
  return (
    <View {...testBox(id)} style={styles.dots}>
      {DOTS.map((dot) => (
        <View key={dot} style={styles.dot} />
      ))}
    </View>
  );
}

/**
 * The header wraps, so a long start text can drop below the title.
 */
const themeStyles = createThemeStyles(({ color, space, ...theme }) =>
  StyleSheet.create({
    content: { paddingBottom: space.md },
    header: {
      alignItems: 'baseline',
      flexDirection: 'row',
      flexWrap: 'wrap',
      gap: space.md,
      justifyContent: 'space-between',
      marginBottom: space.xl,
    },
    title: { textTransform: 'uppercase' },
    start: { opacity: secondaryOpacity(theme) },
    dots: { flexDirection: 'row', justifyContent: 'space-between', marginBottom: space.xl },
    dot: { backgroundColor: color, borderRadius: 1, height: 2, opacity: 0.3, width: 2 },
  }),
);
