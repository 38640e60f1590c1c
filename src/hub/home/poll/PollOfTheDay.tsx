/*
 * Shows one poll that the user hasn't voted in and moves on to the next after a vote. The votes
 * come from useVoted as true, false, null or not yet known, and no poll is chosen until each one
 * has some answer. Voting in the shown poll doesn't replace it at once: it mounts a countdown,
 * whose timer or press then picks the next open poll. When none is left, nothing is rendered.
 */
import { useAtomValue } from 'jotai';
import { useCallback, useEffect, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useCardWidth } from '@/components/Card';
import { Section } from '@/components/Section';
import { analytics } from '@/core/analytics';
import { useLatest } from '@/core/hooks';
import { userAuthDocIdSelect } from '@/core/shared/authState';
import { useAppNavigation } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { times } from '@/core/times';
import { Voted } from '@/news/Voted';
import type { NewsData } from '@/services/records';
import { createThemeStyles, testBox, testID, useThemeStyles } from '@/theme';
import { SmallText } from '@/theme/texts';
import { firstUnvotedId, pollId, useVoted } from './votes';

const PAUSE = 5 * times.second;
/**
 * The bottom padding and the negative margin of the same size cancel out in the layout. The
 * countdown is 18 high and stands at the bottom, which leaves 8 between it and the card.
 */
const COUNTDOWN_ROOM = 26;

type PollOfTheDayProps = {
  polls: readonly NewsData[];
  /** It is known which polls the user has answered. */
  onSettled: () => void;
};

/** One poll after the other that the user hasn't answered yet. */
export function PollOfTheDay(props: PollOfTheDayProps) {
  const userId = useAtomValue(userAuthDocIdSelect);
  // The key mounts everything anew for another user. Otherwise the chosen poll and the known votes
  // of the earlier user would live on in the state.
  return <UnansweredPoll key={userId} userId={userId} {...props} />;
}

function UnansweredPoll({ polls, onSettled, userId }: PollOfTheDayProps & { userId: string | null }) {
  const t = useTranslate();
  const navigation = useAppNavigation();
  const width = useCardWidth();
  const voted = useVoted(polls, userId);
  const [currentId, setCurrentId] = useState<string | null>(null);
  // Unreadable votes are null and count as settled, only undefined keeps this waiting. An empty
  // list is settled at once.
  const isSettled = polls.every((poll) => voted[pollId(poll)] !== undefined);
  const latest = useLatest({ polls, voted });

  // Chooses while rendering, at the start and whenever the shown poll has left the list. A poll
  // that was just voted in is still in the list, so its result stays visible. The comparison with
  // next prevents an endless loop: when no poll is open, both are null and no state is set.
  if (isSettled && polls.every((poll) => pollId(poll) !== currentId)) {
    const next = firstUnvotedId(polls, voted);
    if (next !== currentId) setCurrentId(next);
  }
  // Also runs when onSettled itself changes, so a caller that binds it to a new key is told again
  // for that key.
  useEffect(() => {
    if (isSettled) onSettled();
  }, [isSettled, onSettled]);

  // Searches from the top and not from the current poll on, so a newer open poll further up comes
  // first. Votes are read through latest and not listed as a dependency, because a new callback
  // would start the countdown over.
  const advance = useCallback(() => setCurrentId((id) => firstUnvotedId(latest.polls, latest.voted, id)), [latest]);

  const poll = polls.find((candidate) => pollId(candidate) === currentId);
  if (!poll || !currentId) return null;
  const viewPost = () => {
    analytics.log('home_poll_tap', { action: 'view_post' });
    navigation.navigate('News', poll);
  };
  return (
    <Section {...testBox('home_poll')} title={t('home.poll')} actionLabel={t('home.viewPost')} onSeeAll={viewPost}>
      <View style={[styles.content, { width }]}>
        <Voted key={currentId} id={currentId} quizzesFight={poll.relations.quizzes} style={styles.card} />
        {voted[currentId] ? (
          <Countdown hasNext={firstUnvotedId(polls, voted, currentId) !== null} onEnd={advance} />
        ) : null}
      </View>
    </Section>
  );
}

/** After an answer: the time until the next poll comes, or a press that brings it at once. */
function Countdown({ hasNext, onEnd }: { hasNext: boolean; onEnd: () => void }) {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const left = useSharedValue(1);
  // Bar and timer start together and last equally long, so the linear width is the time left: 50%
  // after 2.5 seconds. After a press the next poll has no vote yet, so the countdown unmounts, and
  // the cleanup keeps its timer from skipping that poll too.
  useEffect(() => {
    left.set(withTiming(0, { duration: PAUSE, easing: Easing.linear }));
    const timer = setTimeout(onEnd, PAUSE);
    return () => clearTimeout(timer);
  }, [left, onEnd]);
  const bar = useAnimatedStyle(() => ({ width: `${100 * left.get()}%` }));

  const next = () => {
    analytics.log('home_poll_tap', { action: 'next' });
    onEnd();
  };
  // Without a next poll the bar still runs down, but it is no button and takes no press. At its
  // end advance finds null and the section goes.
  return (
    <Pressable
      {...(hasNext ? testID('home_poll_next', t('home.nextPoll')) : testBox('home_poll_countdown'))}
      accessible={hasNext}
      role={hasNext ? 'button' : undefined}
      disabled={!hasNext}
      hitSlop={8}
      onPress={next}
      style={styles.countdown}
    >
      <View style={styles.track}>
        <Animated.View style={[styles.bar, bar]} />
      </View>
      {hasNext ? <SmallText style={styles.next}>{t('home.nextPoll')}</SmallText> : null}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  // The countdown comes into the gap below the section, so that nothing has to make room for it.
  content: { alignSelf: 'center', marginBottom: -COUNTDOWN_ROOM, paddingBottom: COUNTDOWN_ROOM },
  card: { marginVertical: 0 },
});

const themeStyles = createThemeStyles(({ background3, primary, color }) =>
  StyleSheet.create({
    countdown: {
      alignItems: 'center',
      bottom: 0,
      flexDirection: 'row',
      gap: 10,
      height: 18,
      left: 0,
      position: 'absolute',
      right: 0,
    },
    track: { backgroundColor: background3, borderRadius: 3, flex: 1, height: 6, overflow: 'hidden' },
    bar: { backgroundColor: primary, borderRadius: 3, height: 6 },
    next: { color, fontWeight: '600' },
  }),
);
