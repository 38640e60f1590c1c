/*
 * Draws a room's last few messages with the newest at the bottom. The messages come in newest
 * first, a derived atom picks from them by what is known of their authors, and each one picked
 * becomes a line. While that choice is incomplete, the last complete one stands in for it, and a
 * skeleton shows when there is nothing to draw yet. The height measured with the first full
 * preview is held once a newer message comes, so the page below doesn't move.
 */
import { atom, useAtomValue } from 'jotai';
import { Fragment, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Circle, Rect } from 'react-native-svg';
import { useTimePassed } from '@/components/blocks';
import { SkeletonBase } from '@/components/skeletons/SkeletonBase';
import { useIsTextLarge, useLines } from '@/core/hooks';
import type { Message } from '@/services/records';
import { createThemeStyles, testBox, useThemeStyles } from '@/theme';
import { BodyText, H5, SmallText } from '@/theme/texts';
import { AuthorPhoto } from './AuthorPhoto';
import { BrandBadge } from './BrandBadge';
import { choosePreview } from './room/choosePreview';
import { SourceLine } from './SourceLine';
import { authorState, useAuthor } from './useAuthor';

export const CHAT_PREVIEW_COUNT = 5;

/**
 * Only the skeleton uses this height; the real lines are as high as their text. The gap below it
 * is shared by both.
 */
const LINE_HEIGHT = 39;
const LINE_GAP = 16;

type ChatPreviewMessagesProps = {
  /** Newest first. */
  messages: readonly Message[];
  /** Shown when there is no message. */
  emptyLabel: string;
  /** The room has told what it holds. */
  isKnown: boolean;
  compactName?: boolean;
  /** Names the room from which a message was copied. */
  showSource?: boolean;
  count?: number;
};

/** What was said last in a room, without the messages of banned people. */
export function ChatPreviewMessages({
  messages,
  emptyLabel,
  isKnown,
  compactName = false,
  showSource = true,
  count = CHAT_PREVIEW_COUNT,
}: ChatPreviewMessagesProps) {
  const styles = useThemeStyles(themeStyles);
  // The atom must stay the same between renders, or the component would subscribe to a new one
  // each time and never settle. Reading the authors through `get` makes the choice run again when
  // one of their states changes.
  const preview = useAtomValue(
    useMemo(
      () => atom((get) => choosePreview(messages, (message) => get(authorState(message)), count)),
      [messages, count],
    ),
  );
  // While authors load, the lines that were there stay.
  const [complete, setComplete] = useState(preview);
  // Setting state while rendering makes React start this render over before it draws the children.
  // The comparison ends that: the atom gives the same object until something it reads has changed.
  if (preview.isComplete && complete !== preview) setComplete(preview);
  // Lines whose message has left the list meanwhile are dropped, so a message that was removed
  // doesn't linger while authors load.
  const kept = preview.isComplete
    ? []
    : complete.chosen.filter(({ id }) => messages.some((message) => message.id === id));
  // With nothing left to keep, even an incomplete choice is better than an empty space.
  const shown = kept.length ? kept : preview.chosen;
  // What stands below stays where it is: the first messages that fill the preview say how high it is.
  const [first, setFirst] = useState<{ newest?: string; height: number }>();
  // The choice runs from oldest to newest, so its last entry is the newest. It counts only when
  // the preview is full: with 4 of 5 lines there is no height worth holding yet.
  const newest = shown.length === count ? shown.at(-1)?.id : undefined;
  // As long as the newest message is the one first measured, the height is free and each layout is
  // recorded anew. Once another is the newest, the recorded height is fixed and no longer
  // overwritten.
  const isHeld = first !== undefined && newest !== undefined && newest !== first.newest;

  // The empty label may show only when the room is known and the authors are settled; before that,
  // having no lines proves nothing.
  if (!shown.length && !(isKnown && preview.isComplete)) {
    // No gap follows the last line: for 5 lines the height is 5 × 55 − 16 = 259.
    return (
      <SkeletonBase height={count * (LINE_HEIGHT + LINE_GAP) - LINE_GAP}>
        {Array.from({ length: count }, (_, index) => (
          <Fragment key={index}>
            <Circle cx={14} cy={index * (LINE_HEIGHT + LINE_GAP) + 14} r={14} />
            <Rect x={36} y={index * (LINE_HEIGHT + LINE_GAP) + 3} width={110} height={12} rx={6} />
            <Rect x={36} y={index * (LINE_HEIGHT + LINE_GAP) + 23} width={200} height={13} rx={6} />
          </Fragment>
        ))}
      </SkeletonBase>
    );
  }
  if (!shown.length) {
    return (
      <View style={styles.empty}>
        <BodyText style={styles.label}>{emptyLabel}</BodyText>
      </View>
    );
  }
  // The list is turned to newest first because the column is laid out from the bottom upwards.
  // When the held height is too small, the last children wrap away, and those are the oldest.
  return (
    <View
      {...testBox('chat_preview')}
      onLayout={({ nativeEvent }) => newest && !isHeld && setFirst({ newest, height: nativeEvent.layout.height })}
      style={[styles.lines, isHeld && { height: first.height }]}
    >
      {shown.toReversed().map((message) => (
        <PreviewLine key={message.id} message={message} compactName={compactName} showSource={showSource} />
      ))}
    </View>
  );
}

type PreviewLineProps = { message: Message; compactName: boolean; showSource: boolean };

function PreviewLine({ message, compactName, showSource }: PreviewLineProps) {
  const styles = useThemeStyles(themeStyles);
  const author = useAuthor(message);
  const time = useTimePassed(message.updated_at || message.created_at);
  const nameLines = useLines(1);
  // With large text the head may wrap, so that the time can go below the name instead of squeezing
  // it.
  const isLarge = useIsTextLarge();
  const { source } = message;
  return (
    <View style={styles.line}>
      <AuthorPhoto message={message} size={28} />
      <View style={styles.content}>
        <View style={[styles.head, isLarge && styles.wrapped]}>
          <H5 numberOfLines={nameLines} style={[styles.name, compactName && styles.compact]}>
            {author.name}
          </H5>
          {message.as_brand ? <BrandBadge /> : null}
          <SmallText numberOfLines={1} style={styles.time}>
            {time}
          </SmallText>
        </View>
        {showSource && source ? <SourceLine source={source} /> : null}
        <BodyText numberOfLines={2} style={styles.text}>
          {message.message}
        </BodyText>
      </View>
    </View>
  );
}

/**
 * In the head the name may shrink and the time may not, so a long name gives way first.
 */
const themeStyles = createThemeStyles(({ space }) =>
  StyleSheet.create({
    empty: { alignItems: 'center', justifyContent: 'center', minHeight: 56 },
    label: { opacity: 0.6, textAlign: 'center' },
    // From the newest upwards; an older one that has no room is wrapped out of sight, whole.
    lines: {
      flexDirection: 'column-reverse',
      flexWrap: 'wrap',
      justifyContent: 'space-between',
      overflow: 'hidden',
      rowGap: LINE_GAP,
    },
    line: { flexDirection: 'row', gap: space.md, width: '100%' },
    content: { flex: 1, minWidth: 0 },
    head: { alignItems: 'baseline', flexDirection: 'row', gap: 6 },
    wrapped: { flexWrap: 'wrap', rowGap: 0 },
    name: { flexShrink: 1, lineHeight: 19 },
    compact: { fontSize: 13, lineHeight: 17 },
    time: { flexGrow: 1, flexShrink: 0, fontSize: 12, opacity: 0.55, textAlign: 'right' },
    text: { lineHeight: 20 },
  }),
);
