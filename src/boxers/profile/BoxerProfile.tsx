/*
 * Shows one boxer from two sources: the route params, which are there at once, and the record that
 * useBoxer loads for them. The loaded record replaces the params as soon as it belongs to the same
 * boxer. From this follow three states that decide what is drawn: loaded, still waiting, or absent
 * with a message. Pull to refresh and the retry button both call the same onRefresh.
 */
import { useEffect, useMemo, useRef, type ComponentRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ButtonBackRound, ButtonTitleSecondary } from '@/components/buttons';
import { Card } from '@/components/Card';
import { Split } from '@/components/dividers';
import { HeroImage, HeroSkeleton } from '@/components/HeroImage';
import { RefreshControl } from '@/components/processing';
import { SafeAreaBottomInset } from '@/components/SafeAreaInsets';
import { ShowPerformanceComponent } from '@/components/ShowPerformanceComponent';
import { TitleAutoResizing } from '@/components/titles';
import { useGoBack } from '@/core/hooks';
import { useAppRoute } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { isSameRecord } from '@/core/utils';
import { EventNews } from '@/events/EventNews';
import { promoteBoxerHeroImage } from '@/services/content/images';
import { createThemeStyles, testBox, testID, useThemeStyles } from '@/theme';
import { THEME_SPACE } from '@/theme/palette';
import { BodyText } from '@/theme/texts';
import { getBoxerBirthName } from '../boxerInfo';
import { BoxerProfileBio } from './BoxerProfileBio';
import { BoxerProfileFightHistory } from './BoxerProfileFightHistory';
import { BoxerProfileInfo } from './BoxerProfileInfo';
import { BoxerProfileRankingsPills } from './BoxerProfileRankingsPills';
import { BoxerProfileTechnicalOverview } from './BoxerProfileTechnicalOverview';
import { BoxerProfileVideos } from './BoxerProfileVideos';
import { createBoxerParamsExtend } from './boxerParams';
import { Caption } from './Caption';
import { Statistics } from './Statistics';
import { useBoxer } from './useBoxer';

/**
 * The picture and its skeleton share this value, so that one can take the place of the other
 * without a different shape.
 */
const PORTRAIT_RATIO = 0.75;

/** The page of one boxer. It opens with what its caller knew and fills in once the whole record is there. */
export function BoxerProfile() {
  const { params } = useAppRoute<'BoxerProfile'>();
  // Memoized so that useBoxer gets the same attributes object until the route params change.
  const asked = useMemo(() => createBoxerParamsExtend(params), [params]);
  const { boxer, isLoading, isMissing, hasFailed, onRefresh } = useBoxer(asked.attributes);
  // A record of another boxer, such as the one shown before the params changed, is passed over.
  // Otherwise the page could show one boxer's data after another was asked for.
  const loaded = boxer && isSameRecord(asked.attributes, boxer.attributes) ? boxer : undefined;
  // One source is taken whole; the two are not merged. The params therefore have to bring
  // relations too, as the news section reads them in either case.
  const { attributes, relations } = loaded ?? asked;
  const { id, uuid, first_name, nickname } = attributes;
  // Trimmed so that a name of mere spaces counts as empty. With no name, no record and nothing to
  // wait for, the card with the details is left out.
  const name = getBoxerBirthName(attributes).trim();
  // This may come from the params, so a picture can show before the record is loaded. Without one,
  // the skeleton stands in only while waiting.
  const hero = promoteBoxerHeroImage(attributes.image_data);
  // A loaded record comes first: if a refresh fails while it is still held, the page stays as it
  // is. AbsentBoxer appears only when there is neither a record nor anything to wait for.
  const isWaiting = !loaded && !isMissing && !hasFailed;

  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const scrollRef = useRef<ComponentRef<typeof ScrollView>>(null);
  useGoBack();
  // The screen can stay mounted while its params change, and would then open the next boxer at the
  // old scroll position. The jump isn't animated.
  useEffect(() => scrollRef.current?.scrollTo({ y: 0, animated: false }), [params]);

  // Keys built from the id mount the bio, technique and history sections anew for another boxer,
  // so no local state carries over. The news key falls back to uuid when there is no id, and its
  // section is enabled only with a loaded record.
  return (
    <View {...testBox('boxer_profile', name)} style={styles.screen}>
      <TitleAutoResizing
        {...testBox('boxer_profile_title', name)}
        title={name}
        backgroundColor={styles.title.backgroundColor}
        leftChildren={<ButtonBackRound {...testID('back_button', t('back'))} />}
      />
      <ScrollView
        testID="boxer_profile_scroll"
        ref={scrollRef}
        refreshControl={<RefreshControl refreshing={isLoading && !hasFailed} onRefresh={onRefresh} />}
      >
        {hero ? (
          <HeroImage
            {...testBox('boxer_profile_image', name)}
            image_data={hero}
            title={name}
            usualRatio={PORTRAIT_RATIO}
          >
            <BoxerProfileRankingsPills attributes={attributes} />
          </HeroImage>
        ) : null}
        {!hero && isWaiting ? <HeroSkeleton usualRatio={PORTRAIT_RATIO} /> : null}
        {loaded || isWaiting || name ? (
          <Card {...testBox('boxer_profile_content')} style={styles.content}>
            <Caption {...testID('boxer_profile_info', t('boxerProfile.title'))} title={t('boxerProfile.title')} />
            <BoxerProfileInfo attributes={attributes} isLoading={isWaiting} />
            <Statistics {...attributes} isWhole={Boolean(loaded)} />
            {loaded || isWaiting ? (
              <>
                <Split />
                <BoxerProfileBio key={`bio ${id}`} attributes={attributes} isLoading={isWaiting} />
              </>
            ) : null}
          </Card>
        ) : null}
        {loaded || isWaiting ? null : <AbsentBoxer isMissing={isMissing} onRetry={onRefresh} />}
        <BoxerProfileTechnicalOverview key={`technique ${id}`} attributes={attributes} />
        <BoxerProfileVideos videos={loaded?.attributes.videos} />
        <BoxerProfileFightHistory key={`history ${id}`} attributes={attributes} />
        <ShowPerformanceComponent key={`news ${id || uuid}`} enabled={Boolean(loaded)} interactions={4}>
          <EventNews entityTitle={nickname || first_name} events={relations.events} posts={relations.posts} />
        </ShowPerformanceComponent>
        <SafeAreaBottomInset />
      </ScrollView>
    </View>
  );
}

/** In place of what there is not, or could not be loaded so far. */
function AbsentBoxer({ isMissing, onRetry }: { isMissing: boolean; onRetry: () => Promise<void> }) {
  // Only a failed load offers a retry. A missing boxer gets the message alone, even if both flags
  // are set.
  const t = useTranslate();
  return (
    <Card {...testBox('boxer_profile_absent')} cardTop style={absent.card}>
      <BodyText style={absent.text}>{t(isMissing ? 'userProfile.unavailable' : 'section.errors.wait30')}</BodyText>
      {isMissing ? null : <ButtonTitleSecondary title={t('common.retry')} onPress={() => void onRetry()} />}
    </Card>
  );
}

/**
 * These styles use no theme colours, so they are created once, unlike those below.
 */
const absent = StyleSheet.create({
  card: { alignItems: 'center', gap: THEME_SPACE.xl },
  text: { textAlign: 'center' },
});

const themeStyles = createThemeStyles(({ background, backgroundAlt }) =>
  StyleSheet.create({
    screen: { backgroundColor: background, flex: 1 },
    title: { backgroundColor: backgroundAlt },
    content: { gap: THEME_SPACE.md },
  }),
);
