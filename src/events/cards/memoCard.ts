import { memo, type ComponentType } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { isSame } from '@/core/utils';
import type { FightEvent } from '@/services/records';

export type EventCardProps = {
  fight: FightEvent;
  /** Is given the event, so that one function serves a whole list. */
  onPress?: (fight: FightEvent) => void;
  style?: StyleProp<ViewStyle>;
};

/** A card that is drawn again only when its event's record has changed. */
export const memoCard = <Props extends EventCardProps>(Card: ComponentType<Props>) =>
  memo(Card, ({ fight, ...before }, { fight: next, ...after }) => {
    const names = Object.keys(after) as (keyof typeof after)[];
    return (
      names.length === Object.keys(before).length &&
      names.every((name) => Object.is(before[name], after[name])) &&
      isSame(fight, next)
    );
  });
