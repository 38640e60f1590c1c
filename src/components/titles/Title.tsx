/*
 * Splits a title bar into a left slot, the title and a right slot, with widths in fixed
 * proportions whatever they hold. Each `SideSlot` also gets the other side's content, to lay out
 * unseen when its own is empty. `memo` compares props by identity, so elements that a caller
 * creates inline make it render again.
 */
import { memo } from 'react';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { ButtonBack } from '@/components/buttons/family';

import { SideSlot } from './SideSlot';
import { TitleContainer } from './TitleContainer';
import type { TitleContainerProps } from './TitleContainer';
import { TitleText } from './TitleText';

/**
 * Null for `leftChildren` leaves that side empty, while undefined brings the back button.
 */
export type TitleProps = Omit<TitleContainerProps, 'children'> & {
  title?: string;
  /** In place of the text. */
  children?: ReactNode;
  /** The back button unless given. */
  leftChildren?: ReactNode;
  rightChildren?: ReactNode;
};

/** A screen's title between two slots. */
export const Title = memo(function Title({
  title,
  children,
  leftChildren = <ButtonBack />,
  rightChildren,
  ...props
}: TitleProps) {
  return (
    <TitleContainer {...props}>
      <View style={styles.left}>
        <SideSlot otherSide={rightChildren}>{leftChildren}</SideSlot>
      </View>
      <View style={styles.title}>
        {children ?? (
          <TitleText minimumFontScale={0.5} style={styles.text}>
            {title}
          </TitleText>
        )}
      </View>
      <View style={styles.right}>
        <SideSlot otherSide={leftChildren}>{rightChildren}</SideSlot>
      </View>
    </TitleContainer>
  );
});

/**
 * With a basis of 0, `flexGrow` alone shares out the width: of 1.15 + 1.6 + 1.15 = 3.9 the title
 * gets about 41%.
 */
const slot = { flexBasis: 0, flexShrink: 1, minWidth: 0, alignSelf: 'stretch', justifyContent: 'center' } as const;

const styles = StyleSheet.create({
  // Both sides are alike, so that the title stands in the middle of the bar.
  left: { ...slot, flexGrow: 1.15 },
  title: { ...slot, flexGrow: 1.6 },
  right: { ...slot, flexGrow: 1.15, alignItems: 'flex-end' },
  text: { width: '100%', textAlign: 'center', lineHeight: 40 },
});
