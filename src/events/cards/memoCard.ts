import { isDayjs } from 'dayjs';
import { memo, type ComponentType } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { FightEvent } from '@/services/records';

export type EventCardProps = {
  fight: FightEvent;
  /** Is given the event, so that one function serves a whole list. */
  onPress?: (fight: FightEvent) => void;
  style?: StyleProp<ViewStyle>;
};

const isObject = (value: unknown): value is object => typeof value === 'object' && value !== null;

/** Records from a refresh are new objects, mostly with the content that was there before. */
function isSame(a: unknown, b: unknown): boolean {
  if (Object.is(a, b)) return true;
  if (!isObject(a) || !isObject(b)) return false;
  if (isDayjs(a)) return isDayjs(b) && Object.is(a.valueOf(), b.valueOf());
  const keys = Object.keys(a) as never[];
  return keys.length === Object.keys(b).length && keys.every((key) => isSame(a[key], b[key]));
}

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
