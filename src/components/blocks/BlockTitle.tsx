/*
 * Draws the head of a block: a dot if it is new, its age, its title and a share button at the
 * side. The age follows the clock in `BlockListContext`, which is read in a small component of its
 * own, and the share button waits until `useShowPerformanceComponent` lets it show. With `opens`
 * the texts become a button themselves, and the share button stays outside it, so the two presses
 * remain separate.
 */
import { useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ViewProps } from 'react-native';

import { ButtonRound } from '@/components/buttons/ButtonRound';
import { CardButton } from '@/components/PressableCard';
import { useShowPerformanceComponent } from '@/core/hooks/useShowPerformanceComponent';
import { useTranslate } from '@/core/shared/text';
import { dateFormat } from '@/core/utils/dateFormat';
import { howMuchTimePassed } from '@/core/utils/elapsedTime';
import type { TextProps } from '@/platform/Text';
import { getAccentText } from '@/theme/accent';
import { useTheme } from '@/theme/context';
import { icons } from '@/theme/icons';
import { THEME_SPACE } from '@/theme/palette';
import { testID } from '@/theme/testID';
import { H2, SmallText } from '@/theme/texts/texts';

import { BlockListContext } from './clock';

type BlockTitleProps = ViewProps &
  Pick<TextProps, 'numberOfLines' | 'onTextLayout'> & {
    title?: string;
    /** Marks a block that wasn't seen yet. */
    newEvent?: boolean;
    receivingTime?: number | string;
    hasTime?: boolean;
    test?: boolean;
    canShare?: boolean;
    /**
     * Needed together with `canShare`: either one alone draws no button.
     */
    onShare?: () => void;
    titleStyle?: TextProps['style'];
    /** The texts open the card around them, beside the button that shares it. */
    opens?: boolean;
  };

export function BlockTitle({
  title,
  newEvent,
  receivingTime,
  hasTime,
  test,
  canShare,
  onShare,
  numberOfLines,
  onTextLayout,
  titleStyle,
  opens = false,
  style,
  children,
  ...props
}: BlockTitleProps) {
  // The two are different component types, so a change of `opens` mounts the texts anew.
  const Texts = opens ? CardButton : View;
  return (
    <View {...props} style={[styles.row, style]}>
      <Texts style={styles.column}>
        <View style={styles.marker}>
          {newEvent ? <NewBlockCircle /> : null}
          {hasTime ? <BlockTime receivingTime={receivingTime} test={test} newEvent={newEvent} /> : null}
        </View>
        <H2 numberOfLines={numberOfLines} onTextLayout={onTextLayout} style={titleStyle}>
          {title}
        </H2>
      </Texts>
      {children}
      {canShare && onShare ? <ShareButton onShare={onShare} /> : null}
    </View>
  );
}

/** Alone in reading the clock: a tick draws nothing else again. */
function BlockTime({ receivingTime, test, newEvent }: Pick<BlockTitleProps, 'receivingTime' | 'test' | 'newEvent'>) {
  const t = useTranslate();
  const { time } = useContext(BlockListContext);
  // Measured against the clock's time and not the moment of drawing, so blocks under one provider
  // count from the same instant.
  const passed = howMuchTimePassed(receivingTime, time, { t, elseDate: test ? dateFormat : undefined });
  return (
    <SmallText style={styles.time}>
      {newEvent ? ' ' : ''}
      {passed}
    </SmallText>
  );
}

function ShareButton({ onShare }: { onShare: () => void }) {
  const t = useTranslate();
  const { show } = useShowPerformanceComponent();
  // Nothing holds its place beforehand: the texts fill the row and give up width when the button
  // appears.
  return show ? (
    <ButtonRound
      alt
      {...testID('block_title_share', t('share'))}
      Icon={icons.Share}
      icon={SHARE_ICON}
      sizeButton={40}
      onPress={onShare}
    />
  ) : null;
}

export function NewBlockCircle() {
  return <View testID="block_new" style={[styles.circle, { backgroundColor: getAccentText(useTheme().theme) }]} />;
}

/**
 * Kept outside the component, so each render passes the same object.
 */
const SHARE_ICON = { heightIcon: 20, widthIcon: 20 };

/**
 * The column takes the width that the children and the share button leave, and these stay at the
 * top when the title runs over several lines.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', justifyContent: 'space-between', columnGap: THEME_SPACE.md },
  column: { flex: 1 },
  marker: { flexDirection: 'row', alignItems: 'center', marginBottom: THEME_SPACE.md },
  time: { opacity: 0.6 },
  circle: { width: 10, height: 10, borderRadius: 10 },
});
